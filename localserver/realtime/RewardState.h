#pragma once

#include "localserver/backend/Backend.h"
#include "localserver/realtime/Notifications.h"
#include "localserver/realtime/Storage.h"
#include "localserver/realtime/Users.h"

namespace server {

// The backend's account of a realtime player, whose name ends with its number.
PlayerAccount& AccountOf(Accounts& accounts, const RealtimeUser& user);

// What is due to a player, and what was claimed: the stored object "Persistent", and the notifications that
// tell of daily gifts and of the next free gem.
class RewardState {
 public:
  RewardState(Users& users, Accounts& accounts, Storage& storage, Notifications& notifications);

  void Tell(const QString& userId);  // after signing in, and after each claim
  void NoteVisit(const QString& userId);

  static constexpr const char* follows[] = {"Instagram", "Bale", "Rubika"};

  struct Daily {
    qint64 streak = 0;  // the day that may be claimed, or was last
    bool isStreakDue = false;
    qint64 active = 0;  // days; where a chest waits, those that brought it
    bool isMilestoneDue = false;
  };
  static Daily DailyOf(const PlayerAccount& player);
  static qint64 NextGem(const PlayerAccount& player);  // Unix seconds
  static bool IsWelcomeBackDue(const PlayerAccount& player);

 private:
  static JsonObject PersistentOf(const PlayerAccount& player);

  Users& users;
  Accounts& accounts;
  Notifications& notifications;
};

}  // namespace server
