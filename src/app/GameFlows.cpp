#include "app/GameFlows.h"

#include "backend/session/AuthenticationManager.h"
#include "backend/session/AuthorizationManager.h"
#include "backend/session/OwnProfile.h"
#include "backend/session/Spending.h"
#include "engine/GameGenerator.h"
#include "frame/ClientCoordinator.h"
#include "frame/adverts/AdManager.h"
#include "frame/adverts/AdvertRewards.h"
#include "frame/adverts/AdvertScreen.h"
#include "frame/campaigns/EnvResolverFactory.h"
#include "frame/devtool/DevTool.h"
#include "frame/purchases/Purchases.h"
#include "match/Panel_LudoGame.h"
#include "model/AccountManager.h"
#include "model/ClientState.h"
#include "model/EventBroker.h"
#include "model/GameConfigurationManager.h"
#include "model/ProgressionManager.h"
#include "platform/AnalyticsFile.h"
#include "platform/DesktopNotifications.h"
#include "platform/Device.h"
#include "platform/IPermissions.h"
#include "platform/IReviews.h"
#include "platform/ISharing.h"
#include "platform/LocalVoice.h"
#include "realtime/NakamaManager.h"
#include "screens/account/Panel_Authenticate.h"
#include "screens/account/Reconnection.h"
#include "screens/home/HomeTabs.h"
#include "screens/home/Panel_Main.h"
#include "screens/home/Popup_OfflineOptions.h"
#include "screens/notifications/Notices.h"
#include "screens/players/Popup_ProfileInspector.h"
#include "screens/rewards/path/Popup_LevelUp.h"
#include "screens/rewards/reveal/Popup_Reward.h"
#include "screens/settings/Popup_Setting.h"
#include "screens/shop/Popup_DynamicShopOffer.h"
#include "screens/shopitem/Popup_ShopChatItem.h"
#include "screens/shopitem/Popup_ShopStickerItem.h"
#include "screens/supporters/PoorPeopleRewardBannerResolver.h"
#include "screens/supporters/SupportPackageResolver.h"
#include "services/analytics/AndroidCenter.h"
#include "services/analytics/BIManager.h"
#include "services/analytics/SentryManager.h"
#include "services/assets/AssetLoader.h"
#include "services/assets/CosmeticLoader.h"
#include "services/device/NotificationManager.h"
#include "services/texts/UtilityService.h"

GameFlows::GameFlows() {
  FindRegion();
}

void GameFlows::FindRegion() const {
  ClientState::isVarezoduNabar = !DevTool::Instance().isAbroad &&
                                 ClientState::IsEsmeshoNabar(Device::TimeZoneNames(), build->regionWords);
}

QString GameFlows::FirstPicture() const {
  const bool isPublishers = !ClientState::isVarezoduNabar &&
                            build->productionEnvironment != ProductionEnvironment::ForeignProduction;
  return isPublishers ? "evening" : "splash";
}

// The first service that fits answers a look-up, so the order matters.
void GameFlows::RegisterServices() {
  GlobalLogger::Level = build->logLevel;
  DevTool::Instance().isAvailable = build->developerMode;
  FindRegion();
  const auto add = [](const auto& service) {
    ServiceLocator::Register(service);
    return service;
  };
  add(std::make_shared<ProgressionManager>(ProgressionManager::LoadProgressions()));
  add(std::make_shared<AndroidCenter>());
  add(std::make_shared<AccountManager>());
  add(std::make_shared<BIManager>(build->market, build->developerMode, std::make_shared<AnalyticsFile>()));
  add(std::make_shared<UtilityService>(build->tips))->OnboardingActionHappened(OnboardingState::FirstAppOpen);
  add(std::make_shared<GameConfigurationManager>(build));
  add(std::make_shared<NakamaManager>());
  add(std::make_shared<EventBroker>());
  add(std::make_shared<SentryManager>());
  add(std::make_shared<GameGenerator>());
  add(std::make_shared<AuthenticationManager>());
  add(std::make_shared<AuthorizationManager>());
  add(std::make_shared<OwnProfile>());
  add(std::make_shared<Spending>());
  add(std::make_shared<DesktopPermissions>());
  add(std::make_shared<NoReviews>());
  add(std::make_shared<LocalVoice>());
  add(std::make_shared<AssetLoader>());
  add(std::make_shared<NotificationManager>(std::make_shared<DesktopNotifications>()));
  add(std::make_shared<EnvResolverFactory>());
  const auto adverts = std::make_shared<AdvertScreen>();
  add(std::make_shared<AdManager>(AdManager::Networks{adverts, adverts, adverts}));
  add(std::make_shared<AdvertRewards>());
  add(std::make_shared<Purchases>(std::make_shared<NoStore>(
      [] { Coordinator().CreateToastMsg(Texts()->GetSmoothMessageLocalizedString("no_store")); })));
  add(std::make_shared<ClipboardSharing>(
      [] { Coordinator().ShowNotice(Texts()->GetSmoothMessageLocalizedString("invitation_copied")); }));
  add(std::make_shared<CosmeticLoader>());
  add(std::make_shared<Reconnection>());
  Localization::Instance().Select(Configuration()->SelectedLanguage());
  Notices::Attach();
}

void GameFlows::OpenSignIn() {
  Coordinator().OpenPanel<Panel_Authenticate>(false)->SetUp();
}

void GameFlows::OpenHome() {
  auto* home = Coordinator().OpenPanel<Panel_Main>(false);
  ClientState::Current() == LudoClientState::Online ? home->Setup() : home->SetupOffline();
  const QList<BasicReward> late = lateRewards.take(Account()->Id());
  if (late.isEmpty()) return;
  OpenRewards(late);
  Coordinator().ShowOneByOne();
}

void GameFlows::OpenOfflineOptions() {
  Coordinator().OpenPopup<Popup_OfflineOptions>(true)->Setup();
}

void GameFlows::OpenMatchSettings() {
  Coordinator().OpenPopup<Popup_Setting>(false)->Setup(Popup_Setting::SettingType::InGamePanel,
                                                       Coordinator().PanelAtDepth<Panel_LudoGame>(1));
}

void GameFlows::OpenProfileInspector(const QString& velmoraNumericId) {
  Coordinator().OpenPopup<Popup_ProfileInspector>(true)->Setup(velmoraNumericId, false, 0);
}

void GameFlows::OpenLevelUp() {
  Coordinator().OpenPopup<Popup_LevelUp>(true)->Setup();
  Coordinator().ShowOneByOne();
}

// The shop

void GameFlows::OpenShopChatItem(const PackageData& pack, Callback succeeded, Callback failed) {
  Coordinator().OpenPopup<Popup_ShopChatItem>(false)->Setup(pack, std::move(succeeded), std::move(failed));
}

void GameFlows::OpenShopStickerItem(const PackageData& pack, Callback succeeded, Callback failed) {
  Coordinator().OpenPopup<Popup_ShopStickerItem>(false)->Setup(pack, std::move(succeeded), std::move(failed));
}

void GameFlows::OpenDynamicShopOffer(ShopItemType type, const std::optional<BundleData>& offer,
                                     Callback succeeded, Callback failed) {
  if (!ServiceLocator::Find<Purchases>()->IsShopOpen())
    return OpenShopFor(CurrencyType(type));  // which only says what is short
  Coordinator().OpenPopup<Popup_DynamicShopOffer>(false)->Setup(type, offer, std::move(succeeded),
                                                                std::move(failed));
}

// Nothing lies over a match, and the loading screen takes all popups away when it ends.
void GameFlows::OpenRewards(const QList<BasicReward>& rewards) {
  if (Coordinator().IsInMatch() || Coordinator().PanelIsUp<Panel_Authenticate>())
    return void(lateRewards[Account()->Id()] += rewards);
  Coordinator().OpenPopup<Popup_Reward>(true)->Setup(rewards, {});
}

// What only the home region has

AppFlows::Resolver GameFlows::MakeSupportPackageResolver(bool checkWallet, bool checkSupportPlans) {
  return std::make_unique<SupportPackageResolver>(checkWallet, checkSupportPlans);
}

AppFlows::Resolver GameFlows::MakeBannerResolver(BannerStrip& strip) {
  return std::make_unique<PoorPeopleRewardBannerResolver>(strip);
}
