#pragma once

#include <QString>
#include <stdexcept>

// What the realtime server refused, or what kept a call from reaching it (code 0).
class RealtimeError : public std::runtime_error {
 public:
  static constexpr int NoAnswer = -1;  // whether it did what it was asked isn't known

  RealtimeError(int code, const QString& message, int httpStatus = 0)
      : std::runtime_error(message.toStdString()), code(code), httpStatus(httpStatus) {}

  QString Message() const { return QString::fromUtf8(what()); }

  int code;
  int httpStatus;
};
