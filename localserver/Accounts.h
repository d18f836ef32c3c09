#pragma once

#include <map>
#include <set>

#include "platform/Json.h"

struct RunningBooster {
  JsonNode content;
  qint64 start = 0;  // Unix seconds
  qint64 end = 0;
};

struct OwnSupportPlan {
  qint64 bought = 0;  // Unix seconds
  bool used = false;
};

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
  qint64 weekScore = 0;
  qint64 monthScore = 0;
  qint64 eventPoints = 0;
  int played = 0;
  int won = 0;
  QList<int> results;  // of the latest matches, 1 for a win
  qint64 earnedCoins = 0;
  int avatar = 1;
  std::map<QString, qint64> wallet;
  std::map<QString, QList<int>> owned;                                   // by kind: "avatar", "dice" ...
  std::map<int, int> cosmetics{{4, 1}, {5, 1}, {6, 1}, {8, 1}, {9, 1}};  // by the kind's number
  std::map<QString, RunningBooster> boosters;                            // by type
  QList<int> invited;                                                    // who came by this player's code
  std::set<int> chests;                                                  // of the levels
  std::map<QString, int> packsTaken;                                     // by offer
  QStringList boughtOffers;
  QStringList paidOrders;    // of the store, that were granted
  QString lastSpecialOffer;  // that was bought and claimed
  QList<int> joinedEvents;
  std::map<int, OwnSupportPlan> supportPlans;  // by id
  std::map<QString, qint64> claimed;           // reward -> Unix seconds

  int Level() const { return int(std::min(xp / levelSpan + 1, qint64(lastLevel))); }
  void Pay(const QString& currency, qint64 amount);  // refuses with 402 when there isn't enough
  void Learn(qint64 experience);
  void NoteMatch(bool won, qint64 prize);

  static constexpr qint64 levelSpan = 100;  // experience
  static constexpr int lastLevel = 75;      // where the level path ends
};

// The players, what they sign in with, and the tokens that they hold.
class Accounts {
 public:
  static constexpr int accessSeconds = 3600;
  static constexpr int refreshSeconds = 30 * 24 * 3600;

  struct Newcomer {
    int level = 1;
    qint64 coins = 2000;
    qint64 gems = 20;
    int daysAway = 0;
  };
  Newcomer newcomer;  // how players begin

  PlayerAccount& Create(const QString& deviceId);
  PlayerAccount& Known(int id);  // an earlier run's account begins anew
  PlayerAccount* OfGuest(const QString& velmoraId,
                         const QString& password);  // none when the password is wrong
  PlayerAccount* Find(const std::function<bool(const PlayerAccount&)>& matches);
  PlayerAccount* Numbered(int id);
  using Scored = std::pair<const PlayerAccount*, qint64>;
  QList<Scored> Ranked(qint64 PlayerAccount::*score) const;        // who has any, the best first
  PlayerAccount* OfToken(const QString& token, const char* kind);  // none when it has ended

  static QString Token(const PlayerAccount& account, const char* kind, int seconds);

 private:
  std::map<int, PlayerAccount> accounts;
  int lastId = 1000;
};
