#pragma once

#include <QDateTime>

// The server's time, moved on by real time, whatever the device's clock says. All moments that a server names
// are compared with it.
class ServerClock {
 public:
  bool HasServerTime() const { return ServerTimeUnix > 0; }
  void SetServerTime(qint64 serverTimeUnix);
  QDateTime GetCurrentServerTimeUtc() const;  // the device's until the server has told its own
  bool HasPassed(const QDateTime& moment) const { return moment <= GetCurrentServerTimeUtc(); }

 private:
  qint64 ServerTimeUnix = 0;
  double serverTimeReceivedRealtime = 0;
};
