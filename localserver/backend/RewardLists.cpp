/*
 * Builds one fixed list of named rewards on first use and serves it in two ways. The route finds
 * rewards by a part of their name; Named and Has want the exact name. Day, level and rank rewards
 * add that number to an offset to get their ids, so a group that grows must not run into the next
 * one: level 100 would have 300, right below the first rank's 301.
 */
#include "localserver/backend/RewardLists.h"

#include "localserver/backend/Boosters.h"
#include "localserver/backend/Items.h"
#include "localserver/backend/SignIn.h"

namespace server {

namespace {

JsonNode Reward(int id, const QString& name, const JsonArray& items, const JsonObject& config = {},
                const JsonArray& boosters = {}) {
  return JsonObject{{"id", id}, {"name", name}, {"items", items}, {"boosters", boosters}, {"config", config}};
}

void AddSingle(JsonArray& rewards) {
  rewards.Add(Reward(1, "AD_Reward", {Amount("Gem", 1)}));
  rewards.Add(Reward(2, "WelcomeBack_Reward", {Amount("Coin", 1000)}));
  rewards.Add(Reward(4, "PhoneNumberLinkReward", {Amount("Gem", 10)}));
  // The three pages get the ids 20, 21 and 22 in this order, so a new one belongs at the end.
  int id = 20;
  for (const char* page : {"Instagram", "Bale", "Rubika"}) {
    const QString link = "https://dravelin.example/" + QString::fromLatin1(page).toLower();
    rewards.Add(
        Reward(id++, QString::fromLatin1(page) + "FollowReward", {Amount("Coin", 300)}, {{"link", link}}));
  }
  // Whole-number division: the ranks bring 40, 20 and 13 gems.
  for (int rank = 1; rank <= 3; ++rank)
    rewards.Add(Reward(300 + rank, QStringLiteral("GroupMonthlyLeaderboardRank_%1").arg(rank),
                       {Amount("Gem", 40 / rank)}));
}

// Six days bring one thing each, the seventh a chest.
void AddDaily(JsonArray& rewards) {
  // The fifth day is empty here because its booster is added in the loop below.
  const JsonArray days[] = {{Amount("Coin", 100)},
                            {Amount("TokenReroll", 1)},
                            {Amount("Gem", 2)},
                            {Amount("TokenTomato", 3)},
                            {},
                            {Amount("TokenLuckywheel", 1)},
                            {Amount("Coin", 700), Amount("Gem", 5)}};
  for (int day = 1; day <= 7; ++day) {
    const JsonArray boosters = day == 5 ? JsonArray{Boosters::Named("daily", 1)} : JsonArray();
    rewards.Add(Reward(10 + day, QStringLiteral("DailyLoginReward_%1").arg(day), days[day - 1],
                       {{"show_chest", day == 7}}, boosters));
  }
  for (const int day : {7, 14, 30})
    rewards.Add(Reward(100 + day, QStringLiteral("DaysActiveReward_%1").arg(day),
                       {Amount("Gem", day), Amount("Coin", qint64(day) * 20)}, {{"show_chest", true}}));
}

void AddLevels(JsonArray& rewards) {
  // The rules add up: level 35 brings 1750 coins, 7 gems and 2 TokenReroll, level 9 brings 450
  // coins and a booster.
  for (int level = 2; level <= PlayerAccount::lastLevel; ++level) {
    JsonArray items{Amount("Coin", qint64(50) * level)};
    if (level % 5 == 0) items.Add(Amount("Gem", level / 5));
    if (level % 7 == 0) items.Add(Amount("TokenReroll", 2));
    if (level == 4) items.Add(Amount("SupportPlanPackage_A", 3));
    if (level == 6) items.Add(Amount("Dice", 1, 5));
    const JsonArray boosters = level % 10 == 9 ? JsonArray{Boosters::Named("level", 1)} : JsonArray();
    rewards.Add(Reward(200 + level, QStringLiteral("ProgressReward_%1").arg(level), items, {}, boosters));
  }
}

const JsonArray& All() {
  // Built once and kept until the program ends, so the references that Named returns stay valid.
  static const JsonArray all = [] {
    JsonArray rewards;
    AddSingle(rewards);
    AddDaily(rewards);
    AddLevels(rewards);
    return rewards;
  }();
  return all;
}

}  // namespace

RewardLists::RewardLists(Routes& routes) {
  routes.Get("api/reward/package/list_with_item/", [](auto&, const Routes::Request& request) {
    // This reward isn't in All(), so Named and Has don't know it.
    if (request.query.queryItemValue("type") == "16")
      return JsonArray{Reward(400, "EmailSync", {Amount("Coin", SignIn::emailGift)})};
    // Without a name the text is empty, which every name contains, so the whole list is returned.
    const QString name = request.query.queryItemValue("name");
    JsonArray wanted;
    for (const JsonNode& reward : All().Items())
      if (reward["name"].ToText().contains(name)) wanted.Add(reward);
    return wanted;
  });
}

static auto Find(const QString& name) {
  return std::ranges::find_if(All().Items(),
                              [&](const JsonNode& reward) { return reward["name"].ToText() == name; });
}

const JsonNode& RewardLists::Named(const QString& name) {
  // Checked first because Find returns the end of the list for an unknown name, which must not be
  // dereferenced.
  if (!Has(name)) throw Refused(404, "No such reward.");
  return *Find(name);
}

bool RewardLists::Has(const QString& name) {
  return Find(name) != All().Items().end();
}

}  // namespace server
