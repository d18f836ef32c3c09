#pragma once

#include <QDateTime>

// An authenticated session: who it is for, and until when, as its token says.
struct NakamaSession {
  NakamaSession() = default;
  explicit NakamaSession(const QString& token, bool created = false);

  bool IsValid() const { return !UserId.isEmpty(); }
  bool HasExpired(const QDateTime& now) const { return !ExpireTime.isValid() || now >= ExpireTime; }

  QString AuthToken;
  QString UserId;
  QString Username;
  QDateTime ExpireTime;
  bool Created = false;
};
