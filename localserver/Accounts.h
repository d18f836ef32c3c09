#pragma once

#include <QUrl>
#include <map>

#include "platform/Json.h"

// One player of the local server.
struct PlayerAccount {
  int id = 0;
  QString velmoraId;
  QString uuid;
  QString deviceId;
  QString email;
  QString phone;
  QString password;  // the long-lived credential
  QString profileName;
  qint64 xp = 0;
  int played = 0;
  int won = 0;
  int avatar = 1;
  std::map<QString, qint64> wallet{{"Coin", 2000}, {"Gem", 20}};
  std::map<QString, QList<int>> owned;                                   // by kind: "avatar", "dice" ...
  std::map<int, int> cosmetics{{4, 1}, {5, 1}, {6, 1}, {8, 1}, {9, 1}};  // by the kind's number
  std::map<QString, qint64> claimed;                                     // reward -> Unix seconds

  int Level() const { return int(xp / 100) + 1; }
};

// The players, what they sign in with, and the tokens that they hold.
class Accounts {
 public:
  static constexpr int accessSeconds = 3600;
  static constexpr int refreshSeconds = 30 * 24 * 3600;

  PlayerAccount& Create(const QString& deviceId);
  PlayerAccount* OfGuest(const QString& velmoraId,
                         const QString& password);  // none when the password is wrong
  PlayerAccount* Find(const std::function<bool(const PlayerAccount&)>& matches);
  PlayerAccount* OfToken(const QString& token, const char* kind);  // none when it has ended

  static QString Token(const PlayerAccount& account, const char* kind, int seconds);
  JsonObject Profile(const PlayerAccount& account, bool withTokens) const;

  QString SendCode(const QString& address);  // and remember it
  bool TakeCode(const QString& address, const QString& code);
  std::map<QString, QString> codes;  // what was sent, by e-mail address or phone number

 private:
  PlayerAccount& Known(int id);  // an earlier run's account begins anew

  std::map<int, PlayerAccount> accounts;
  int lastId = 1000;
};
