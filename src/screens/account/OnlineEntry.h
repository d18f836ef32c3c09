#pragma once

#include <QCoro/QCoroTask>
#include <functional>

#include "realtime/ConnectCompleteStatus.h"

// The last steps of signing in: the realtime server, then the home screen or the match that was cut off. What
// friends and clan have to tell is fetched when the player is there already.
namespace OnlineEntry {

// Takes the place of the loading screen. When that was left meanwhile, nothing more happens.
QCoro::Task<> Enter(std::function<void(ConnectCompleteStatus)> failed);

}  // namespace OnlineEntry
