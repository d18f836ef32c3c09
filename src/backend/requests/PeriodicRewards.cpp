/*
 * Reads the rewards that come back after an interval, and the answer to claiming one. Both lists
 * pass through ReadPackage, which works out from the last claim and the interval whether a reward
 * is ready. They differ in where the last claim comes from: the plain list applies the account's
 * stored time to every package, while the records bring a date of their own for each.
 */
#include "backend/requests/PeriodicRewards.h"

#include <QRegularExpression>

#include "backend/requests/Reading.h"
#include "model/AccountManager.h"
#include "platform/DateText.h"
#include "services/texts/UtilityService.h"

namespace {

// "1 06:00:00" is a day and six hours.
qint64 ReadInterval(const QString& text) {
  // Anchored at both ends, so the days are required: "06:00:00" alone is refused.
  static const QRegularExpression form("^(\\d+) (\\d+):(\\d+):(\\d+)$");
  const auto match = form.match(text);
  if (!match.hasMatch()) throw JsonError("no interval");
  const auto part = [&](int index) { return match.captured(index).toLongLong(); };
  // Gives seconds. For "1 06:00:00" that is 24 + 6 = 30 hours, then 1800 minutes, then 108000.
  // Part 0 would be the whole match, so counting starts at 1.
  return ((part(1) * 24 + part(2)) * 60 + part(3)) * 60 + part(4);
}

// Only the first item is used. Any currency name other than exactly "Gem" is taken as coins.
BasicClaimableReward ReadReward(const JsonNode& package) {
  const auto items = Reading::List(package["package_items"]);
  if (items.isEmpty()) throw JsonError("a periodic reward without an item");
  const bool gems = items.first()["currency"]["name"].ToText() == "Gem";
  return {{{gems ? CurrencyType::Gem : CurrencyType::Coin, items.first()["amount"].ToInt()}, 1, 1}, "1"};
}

PeriodicRewardRecord ReadPackage(const JsonNode& package, PeriodicRewardType type,
                                 const QDateTime& lastClaim) {
  PeriodicRewardRecord record;
  record.type = type;
  record.id = package["id"].ToText();
  record.timeSpan = ReadInterval(package["interval"].ToText());
  record.lastRecivedTime = lastClaim;
  // An invalid time means there was no claim yet, so the reward is ready at once. This test comes
  // first, so the interval is compared only with a valid time.
  record.readyToClaim =
      !lastClaim.isValid() || UtilityService::IsDailyRewardReadyToClaim(lastClaim, record.timeSpan);
  record.reward = ReadReward(package);
  return record;
}

void Add(PeriodicRewardRecords& records, const PeriodicRewardRecord& record) {
  // Names without a known word share the type None, so a list can hold just one such package.
  if (records.Contains(record.type)) throw JsonError("two periodic rewards of a kind");
  records[record.type] = record;
}

}  // namespace

PeriodicRewardsListResponse::PeriodicRewardsListResponse(const JsonNode& node) {
  const QDateTime lastClaim = DateFromText(Account()->LastTimeGotDailyReward(), Qt::LocalTime);
  for (const JsonNode& package : Reading::List(node)) {
    // Only Daily is told apart here; an AdGem package gets None, unlike in the records below.
    const bool daily = package["name"].ToText().contains("Daily");
    Add(PeriodicRewards,
        ReadPackage(package, daily ? PeriodicRewardType::Daily : PeriodicRewardType::None, lastClaim));
  }
}

PeriodicRewardsRecordsResponse::PeriodicRewardsRecordsResponse(const JsonNode& node) {
  for (const JsonNode& package : Reading::List(node)) {
    const QString name = package["name"].ToText();
    // Daily is tested first and wins if a name contains both words.
    const auto type = name.contains("Daily")   ? PeriodicRewardType::Daily
                      : name.contains("AdGem") ? PeriodicRewardType::AdGem
                                               : PeriodicRewardType::None;
    const QDateTime lastClaim = Reading::Time(package["usage_statistics"]["date"]);
    // Without this test a package that was not claimed yet would replace the account's time with
    // an empty text.
    if (lastClaim.isValid()) Account()->SetLastTimeGotDailyReward(lastClaim.toString(Qt::ISODate));
    Add(PeriodicRewards, ReadPackage(package, type, lastClaim));
  }
}

ObtainPeriodicRewardRequest::ObtainPeriodicRewardRequest(const QString& rewardID)
    : RequestFor(RequestMethod::POST, "api/player/periodic_reward_obtain/", true) {
  Payload["reward_package_id"] = rewardID;
}

ObtainPeriodicRewardResponse::ObtainPeriodicRewardResponse(const JsonNode& node)
    : rewards(Reading::ShownRewards(node["package"]["items"])) {}
