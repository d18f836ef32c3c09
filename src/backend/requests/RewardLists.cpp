#include "backend/requests/RewardLists.h"

#include "backend/requests/Reading.h"
#include "model/GameConfigurationManager.h"
#include "services/texts/RewardRules.h"

namespace {

const OrderedMap<QString, CustomRewardType> customTypes{
    {"AD_Reward", CustomRewardType::AdReward},
    {"WelcomeBack_Reward", CustomRewardType::WelcomeBackReward},
    {"InstagramFollowReward", CustomRewardType::InstagramFollowReward},
    {"PhoneNumberLinkReward", CustomRewardType::PhoneNumberLinkReward},
    {"BaleFollowReward", CustomRewardType::BaleFollowReward},
    {"RubikaFollowReward", CustomRewardType::RubikaFollowReward},
};

int NumberOf(const JsonNode& package) {  // "DailyLoginReward_3" is the third day's
  const QString name = package["name"].ToText();
  const auto start = name.indexOf(u'_');
  if (start < 0) throw JsonError("a reward without a number");
  return JsonNode(name.mid(start + 1)).ToInt();
}

ClaimableChestReward ReadChest(const JsonNode& package, bool withBoosters) {
  ClaimableChestReward chest;
  chest.rewardID = package["id"].ToText();
  for (const JsonNode& item : Reading::List(package["items"]))
    chest.bundleRewards.append({Reading::Reward(item), item["currency"]["index"].ToInt(), 1});
  if (withBoosters)
    for (const JsonNode& booster : Reading::List(package["boosters"]))
      chest.bundleRewards.append(Reading::BoosterReward(booster));
  return chest;
}

void AddFirst(RewardChests& chests, const JsonNode& package, const ClaimableChestReward& chest) {
  if (const int number = NumberOf(package); !chests.Contains(number)) chests[number] = chest;
}

QString* LinkOf(CustomRewardType type) {  // of the page to follow
  const auto configuration = Configuration();
  switch (type) {
    case CustomRewardType::InstagramFollowReward:
      return &configuration->InstagramLink;
    case CustomRewardType::BaleFollowReward:
      return &configuration->BaleLink;
    case CustomRewardType::RubikaFollowReward:
      return &configuration->RubikaLink;
    default:
      return nullptr;
  }
}

}  // namespace

GetCustomRewardListRequest::GetCustomRewardListRequest()
    : RequestFor(RequestMethod::GET, "api/reward/package/list_with_item/?type=17", true) {
  CacheDataKey = "reward_package_timestamp";
}

GetCustomRewardListResponse::GetCustomRewardListResponse(const JsonNode& node) {
  for (const JsonNode& package : Reading::List(node)) Read(package);
}

void GetCustomRewardListResponse::Read(const JsonNode& package) {
  const QString name = package["name"].ToText();
  if (name.contains("ProgressReward")) {
    AddFirst(progressionRewards, package, ReadChest(package, true));
  } else if (const CustomRewardType* type = customTypes.Find(name)) {
    ReadCustom(*type, package);
  } else if (name.contains("DailyLoginReward") || name.contains("DaysActiveReward")) {
    ClaimableChestReward chest = ReadChest(package, true);
    chest.showChest = package["config"]["show_chest"].ToBool();
    AddFirst(name.contains("DailyLoginReward") ? dailyLoginRewards : daysActiveRewards, package, chest);
  } else if (name.contains("GroupMonthlyLeaderboardRank")) {
    groupMonthlyLeaderboardReward[NumberOf(package)] = ReadChest(package, false);
  }
}

void GetCustomRewardListResponse::ReadCustom(CustomRewardType type, const JsonNode& package) {
  if (customRewards.Contains(type)) throw JsonError("two rewards of a kind");
  customRewards[type] = {{RewardRules::ExtractBundleReward(package), -1, 0}, package["id"].ToText()};
  QString* link = LinkOf(type);
  if (!link) return;
  const JsonNode config = package["config"];
  if (!config.Members().IsEmpty()) *link = config["link"].ToText();
}

GetProgressionRewardListResponse::GetProgressionRewardListResponse(const JsonNode& node) {
  for (const JsonNode& package : Reading::List(node))
    AddFirst(progressionRewards, package, ReadChest(package, false));
}

GetEmailSyncRewardResponse::GetEmailSyncRewardResponse(const JsonNode& node) {
  for (const JsonNode& package : Reading::List(node)) reward = RewardRules::ExtractBundleReward(package);
}
