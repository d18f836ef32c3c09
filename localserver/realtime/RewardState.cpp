/*
 * Works out what gifts are due to a player and publishes it in two ways: as a stored object that
 * is recomputed on each read, and as notifications. The state behind it is the account's map of
 * named numbers, which holds days, Unix seconds or counts depending on the name. NoteVisit writes
 * the visits there, the claims in Rewards write theirs, and the static methods only read.
 * NoteVisit has to run before Tell for a new visit to show in what is told.
 */
#include "localserver/realtime/RewardState.h"

#include "localserver/Time.h"

namespace server {

static constexpr qint64 advertPause = hour;  // as the configuration tells the game
static constexpr qint64 absence = 3;         // days: whoever comes back after them is given something

// What follows the first underscore must be the number and nothing else: "player_42" gives 42, a
// name without an underscore gives 0.
PlayerAccount& AccountOf(Accounts& accounts, const RealtimeUser& user) {
  PlayerAccount* account = accounts.Numbered(user.Username.section(u'_', 1).toInt());
  if (!account) throw Refused(Refusal::NotFound, "The player has no account at the backend.");
  return *account;
}

// A name that was never written reads as 0, which callers take as "never". The lookup doesn't
// insert, so reading leaves the account as it was.
static qint64 When(const PlayerAccount& player, const QString& what) {
  const auto claimed = player.claimed.find(what);
  return claimed == player.claimed.end() ? 0 : claimed->second;
}

RewardState::RewardState(Users& users, Accounts& accounts, Storage& storage, Notifications& notifications)
    : users(users), accounts(accounts), notifications(notifications) {
  // The function is kept and runs at later reads, so this object must outlive the storage's use of
  // it. It goes through the members, because the parameters of the same names are gone by then.
  // Without an account it yields nothing, and the read finds no object.
  storage.Derive("_Account_", "Persistent", [this](const QString& userId) -> std::optional<JsonObject> {
    const int id = this->users.At(userId).Username.section(u'_', 1).toInt();
    const PlayerAccount* player = this->accounts.Numbered(id);
    return player ? std::optional(PersistentOf(*player)) : std::nullopt;
  });
}

JsonObject RewardState::PersistentOf(const PlayerAccount& player) {
  // Level 1 counts as taken from the start. A player at level 3 who took only the chest of level 2
  // gets 1 and 2 as true, and 3 as false.
  JsonObject levels{{"1", true}};
  for (int level = 2; level <= player.Level(); ++level)
    levels[QString::number(level)] = player.chests.contains(level);
  JsonObject persistent{{"levelProgressionAndReward", levels}};
  for (const char* page : follows)
    persistent[QStringLiteral("Claimed%1Reward").arg(page)] = When(player, page) > 0;
  const auto taken = [&](const char* offer) {
    const auto packs = player.packsTaken.find(offer);
    return packs == player.packsTaken.end() ? 0 : packs->second;
  };
  persistent["RollingOfferName"] = Offers::rolling;
  persistent["ProgressRollingOffer"] = taken(Offers::rolling);
  persistent["ProgressWelcomeOffer"] = taken(Offers::welcome);
  persistent["LastPurchasedSpecialOfferTimeBased"] = player.lastSpecialOffer;
  return persistent;
}

// The first whose chest wasn't taken: it waits until the player comes back. 0: there is none.
static qint64 MilestoneOf(const PlayerAccount& player, qint64 active) {
  // The search starts after the last claimed milestone, so older ones don't come again. With lists
  // for days 7 and 14, a player with 15 active days who has claimed 7 gets 14.
  for (qint64 day = When(player, "days active reward") + 1; day <= active; ++day)
    if (RewardLists::Has(QStringLiteral("DaysActiveReward_%1").arg(day))) return day;
  return 0;
}

RewardState::Daily RewardState::DailyOf(const PlayerAccount& player) {
  const qint64 today = UnixTime() / day, last = When(player, "login day"),
               streak = When(player, "login streak");
  const qint64 active = When(player, "days active");
  const bool isDue = last != today;
  // A claim on the day after the last one goes on with the streak, and after the seventh day it
  // starts over: 3 leads to 4, 7 leads to 1. A skipped day, or no claim so far, leads to 1.
  const qint64 next = last == today - 1 ? streak % 7 + 1 : 1;
  const qint64 milestone = MilestoneOf(player, active);
  // Once today's gift is claimed, the streak shown is the one just claimed and not the next.
  // ClaimDaily builds the names of the rewards from these numbers, so while a milestone is due its
  // day stands in place of the count.
  return {isDue ? next : streak, isDue, milestone > 0 ? milestone : active, milestone > 0};
}

qint64 RewardState::NextGem(const PlayerAccount& player) {
  const qint64 last = When(player, "advert");
  // Without an earlier claim the gem is due at once, and the time given is the present one.
  return last > 0 ? last + advertPause : UnixTime();
}

bool RewardState::IsWelcomeBackDue(const PlayerAccount& player) {
  // The absence stays noted after the claim, so it is the time of the claim that ends this.
  return When(player, "was away") > 0 && When(player, "welcome back") == 0;
}

void RewardState::NoteVisit(const QString& userId) {
  PlayerAccount& player = AccountOf(accounts, users.At(userId));
  const qint64 today = UnixTime() / day;
  // The old day is taken out while today is stored, since both checks below compare with it. It is
  // 0 on the first visit, which counts as an active day but not as a return. Last seen on day 100,
  // a player is noted as away on day 103, with 3, but not on day 102.
  const qint64 last = std::exchange(player.claimed["visit day"], today);
  ++player.claimed["visits"];
  if (last != today) ++player.claimed["days active"];
  if (last > 0 && today - last >= absence) player.claimed["was away"] = today - last;
}

void RewardState::Tell(const QString& userId) {
  const PlayerAccount& player = AccountOf(accounts, users.At(userId));
  const Daily daily = DailyOf(player);
  const JsonObject records{{"login_streak_reward_track", daily.streak},
                           {"days_active_reward_track", daily.active},
                           {"eligible_login_streak", daily.isStreakDue},
                           {"eligible_days_active", daily.isMilestoneDue},
                           {"next_gem_time", NextGem(player)},
                           {"calculation_unix_date", UnixTime()},
                           {"eligible_welcome_back_reward", IsWelcomeBackDue(player)}};
  notifications.Send(userId, 1, "Daily Rewards", records, {});
  notifications.Send(userId, 4, "Advert Reward", JsonObject{{"next_gem_time", NextGem(player)}}, {});
}

}  // namespace server
