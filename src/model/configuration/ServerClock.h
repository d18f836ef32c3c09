#pragma once

#include <QDateTime>

// The server's time, moved on by real time, whatever the device's clock says.
class ServerClock {
 public:
  bool HasServerTime() const { return ServerTimeUnix > 0; }
  void SetServerTime(qint64 serverTimeUnix);
  QDateTime GetCurrentServerTimeUtc() const;  // the device's until the server has told its own

 private:
  qint64 ServerTimeUnix = 0;
  double serverTimeReceivedRealtime = 0;
};
