#pragma once

#include <QColor>
#include <QString>
#include <concepts>
#include <exception>
#include <functional>

enum class LogLevel { Disabled = 0, Log = 1, Dev = 2, Warning = 3, Error = 4 };

// The one log of the client. A line whose text costs something to build is given as a function, which
// runs only when the line is shown.
class GlobalLogger {
 public:
  enum class Channel { Information, Warning, Error, Exception };
  using Sink = std::function<void(Channel, const QString& line)>;

  static inline LogLevel Level = LogLevel::Log;

  template <class Message>
  static void Log(const Message& message, const QColor& color = {}) {
    Write(LogLevel::Log, Channel::Information, "[Log] :: ", message, color);
  }
  template <class Message>
  static void DevLog(const Message& message, const QColor& color) {
    Write(LogLevel::Dev, Channel::Information, "[DevLog] :: ", message, color);
  }
  template <class Message>
  static void LogWarning(const Message& message, const QColor& color = {}) {
    Write(LogLevel::Warning, Channel::Warning, "[Warning] :: ", message, color);
  }
  template <class Message>
  static void LogError(const Message& message, const QColor& color = {}) {
    Write(LogLevel::Error, Channel::Error, "[Error] :: ", message, color);
  }
  static void LogException(const char* where, const std::exception& error);
  // Whatever the level, and as it stands.
  static void LogDirectly(Channel channel, const QString& line);

  static QString ColorToHexString(const QColor& color);
  static void SetSink(Sink sink);                                      // empty: the console
  static inline std::function<void(const QString& line)> OnException;  // sees what the log shows

 private:
  template <class Message>
  static void Write(LogLevel kind, Channel channel, const char* prefix, const Message& message,
                    const QColor& color) {
    if (Level == LogLevel::Disabled || Level > kind) return;
    if constexpr (std::invocable<Message>)
      Print(channel, prefix, message(), color);
    else if constexpr (std::is_arithmetic_v<Message>)
      Print(channel, prefix, QString::number(message), color);
    else
      Print(channel, prefix, QString(message), color);
  }
  static void Print(Channel channel, const char* prefix, const QString& message, const QColor& color);
};
