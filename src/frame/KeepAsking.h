#pragma once

#include <QCoro/QCoroTask>
#include <functional>

#include "frame/Load.h"

// For what a screen shows of the server: asks until there is an answer, ever more rarely, as long as somebody
// waits for the load. `ask` tells whether the answer came; a failure is none.
QCoro::Task<> KeepAsking(const char* what, Load load, std::function<QCoro::Task<bool>()> ask);
