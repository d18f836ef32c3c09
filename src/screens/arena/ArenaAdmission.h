#pragma once

#include <QCoro/QCoroTask>
#include <QPointer>

// Whether the player may enter an arena. Whoever may not is told why.
namespace ArenaAdmission {

enum class Answer { Granted, TooFewCoins, Refused };

// The question ends with `asker`: then nothing is told any more.
QCoro::Task<Answer> Ask(int arenaId, QPointer<QObject> asker);

}  // namespace ArenaAdmission
