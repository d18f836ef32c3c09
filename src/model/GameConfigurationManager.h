#pragma once

#include "model/ArenaItemData.h"
#include "model/Boosters.h"
#include "model/CosmeticDataAsset.h"
#include "model/DeveloperAnnouncement.h"
#include "model/GameConfig.h"
#include "model/MMRData.h"
#include "model/MatchNames.h"
#include "model/RealtimeGiftType.h"
#include "model/Rewards.h"
#include "model/SupportPlans.h"
#include "model/UserSmallData.h"
#include "platform/ServiceLocator.h"

class ProductPlacement;

// All that the client is told about how to behave: the build settings, the remote configuration, and what the
// server offers. Others fill it and read it; it keeps the server's clock, the language, and the announcements
// that were seen.
class GameConfigurationManager : public IService {
 public:
  explicit GameConfigurationManager(std::shared_ptr<GameConfig> config);

  // Build and device
  const std::shared_ptr<GameConfig> gameConfig;
  const int ApkVersionCode;
  const int GameplayVersionCode;
  const QString TechnicalVersion;
  const ::Market market;
  const ::ProductionEnvironment productionEnvironment;
  const QString DeviceID;
  bool newUser = false;

  // Where the servers are
  QString ServerURL;  // ends with "/"
  QString ScoreboardBaseUrl;
  QString RemoteAssetsUrl;
  // Test builds use the record of the build settings itself, so that a changed host outlives a reset.
  NakamaConnectionData& NakamaConnection;
  PhotonAppSettings PhotonAppSetting;
  QString SupportMail;

  // Switches and limits
  bool StickerEnabled = true;
  bool ChatpackEnabled = true;
  int defaultLanguageNumber = 2;
  ::LinkAccountAvailability LinkAccountAvailability;
  bool useNakamaIdForNakamaAuth = false;
  bool UseServerAuthoritativeReroll = false;
  bool DelayedMatchMakingAvailable = false;
  double MinMatchMakingDelay = 20;  // seconds
  double MaxMatchMakingDelay = 30;
  ::MMRData MMRData;
  ::ChatState ChatState = ::ChatState::OpenToAll;
  bool DisplayMatchStartAnimAtRejoin = false;
  ::MaintenanceMode MaintenanceMode = ::MaintenanceMode::Off;
  int gemAdCooldown = 0;  // hours
  const bool adNakamaTime = true;
  QStringList developerMessage;
  QList<AdDistributionData> AdPolicies;  // how often each advert network is asked
  CosmeticDataAsset CosmeticData;
  QStringList BannedWordsList;
  QList<FeatureScope> FeaturesScopeList;
  QList<RemoteAssetLocalizationData> RemoteAssetsLocalizationData;
  RedirectionLinksConfig RedirectionLinks;
  using Announcements = OrderedMap<QString, DeveloperAnnouncement>;  // by id, in ascending order
  Announcements PublicDeveloperAnnouncements, SpecialDeveloperAnnouncements, PersonalDeveloperAnnouncements;
  std::shared_ptr<::ProductPlacement> ProductPlacement;  // none: no sponsor

  // Catalogues and rewards
  QString WeeklyLeaderboardSetKey, MonthlyLeaderboardSetKey, TotalLeaderboardSetKey,
      CashRewardLeaderboardSetKey;
  qint64 WeeklyLeaderboardStartDate = 0, WeeklyLeaderboardEndDate = 0;
  qint64 MonthlyLeaderboardStartDate = 0, MonthlyLeaderboardEndDate = 0;
  OrderedMap<int, BasicReward> WeeklyTopThreeLeaderboardRewards, MonthlyTopThreeLeaderboardRewards;
  QList<ArenaItemData> ArenaItemsTwoPlayer, ArenaItemsFourPlayer;
  Cost rerollCost;
  QList<BundleData> Bundles;
  using Packages = OrderedMap<int, PackageData>;  // by the cosmetic's index
  Packages AvatarDatas, StickerDatas, ChatpacksDatas;
  Packages DiceInventoryDatas, PieceInventoryDatas, BoardInventoryDatas, BannerInventoryDatas,
      FrameInventoryDatas;
  QList<PurchasableBooster> purchaseableBoosters;
  OrderedMap<int, LevelData> LevelsDictionary;
  OrderedMap<GroupCost, BundleCost> groupCosts;
  OrderedMap<LuckyWheelType, LuckyWheelData> luckyWheelDataDictionary;
  std::optional<BundleReward> EmailReward;
  OrderedMap<CustomRewardType, BasicClaimableReward> CustomRewards;
  OrderedMap<int, ClaimableChestReward> DailyLoginRewards, DaysActiveRewards, GroupMonthlyLeaderboardReward;
  OrderedMap<PeriodicRewardType, PeriodicRewardRecord> PeriodicRewards;
  QString BaleLink, RubikaLink, InstagramLink;
  std::optional<::RollingOfferData> WelcomeOfferData, RollingOfferData;
  std::optional<SpecialOfferData> SpecialOfferTimeBased;
  std::optional<OnlineEventData> CashRewardData;
  QList<LeaderboardUserData> lastCashRewardLeaderboard;
  OrderedMap<RealtimeGiftType, Cost> realtimeGiftCosts;
  std::optional<::SupportPlanPackage> SupportPlanPackage;
  std::optional<SupporterInfoData> BestSupporterInfoData;
  OrderedMap<int, SupporterInfoData> SupporterInfoDataDictionary;
  OrderedMap<PlayerGameID, UserSmallData> AllPlayerUserSmallData;  // of the running online match
  OrderedMap<int, ClanProgression> ClanProgressionPath;            // by clan level

  static constexpr int DefaultGroupSize = 30;

  ArenaItemData ArenaAt(int players, int index) const;  // the empty record where there is none

  bool HasServerTime() const { return ServerTimeUnix > 0; }
  void SetServerTime(qint64 serverTimeUnix);
  QDateTime GetCurrentServerTimeUtc() const;  // moved by real time, whatever the device's clock says

  int SelectedLanguage() const;  // an index of the locale list: English, Arabic, Persian
  void SetSelectedLanguage(int index);

  QStringList SeenDeveloperAnnouncements();
  void AddSeenDeveloperAnnouncements(const QStringList& ids);

 private:
  NakamaConnectionData remoteConnection;
  qint64 ServerTimeUnix = 0;
  double serverTimeReceivedRealtime = 0;
  QStringList seenDeveloperAnnouncements;
};

inline std::shared_ptr<GameConfigurationManager> Configuration() {
  return ServiceLocator::Find<GameConfigurationManager>();
}
