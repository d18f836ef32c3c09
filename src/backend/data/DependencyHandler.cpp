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
#include "backend/session/AuthenticationManager.h"
#include "model/AccountManager.h"
#include "model/ClientState.h"
#include "model/EventBroker.h"
#include "model/ProgressionManager.h"
#include "platform/GlobalLogger.h"
#include "services/files/OfferPictures.h"
#include "services/texts/UtilityService.h"

namespace {

constexpr int supportersPerPage = 30;

// Found at each use: an answer that comes after a reset belongs to the new services.
void LogStatus(int status) {
  GlobalLogger::Log(QString::number(status));
}

template <class R>
void Fetch(std::function<void(typename R::Response&)> store,
           std::shared_ptr<R> request = std::make_shared<R>()) {
  Send<R>(std::move(request), std::move(store), LogStatus);
}

template <class R>
void FetchFor(const DependencyHandler::Completion& onComplete,
              std::function<void(typename R::Response&)> store,
              std::shared_ptr<R> request = std::make_shared<R>(),
              std::function<void(int status)> logFailure = LogStatus) {
  const auto complete = [onComplete](bool success) {
    if (onComplete) onComplete(success);
  };
  Send<R>(
      std::move(request),
      [=](typename R::Response& response) {
        store(response);
        complete(true);
      },
      [=](int status) {
        logFailure(status);
        complete(false);
      });
}

template <class List>
void StoreUnlessEmpty(List& stored, const List& fetched) {
  if (!fetched.IsEmpty()) stored = fetched;
}

Packages& CatalogueOf(PackageType type) {
  GameConfigurationManager& configuration = *Configuration();
  switch (type) {
    case PackageType::Sticker:
      return configuration.StickerDatas;
    case PackageType::Chatpack:
      return configuration.ChatpacksDatas;
    case PackageType::Dice:
      return configuration.DiceInventoryDatas;
    case PackageType::Board:
      return configuration.BoardInventoryDatas;
    case PackageType::Piece:
      return configuration.PieceInventoryDatas;
    case PackageType::Banner:
      return configuration.BannerInventoryDatas;
    case PackageType::Frame:
      return configuration.FrameInventoryDatas;
    default:
      return configuration.AvatarDatas;
  }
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
void CheckFinishedCashRewardEvent(const QString& eventId, const DependencyHandler::Done& done) {
  Send<GetOnlineEventResultsRequest>(
      std::make_shared<GetOnlineEventResultsRequest>(eventId),
      [done](GetOnlineEventResultsResponse& results) {
        const auto account = Account();
        if (account->userModel && results.lotteryWinners.contains(account->userModel->velmoraNumericId))
          account->IsLotteryWinner = true;
        Configuration()->lastCashRewardLeaderboard = results.ranking;
        done();
      },
      [done](int status) {
        LogStatus(status);
        done();
      });
}

}  // namespace

namespace DependencyHandler {

void FetchAfterSignIn() {
  GetLiveReactions();
  GetPeriodicRewards(GetPeriodicRewardsRecord);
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

void GetLiveReactions() {
  Fetch<GetLiveReactionListRequest>([](auto& prices) { Configuration()->realtimeGiftCosts = prices.gifts; });
}

void GetPeriodicRewards(Done callAfter) {
  Fetch<GetPeriodicRewardsListRequest>([callAfter = std::move(callAfter)](auto& rewards) {
    Configuration()->PeriodicRewards = rewards.PeriodicRewards;
    callAfter();
  });
}

void GetPeriodicRewardsRecord() {
  Fetch<GetPriodicRewardsRecordsRequest>([](auto& records) {
    for (const auto& [type, record] : records.PeriodicRewards)
      Configuration()->PeriodicRewards[type] = record;
  });
}

void GetShopPackages() {
  Fetch<GetShopPackagesRequest>([](auto& shop) {
    if (!shop.bundles.isEmpty()) Configuration()->Bundles = shop.bundles;
  });
}

void GetPackages(PackageType type, Completion onComplete) {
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
    return FetchFor<GetPackagesRequest>(onComplete, store, std::make_shared<GetPackagesRequest>(type));
  FetchFor<GetCosmeticsPackagesRequest>(onComplete, store,
                                        std::make_shared<GetCosmeticsPackagesRequest>(type), logFailure);
}

void GetSpecialOfferPackages(Completion onComplete) {
  if (!ClientState::isVarezoduNabar) {
    if (onComplete) onComplete(false);
    return;
  }
  FetchFor<GetSpecialOfferRequest>(onComplete, [](SpecialOfferResponse& offers) {
    GameConfigurationManager& configuration = *Configuration();
    configuration.SpecialOfferTimeBased = offers.specialOfferTimeBased;
    configuration.RollingOfferData = offers.rollingOfferTimeBased;
    configuration.WelcomeOfferData = offers.welcomeOfferTimeBased;
    if (offers.rollingOfferTimeBased) OfferPictures::Preload();
  });
}

void GetlevelList() {
  Fetch<GetLevelListRequest>(
      [](auto& list) { StoreUnlessEmpty(Configuration()->LevelsDictionary, list.levels); });
}

void GetEmailSyncReward() {
  Fetch<GetEmailSyncRewardRequest>([](auto& answer) { Configuration()->EmailReward = answer.reward; });
}

void GetCustomRewards() {
  Fetch<GetCustomRewardListRequest>([](GetCustomRewardListResponse& rewards) {
    GameConfigurationManager& configuration = *Configuration();
    configuration.CustomRewards = rewards.customRewards;
    configuration.DailyLoginRewards = Sorted(rewards.dailyLoginRewards);
    configuration.DaysActiveRewards = Sorted(rewards.daysActiveRewards);
    configuration.GroupMonthlyLeaderboardReward = rewards.groupMonthlyLeaderboardReward;
    ServiceLocator::Find<ProgressionManager>()->levelChests = rewards.progressionRewards;
  });
}

void GetProgressionRewards() {
  Fetch<GetProgressionRewardListRequest>(
      [](auto& list) { ServiceLocator::Find<ProgressionManager>()->levelChests = list.progressionRewards; });
}

void GetAllLuckyWheels() {
  Fetch<GetAllLuckyWheelsRequest>([](auto& wheels) {
    StoreUnlessEmpty(Configuration()->luckyWheelDataDictionary, wheels.luckyWheelDataDictionary);
    GetLuckyWheelState();
  });
}

void GetLuckyWheelState() {
  Fetch<::GetLuckyWheelState>([](auto&) {});  // reading the answer stores it
}

void GetSocialConfigurations() {
  Fetch<GetSocialConfigurationRequest>([](auto& costs) {
    Configuration()->groupCosts = {{GroupCost::Create, costs.createCost},
                                   {GroupCost::ChangeName, costs.changeNameCost}};
  });
}

void GetPurchasableBooster() {
  Fetch<GetPurchasableBoosterRequest>([](auto& list) {
    if (!list.boosters.isEmpty()) Configuration()->purchaseableBoosters = list.boosters;
  });
}

// The booster of a party exists on this device alone, so it is carried over.
QCoro::Task<bool> GetActiveBooster() {
  const auto answer = co_await Ask(std::make_shared<GetActiveBoostersRequest>());
  if (!answer) {
    LogStatus(answer.status);
    co_return false;
  }
  const auto account = Account();
  const Booster* group = account->ActiveBoosters.Find(BoosterType::GroupMatch);
  if (group) answer->ActiveBoosters[BoosterType::GroupMatch] = *group;
  account->ActiveBoosters = answer->ActiveBoosters;
  co_return true;
}

QCoro::Task<> NotifyBoosterClaimed(bool alsoWhenRefreshFails) {
  const bool isRefreshed = co_await GetActiveBooster();
  if (!isRefreshed && !alsoWhenRefreshFails) co_return;
  const auto account = Account();
  if (const Booster* bought = account->ActiveBoosters.Find(BoosterType::Purchasable))
    Events()->CallBoosterPurchased(PurchasableBooster{*bought});
}

void GetListSupportPackages() {
  Fetch<GetListSupportPackagesRequest>([](auto& list) {
    if (!list.supportPlanPackageDictionary.IsEmpty())
      Configuration()->SupportPlanPackage = list.supportPlanPackageDictionary.Values().first();
  });
}

void GetListTopSupporters() {
  if (!ClientState::isVarezoduNabar) return;
  Fetch<GetListTopSupportersRequest>(
      [](auto& board) {
        const auto& supporters = board.supporterInfoDataDictionary;
        if (!supporters.IsEmpty()) Configuration()->BestSupporterInfoData = supporters.Values().first();
        Configuration()->SupporterInfoDataDictionary = supporters;
      },
      std::make_shared<GetListTopSupportersRequest>(1, supportersPerPage));
}

void GetLeaderboards(Completion onComplete) {
  FetchFor<GetLeaderboardListRequest>(onComplete, StoreLeaderboards);
}

void GetCashRewardData(Completion onComplete) {
  const auto complete = [onComplete](bool enabled) {
    if (onComplete) onComplete(enabled);
  };
  Send<GetListOfOnlineEventsRequest>(
      std::make_shared<GetListOfOnlineEventsRequest>(),
      [complete](GetListOfOnlineEventsResponse& events) {
        Configuration()->CashRewardData = events.CashRewardEventData;
        if (!events.CashRewardEventData) return complete(false);
        const OnlineEventData event = *events.CashRewardEventData;
        OfferPictures::LoadCashRewardBanners();
        CheckFinishedCashRewardEvent(event.ID, [complete, event] { complete(event.Enabled); });
      },
      [complete](int status) {
        Configuration()->CashRewardData.reset();
        LogStatus(status);
        complete(false);
      });
}

QCoro::Task<bool> GetPlayerProfile() {
  const auto profile = co_await Ask(std::make_shared<GetPlayerProfileRequest>());
  if (!profile) {
    LogStatus(profile.status);
    co_return false;
  }
  ServiceLocator::Find<AuthenticationManager>()->ProcessAuthenticateResponse(*profile.record, true);
  Events()->CallWalletUpdated(*profile->Wallet);
  co_return true;
}

}  // namespace DependencyHandler
