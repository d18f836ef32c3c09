#include "platform/GlobalLogger.h"

#include <cstdio>

#include "platform/SecretMask.h"

static GlobalLogger::Sink& CurrentSink() {
  static GlobalLogger::Sink sink;
  return sink;
}

void GlobalLogger::LogDirectly(Channel channel, const QString& text) {
  const QString line = SecretMask::Apply(text);
  if (channel == Channel::Exception && OnException) OnException(line);
  if (CurrentSink()) return CurrentSink()(channel, line);
  std::fputs(qPrintable(line + u'\n'), stderr);
}

void GlobalLogger::LogException(const char* where, const std::exception& error) {
  LogDirectly(Channel::Exception,
              QStringLiteral("%1: %2").arg(QLatin1StringView(where), QString::fromUtf8(error.what())));
}

QString GlobalLogger::ColorToHexString(const QColor& color) {
  return QStringLiteral("%1%2%3%4")
      .arg(color.red(), 2, 16, QLatin1Char('0'))
      .arg(color.green(), 2, 16, QLatin1Char('0'))
      .arg(color.blue(), 2, 16, QLatin1Char('0'))
      .arg(color.alpha(), 2, 16, QLatin1Char('0'))
      .toUpper();
}

void GlobalLogger::SetSink(Sink sink) {
  CurrentSink() = std::move(sink);
}

void GlobalLogger::Print(Channel channel, const char* prefix, const QString& message, const QColor& color) {
  const QLatin1StringView start(prefix);
  if (!color.isValid()) return LogDirectly(channel, start + message);
  LogDirectly(channel, start + "<color=#" + ColorToHexString(color) + "> " + message + " </color> ");
}
