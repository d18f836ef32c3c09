#include "backend/data/DependencyHandler.h"

#include "backend/data/RemoteAssetsCatalog.h"
#include "backend/requests/Boosters.h"
#include "backend/requests/ClanCosts.h"
#include "backend/requests/Cosmetics.h"
#include "backend/requests/Leaderboards.h"
#include "backend/requests/LuckyWheels.h"
#include "backend/requests/Matches.h"
#include "backend/requests/Offers.h"
#include "backend/requests/OnlineEvents.h"
#include "backend/requests/PeriodicRewards.h"
#include "backend/requests/Profile.h"
#include "backend/requests/RewardLists.h"
#include "backend/requests/Supporters.h"
#include "model/AccountManager.h"
#include "model/CatalogueOf.h"
#include "model/ClientState.h"
#include "model/EventBroker.h"
#include "model/ProgressionManager.h"
#include "platform/Guarded.h"
#include "services/files/OfferPictures.h"
#include "services/texts/UtilityService.h"

namespace {

using DependencyHandler::Fetched;

constexpr int supportersPerPage = 30;

void LogStatus(int status) {
  GlobalLogger::Log(QString::number(status));
}

// `store` finds the services when it is called: an answer that comes after a reset belongs to the new ones.
template <class R>
Fetched Fetch(std::function<void(typename R::Response&)> store,
              std::shared_ptr<R> request = std::make_shared<R>(),
              std::function<void(int status)> logFailure = LogStatus) {
  const auto answer = co_await Ask(request);
  if (answer) co_return Guarded("fetched data", [&] { store(*answer.record); });
  logFailure(answer.status);
  co_return false;
}

template <class List>
void StoreUnlessEmpty(List& stored, const List& fetched) {
  if (!fetched.IsEmpty()) stored = fetched;
}

RewardChests Sorted(const RewardChests& chests) {
  QList<int> numbers = chests.Keys();
  std::ranges::sort(numbers);
  RewardChests sorted;
  for (const int number : numbers) sorted[number] = chests.At(number);
  return sorted;
}

void StoreLeaderboards(const LeaderboardListResponse& boards) {
  GameConfigurationManager& configuration = *Configuration();
  configuration.WeeklyLeaderboardSetKey = boards.weeklySortedSetKey;
  configuration.MonthlyLeaderboardSetKey = boards.monthlySortedSetKey;
  configuration.TotalLeaderboardSetKey = boards.totalSortedSetKey;
  configuration.CashRewardLeaderboardSetKey = boards.cashRewardSortedSetKey;
  configuration.WeeklyLeaderboardStartDate = boards.weeklyCurrentPeriodStart;
  configuration.WeeklyLeaderboardEndDate = boards.weeklyCurrentPeriodEnd;
  configuration.WeeklyTopThreeLeaderboardRewards = boards.weeklyTopThreeLeaderboardRewards;
  configuration.MonthlyLeaderboardStartDate = boards.monthlyCurrentPeriodStart;
  configuration.MonthlyLeaderboardEndDate = boards.monthlyCurrentPeriodEnd;
  configuration.MonthlyTopThreeLeaderboardRewards = boards.monthlyTopThreeLeaderboardRewards;
}

// Who won the event that runs, or ran last.
Fetched CheckFinishedCashRewardEvent(const QString& eventId) {
  const auto store = [](GetOnlineEventResultsResponse& results) {
    const auto account = Account();
    account->IsLotteryWinner =
        account->userModel && results.lotteryWinners.contains(account->userModel->velmoraNumericId);
    Configuration()->lastCashRewardLeaderboard = results.ranking;
  };
  return Fetch<GetOnlineEventResultsRequest>(store, std::make_shared<GetOnlineEventResultsRequest>(eventId));
}

}  // namespace

namespace DependencyHandler {

void FetchAfterSignIn() {
  GetLiveReactions();
  GetPeriodicRewards();
  GetShopPackages();
  GetPackages(PackageType::Sticker);
  GetPackages(PackageType::Chatpack);
  GetSpecialOfferPackages();
  GetlevelList();
  GetEmailSyncReward();
  GetCustomRewards();
  GetAllLuckyWheels();
  GetSocialConfigurations();
  GetPurchasableBooster();
  GetActiveBooster();
  GetListSupportPackages();
  GetListTopSupporters();
  GetLeaderboards();
  RemoteAssetsCatalog::Load();
}

Fetched GetLiveReactions() {
  return Fetch<GetLiveReactionListRequest>(
      [](auto& prices) { Configuration()->realtimeGiftCosts = prices.gifts; });
}

Fetched GetPeriodicRewards() {
  const auto store = [](auto& rewards) { Configuration()->PeriodicRewards = rewards.PeriodicRewards; };
  if (!co_await Fetch<GetPeriodicRewardsListRequest>(store)) co_return false;
  co_return co_await GetPeriodicRewardsRecord();
}

Fetched GetPeriodicRewardsRecord() {
  return Fetch<GetPriodicRewardsRecordsRequest>([](auto& records) {
    for (const auto& [type, record] : records.PeriodicRewards)
      Configuration()->PeriodicRewards[type] = record;
  });
}

Fetched GetShopPackages() {
  return Fetch<GetShopPackagesRequest>([](auto& shop) {
    if (!shop.bundles.isEmpty()) Configuration()->Bundles = shop.bundles;
  });
}

Fetched GetPackages(PackageType type) {
  const bool onProfile = type == PackageType::Banner || type == PackageType::Frame;
  const QString name = EnumName(type);
  const auto log = [onProfile](const QString& line) {
    if (onProfile) GlobalLogger::Log("[ProfileCosmetic][Dependency] " + line);
  };
  log("Get" + name + "Packages started.");
  const auto store = [=](CosmeticPackagesResponse& answer) {
    StoreUnlessEmpty(CatalogueOf(type), answer.packages);
    log(name + " packages saved. count:" + QString::number(answer.packages.Size()));
  };
  const auto logFailure = [=](int status) {
    if (!onProfile) return LogStatus(status);
    GlobalLogger::LogError(
        QStringLiteral("[ProfileCosmetic][Dependency] Get%1Packages failed. error:%2").arg(name).arg(status));
  };
  if (type == PackageType::Avatar || type == PackageType::Sticker || type == PackageType::Chatpack)
    return Fetch<GetPackagesRequest>(store, std::make_shared<GetPackagesRequest>(type));
  return Fetch<GetCosmeticsPackagesRequest>(store, std::make_shared<GetCosmeticsPackagesRequest>(type),
                                            logFailure);
}

Fetched GetSpecialOfferPackages() {
  if (!ClientState::isVarezoduNabar) co_return false;
  co_return co_await Fetch<GetSpecialOfferRequest>([](SpecialOfferResponse& offers) {
    GameConfigurationManager& configuration = *Configuration();
    configuration.SpecialOfferTimeBased = offers.specialOfferTimeBased;
    configuration.RollingOfferData = offers.rollingOfferTimeBased;
    configuration.WelcomeOfferData = offers.welcomeOfferTimeBased;
    if (offers.rollingOfferTimeBased) OfferPictures::Preload();
  });
}

Fetched GetlevelList() {
  return Fetch<GetLevelListRequest>(
      [](auto& list) { StoreUnlessEmpty(Configuration()->LevelsDictionary, list.levels); });
}

Fetched GetEmailSyncReward() {
  return Fetch<GetEmailSyncRewardRequest>([](auto& answer) { Configuration()->EmailReward = answer.reward; });
}

Fetched GetCustomRewards() {
  return Fetch<GetCustomRewardListRequest>([](GetCustomRewardListResponse& rewards) {
    GameConfigurationManager& configuration = *Configuration();
    configuration.CustomRewards = rewards.customRewards;
    configuration.DailyLoginRewards = Sorted(rewards.dailyLoginRewards);
    configuration.DaysActiveRewards = Sorted(rewards.daysActiveRewards);
    configuration.GroupMonthlyLeaderboardReward = rewards.groupMonthlyLeaderboardReward;
    ServiceLocator::Find<ProgressionManager>()->levelChests = rewards.progressionRewards;
  });
}

Fetched GetProgressionRewards() {
  return Fetch<GetProgressionRewardListRequest>(
      [](auto& list) { ServiceLocator::Find<ProgressionManager>()->levelChests = list.progressionRewards; });
}

Fetched GetAllLuckyWheels() {
  return Fetch<GetAllLuckyWheelsRequest>([](auto& wheels) {
    StoreUnlessEmpty(Configuration()->luckyWheelDataDictionary, wheels.luckyWheelDataDictionary);
    GetLuckyWheelState();
  });
}

Fetched GetLuckyWheelState() {
  return Fetch<::GetLuckyWheelState>([](auto&) {});  // reading the answer stores it
}

Fetched GetSocialConfigurations() {
  return Fetch<GetSocialConfigurationRequest>([](auto& costs) {
    Configuration()->groupCosts = {{GroupCost::Create, costs.createCost},
                                   {GroupCost::ChangeName, costs.changeNameCost}};
  });
}

Fetched GetPurchasableBooster() {
  return Fetch<GetPurchasableBoosterRequest>([](auto& list) {
    if (!list.boosters.isEmpty()) Configuration()->purchaseableBoosters = list.boosters;
  });
}

// The booster of a party exists on this device alone, so it is carried over.
Fetched GetActiveBooster() {
  return Fetch<GetActiveBoostersRequest>([](auto& answer) {
    const auto account = Account();
    const Booster* group = account->ActiveBoosters.Find(BoosterType::GroupMatch);
    if (group) answer.ActiveBoosters[BoosterType::GroupMatch] = *group;
    account->ActiveBoosters = answer.ActiveBoosters;
  });
}

QCoro::Task<> NotifyBoosterClaimed(bool alsoWhenRefreshFails) {
  const bool isRefreshed = co_await GetActiveBooster();
  if (!isRefreshed && !alsoWhenRefreshFails) co_return;
  const auto account = Account();
  if (const Booster* bought = account->ActiveBoosters.Find(BoosterType::Purchasable))
    Events()->CallBoosterPurchased(PurchasableBooster{*bought});
}

QCoro::Task<> NotifyBoosterClaimed(QList<BasicReward> rewards, bool alsoWhenRefreshFails) {
  const bool hasBooster = std::ranges::any_of(rewards, [](const BasicReward& reward) {
    return reward.bundleReward.bundleRewardType == CurrencyType::PurchaseableBooster;
  });
  if (hasBooster) co_await NotifyBoosterClaimed(alsoWhenRefreshFails);
}

Fetched GetListSupportPackages() {
  return Fetch<GetListSupportPackagesRequest>([](auto& list) {
    if (!list.supportPlanPackageDictionary.IsEmpty())
      Configuration()->SupportPlanPackage = list.supportPlanPackageDictionary.Values().first();
  });
}

Fetched GetListTopSupporters() {
  if (!ClientState::isVarezoduNabar) co_return false;
  const auto store = [](GetListTopSupportersResponse& board) {
    const auto& supporters = board.supporterInfoDataDictionary;
    if (!supporters.IsEmpty()) Configuration()->BestSupporterInfoData = supporters.Values().first();
    Configuration()->SupporterInfoDataDictionary = supporters;
  };
  co_return co_await Fetch<GetListTopSupportersRequest>(
      store, std::make_shared<GetListTopSupportersRequest>(1, supportersPerPage));
}

Fetched GetLeaderboards(bool anew) {
  return Fetch<GetLeaderboardListRequest>(StoreLeaderboards,
                                          std::make_shared<GetLeaderboardListRequest>(anew));
}

Fetched GetCashRewardData() {
  const auto events = co_await Ask(std::make_shared<GetListOfOnlineEventsRequest>());
  if (!events) LogStatus(events.status);
  Configuration()->CashRewardData = events ? events->CashRewardEventData : std::nullopt;
  if (!events || !events->CashRewardEventData) co_return false;
  OfferPictures::LoadCashRewardBanners();
  co_await CheckFinishedCashRewardEvent(events->CashRewardEventData->ID);
  co_return events->CashRewardEventData->Enabled;
}

}  // namespace DependencyHandler
