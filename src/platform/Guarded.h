#pragma once

#include <QCoro/QCoroTask>
#include <exception>
#include <utility>

#include "platform/GlobalLogger.h"

// The boundary around frame steps, timers, answers and socket events: what escapes is logged, and the
// next one runs. Answers whether the call came to its end.
template <class Call>
bool Guarded(const char* where, Call&& call) {
  try {
    std::forward<Call>(call)();
    return true;
  } catch (const std::exception& error) {
    GlobalLogger::LogException(where, error);
  }
  return false;
}

// Starts a flow that nobody awaits; what escapes from it is logged.
inline QCoro::Task<> Launch(const char* where, QCoro::Task<> flow) {
  try {
    co_await std::move(flow);
  } catch (const std::exception& error) {
    GlobalLogger::LogException(where, error);
  }
}
