#include "localserver/realtime/Rewards.h"

#include "localserver/Time.h"
#include "localserver/backend/Items.h"
#include "localserver/backend/RewardLists.h"

namespace server {

static constexpr qint64 advertPause = hour;  // as the configuration tells the game

static RealtimeError NotYet() {
  return Refused(406, "Not yet.");
}

PlayerAccount& AccountOf(Accounts& accounts, const RealtimeUser& user) {
  const int id = user.Username.section(u'_', 1).toInt();
  PlayerAccount* account = accounts.Numbered(id);
  if (!account) throw Refused(Refusal::NotFound, "The player has no account at the backend.");
  return *account;
}

// Gives the player what is listed under a name, and tells what it was.
static JsonNode Give(PlayerAccount& account, const QString& name) {
  const JsonNode& reward = RewardLists::Named(name);
  Receive(account, reward);
  JsonArray entries;
  for (const JsonNode& item : reward["items"].Items())
    entries.Add(JsonObject{{"currency_name", item["currency"]["name"]},
                           {"amount", item["amount"]},
                           {"index", item["currency"]["index"]}});
  for (const JsonNode& booster : reward["boosters"].Items())
    entries.Add(JsonObject{{"currency_name", "PurchaseableBooster"},
                           {"amount", booster["duration"].ToLong() / hour},
                           {"index", 1}});
  return entries;
}

Rewards::Rewards(RealtimeHub& hub, Users& users, Accounts& accounts, Storage& storage,
                 Notifications& notifications)
    : users(users), accounts(accounts), storage(storage), notifications(notifications) {
  hub.Procedure("authoritative_claim_login_reward", R"({"claim_type": ""})",
                [this](const QString& userId, const JsonNode& wish) {
                  return ClaimDaily(userId, wish["claim_type"].ToText());
                });
  hub.Procedure("claim_nakama_reward", R"({"reward_type": 0})",
                [this](const QString& userId, const JsonNode& wish) { return Claim(userId, wish); });
  hub.Procedure("claim_special_offer_reward", R"({"SpecialOfferName": ""})",
                [](const QString&, const JsonNode&) -> JsonNode {
                  throw Refused(Refusal::NotFound, "No such offer.");  // this server sells none
                });
}

JsonNode Rewards::ClaimDaily(const QString& userId, const QString& kind) {
  PlayerAccount& account = AccountOf(accounts, users.At(userId));
  auto& claimed = account.claimed;
  const qint64 today = UnixTime() / day;
  if (kind == "login_streak") {
    if (claimed["login day"] == today) throw NotYet();
    const qint64 streak = claimed["login day"] == today - 1 ? claimed["login streak"] % 7 + 1 : 1;
    JsonNode entries = Give(account, QStringLiteral("DailyLoginReward_%1").arg(streak));
    claimed["login day"] = today;
    claimed["login streak"] = streak;
    ++claimed["days active"];
    return entries;
  }
  const qint64 days = claimed["days active"];
  if (kind != "days_active" || claimed["days active reward"] >= days) throw NotYet();
  JsonNode entries = Give(account, QStringLiteral("DaysActiveReward_%1").arg(days));
  claimed["days active reward"] = days;
  return entries;
}

JsonNode Rewards::Claim(const QString& userId, const JsonNode& wish) {
  PlayerAccount& account = AccountOf(accounts, users.At(userId));
  switch (wish["reward_type"].ToInt()) {
    case 0: {
      if (account.claimed["advert"] + advertPause > UnixTime()) throw NotYet();
      JsonNode entries = Give(account, "AD_Reward");
      account.claimed["advert"] = UnixTime();
      return JsonObject{{"rewards", entries}, {"nextGemTime", UnixTime() + advertPause}};
    }
    case 1: {
      if (account.claimed["welcome back"] + 7 * day > UnixTime()) throw NotYet();
      JsonNode entries = Give(account, "WelcomeBack_Reward");
      account.claimed["welcome back"] = UnixTime();
      return entries;
    }
    case 2:
      return ClaimOnce(userId, "InstagramFollowReward", "ClaimedInstagramReward");
    case 3:
      if (account.phone.isEmpty()) throw NotYet();
      return ClaimOnce(userId, "PhoneNumberLinkReward", "ClaimedPhoneNumLinkReward");
    case 4:
      return ClaimOfBoard(userId, wish["notification_id"].ToText());
    case 5:
      return ClaimLevel(userId, wish["level"].ToInt());
    case 10:
      return ClaimOnce(userId, "BaleFollowReward", "ClaimedBaleReward");
    case 11:
      return ClaimOnce(userId, "RubikaFollowReward", "ClaimedRubikaReward");
    default:
      throw Refused(Refusal::NotFound, "No such reward.");  // this server has no rolling offers
  }
}

JsonNode Rewards::ClaimOfBoard(const QString& userId, const QString& notificationId) {
  const RealtimeNotification* notice = notifications.Find(userId, notificationId);
  if (!notice || notice->Code != 300) throw Refused(Refusal::NotFound, "No such reward.");
  const int rank = JsonNode::ParseJsonString(notice->Content)["rank"].ToInt();
  JsonNode entries =
      Give(AccountOf(accounts, users.At(userId)), QStringLiteral("GroupMonthlyLeaderboardRank_%1").arg(rank));
  notifications.Delete(userId, {notificationId});
  return entries;
}

JsonNode Rewards::ClaimLevel(const QString& userId, int level) {
  PlayerAccount& account = AccountOf(accounts, users.At(userId));
  JsonObject claimed = Claimed(userId);
  JsonObject levels = CopyOf(claimed.Get("levelProgressionAndReward"));
  const JsonNode taken = levels.Get(QString::number(level));
  if (level > account.Level() || (taken && taken.ToBool())) throw NotYet();
  JsonNode entries = Give(account, QStringLiteral("ProgressReward_%1").arg(level));
  levels[QString::number(level)] = true;
  claimed["levelProgressionAndReward"] = levels;
  KeepClaimed(userId, claimed);
  return entries;
}

JsonNode Rewards::ClaimOnce(const QString& userId, const QString& reward, const QString& flag) {
  JsonObject claimed = Claimed(userId);
  if (claimed.Get(flag)) throw NotYet();
  JsonNode entries = Give(AccountOf(accounts, users.At(userId)), reward);
  claimed[flag] = true;
  KeepClaimed(userId, claimed);
  return entries;
}

JsonObject Rewards::Claimed(const QString& userId) const {
  const StorageObject* kept = storage.Read(userId, "_Account_", "Persistent");
  return kept ? CopyOf(JsonNode::ParseJsonString(kept->Value)) : JsonObject();
}

void Rewards::KeepClaimed(const QString& userId, const JsonObject& claimed) {
  storage.Write(userId, {"_Account_", "Persistent", userId, claimed.ToJsonString(), {}, 1, 0});
}

}  // namespace server
