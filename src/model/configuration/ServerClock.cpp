#include "model/configuration/ServerClock.h"

#include "platform/GameClock.h"
#include "platform/GlobalLogger.h"

void ServerClock::SetServerTime(qint64 serverTimeUnix) {
  ServerTimeUnix = serverTimeUnix;
  serverTimeReceivedRealtime = Clock().Uptime();
  GlobalLogger::DevLog(
      [this] {
        return QStringLiteral("Server time updated unix=%1 utc=%2")
            .arg(ServerTimeUnix)
            .arg(GetCurrentServerTimeUtc().toString("yyyy-MM-dd'T'HH:mm:ss.zzz'0000Z'"));
      },
      Qt::cyan);
}

QDateTime ServerClock::GetCurrentServerTimeUtc() const {
  if (!HasServerTime()) return Clock().UtcNow();
  const double passed = Clock().Uptime() - serverTimeReceivedRealtime;
  return QDateTime::fromSecsSinceEpoch(ServerTimeUnix, Qt::UTC).addMSecs(qRound64(passed * 1000));
}
