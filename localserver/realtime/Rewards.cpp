/*
 * Answers three procedures by which players claim rewards. A shared wrapper finds the player's
 * account, runs the claim and, if so configured, has RewardState tell what is due now. The claims
 * check their condition, note in the account that they were made, and mostly end in Give, which
 * pays out a named package and returns its contents for the answer. A claim that can't be granted
 * throws, so nothing is told then. RewardState reads the same notes, so the names used here must
 * match those it looks up.
 */
#include "localserver/realtime/Rewards.h"

#include "localserver/Time.h"
#include "localserver/backend/Items.h"

namespace server {

static RealtimeError NotYet() {
  return Refused(406, "Not yet.");
}

// What a package holds, as the game reads it.
static JsonNode EntriesOf(const JsonNode& package) {
  // Items keep their own currency and amount, while boosters go under one fixed name and are
  // counted in hours: a duration of 7200 seconds becomes an amount of 2.
  JsonArray entries;
  for (const JsonNode& item : package["items"].Items())
    entries.Add(JsonObject{{"currency_name", item["currency"]["name"]},
                           {"amount", item["amount"]},
                           {"index", item["currency"]["index"]}});
  for (const JsonNode& booster : package["boosters"].Items())
    entries.Add(JsonObject{{"currency_name", "PurchaseableBooster"},
                           {"amount", booster["duration"].ToLong() / hour},
                           {"index", 1}});
  return entries;
}

// Checks nothing and pays at each call, so the caller must have settled and noted the claim
// before.
static JsonNode Give(PlayerAccount& player, const QString& reward) {
  const JsonNode& package = RewardLists::Named(reward);
  Receive(player, package);
  return EntriesOf(package);
}

// The name is the key of the claim in the account, the reward that of the package. For the pages
// to follow, the name must be spelled as in RewardState::follows, or the stored object won't show
// the claim.
static JsonNode GiveOnce(PlayerAccount& player, const QString& name, const QString& reward) {
  if (player.claimed[name] > 0) throw Refused(409, "Claimed already.");
  player.claimed[name] = UnixTime();
  return Give(player, reward);
}

static JsonNode ClaimLevel(PlayerAccount& player, int level) {
  // The level is checked before the insertion, since a refused level would otherwise stay in the
  // set and look like a chest already taken. The insertion itself tells whether the chest was
  // there before.
  if (level > player.Level()) throw NotYet();
  if (!player.chests.insert(level).second) throw Refused(409, "Claimed already.");
  return Give(player, QStringLiteral("ProgressReward_%1").arg(level));
}

static JsonNode ClaimAdvert(PlayerAccount& player) {
  if (RewardState::NextGem(player) > UnixTime()) throw Refused(429, "Not yet.");
  // The time is noted before the answer is built, because NextGem reads it: the answer then names
  // the moment one pause after this claim.
  player.claimed["advert"] = UnixTime();
  return JsonObject{{"rewards", Give(player, "AD_Reward")}, {"nextGemTime", RewardState::NextGem(player)}};
}

Rewards::Rewards(RealtimeHub& hub, Users& users, Backend& backend, Notifications& notifications,
                 RewardState& state)
    : users(users), backend(backend), notifications(notifications), state(state) {
  // Wraps a claim into what the hub calls. The account is passed by reference, so the claim
  // changes the real one, and telling comes after it to show the new state. The flag is read at
  // each call, so it may be set after construction.
  const auto claim = [this](auto give) {
    return [this, give](const QString& userId, const JsonNode& wish) {
      JsonNode given = give(userId, AccountOf(this->backend.accounts, this->users.At(userId)), wish);
      if (tellsAnew) this->state.Tell(userId);
      return given;
    };
  };
  hub.Procedure("authoritative_claim_login_reward", R"({"claim_type": ""})",
                claim([this](auto&, PlayerAccount& player, const JsonNode& wish) {
                  return ClaimDaily(player, wish["claim_type"].ToText());
                }));
  hub.Procedure("claim_nakama_reward", R"({"reward_type": 0})",
                claim([this](const QString& userId, PlayerAccount& player, const JsonNode& wish) {
                  return Claim(userId, player, wish);
                }));
  hub.Procedure("claim_special_offer_reward", R"({"SpecialOfferName": ""})",
                claim([this](auto&, PlayerAccount& player, const JsonNode& wish) {
                  ClaimSpecialOffer(player, wish["SpecialOfferName"].ToText());
                  return JsonNode(JsonObject());
                }));
}

JsonNode Rewards::ClaimDaily(PlayerAccount& player, const QString& kind) {
  const RewardState::Daily daily = RewardState::DailyOf(player);
  if (kind == "login_streak" && daily.isStreakDue) {
    // Days are stored here, not seconds as with other claims, because DailyOf compares them with
    // the number of today. The streak was already advanced or restarted there.
    player.claimed["login day"] = UnixTime() / day;
    player.claimed["login streak"] = daily.streak;
    return Give(player, QStringLiteral("DailyLoginReward_%1").arg(daily.streak));
  }
  // A login gift that isn't due lands here too and is refused, as is an unknown kind.
  if (kind != "days_active" || !daily.isMilestoneDue) throw NotYet();
  // Noting the milestone's own day, not the present count, keeps later ones claimable: after 7 the
  // search goes on at 8, even if the player has 15 active days.
  player.claimed["days active reward"] = daily.active;
  return Give(player, QStringLiteral("DaysActiveReward_%1").arg(daily.active));
}

JsonNode Rewards::Claim(const QString& userId, PlayerAccount& player, const JsonNode& wish) {
  switch (wish["reward_type"].ToInt()) {
    case 0:
      return ClaimAdvert(player);
    case 1:
      return GiveOnce(player, "welcome back", "WelcomeBack_Reward");
    case 2:
      return GiveOnce(player, "Instagram", "InstagramFollowReward");
    case 3:
      // The gift is for a linked number, so an account without one is refused before the claim is
      // noted.
      if (player.phone.isEmpty()) throw NotYet();
      return GiveOnce(player, "phone", "PhoneNumberLinkReward");
    case 4:
      return ClaimOfBoard(userId, player, wish["notification_id"].ToText());
    case 5:
      return ClaimLevel(player, wish["level"].ToInt());
    // Both types take the same path: the backend's offers pick the pack by the offer's name, and
    // Give isn't involved.
    case 6:
    case 7:
      return EntriesOf(backend.offers.TakeFreePack(player, wish["RollingOfferName"].ToText()));
    case 10:
      return GiveOnce(player, "Bale", "BaleFollowReward");
    case 11:
      return GiveOnce(player, "Rubika", "RubikaFollowReward");
    default:
      throw Refused(Refusal::NotFound, "No such reward.");
  }
}

JsonNode Rewards::ClaimOfBoard(const QString& userId, PlayerAccount& player, const QString& notificationId) {
  // The notification is the proof of the rank, and the rank is read from it rather than from the
  // player's wish. It is read before the deletion, which ends the notice that the pointer refers
  // to. With the notice gone, a second claim finds nothing. Rank 2 gives
  // "GroupMonthlyLeaderboardRank_2".
  const RealtimeNotification* notice = notifications.Find(userId, notificationId);
  if (!notice || notice->Code != 300) throw Refused(Refusal::NotFound, "No such reward.");
  const int rank = JsonNode::ParseJsonString(notice->Content)["rank"].ToInt();
  notifications.Delete(userId, {notificationId});
  return Give(player, QStringLiteral("GroupMonthlyLeaderboardRank_%1").arg(rank));
}

// The purchase itself has paid it out: from here on the offer counts as bought.
void Rewards::ClaimSpecialOffer(PlayerAccount& player, const QString& offer) {
  if (!player.boughtOffers.contains(offer)) throw Refused(Refusal::NotFound, "It wasn't bought.");
  if (player.lastSpecialOffer == offer) throw Refused(409, "Claimed already.");
  // The stored object "Persistent" shows this name to the game as the last special offer
  // purchased.
  player.lastSpecialOffer = offer;
}

}  // namespace server
