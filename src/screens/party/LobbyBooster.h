#pragma once

#include <QtQml/qqmlregistration.h>

#include <QCoro/QCoroTask>
#include <QUrl>
#include <functional>

#include "frame/Countdown.h"
#include "model/Boosters.h"

// A booster of the party lobby, awake or asleep.
class LobbyBooster : public QObject {
  Q_OBJECT
  QML_ELEMENT
  QML_UNCREATABLE("part of the party lobby")

 public:
  VIEW(QString, typeName);
  VIEW(bool, shown){true};
  VIEW(bool, active){false};
  VIEW(QUrl, iconItem);
  VIEW(bool, hasTimer){false};
  VIEW(QString, timerText);

  BoosterType type = BoosterType::None;

  // The invitation wakes the booster of those who play together.
  void Setup(BoosterType type, bool isActive, int iconIndex, std::function<void()> actionPartiInvite = {});
  Q_INVOKABLE void Click();

 private:
  void ActivatedBooster(bool isActive);
  void Configure();  // as the account has it
  QCoro::Task<> DependencyGet();

  std::function<void()> actionPartiInvite;
  Countdown countdown{timerText, 3};
};
