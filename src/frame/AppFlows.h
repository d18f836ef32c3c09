#pragma once

#include <QObject>
#include <functional>
#include <optional>

#include "frame/campaigns/IProductionEnvResolver.h"

class BannerStrip;
enum class ShopItemType;
struct BasicReward;
struct BundleData;
struct CashoutResult;
struct MatchmakerData;
struct NakamaRewardRecords;
struct PackageData;

// What the coordinator starts but folders above it carry out: the app fills these in, a test leaves them
// empty or notes what was asked for.
class AppFlows {
 public:
  virtual ~AppFlows() = default;

  virtual void RegisterServices() {}  // new ones, in their fixed order
  virtual void OpenSignIn() {}        // in place of the top panel
  virtual void OpenHome() {}          // in place of the top panel
  virtual void OpenOfflineOptions() {}
  virtual void OpenProfileInspector(const QString& /*velmoraNumericId*/) {}  // above the open popups

  virtual void JoinPartyLobby(const MatchmakerData& /*data*/) {}  // as a member, in place of the top panel

  virtual void OpenMatchSettings() {}
  virtual void OpenLevelUp() {}  // above what home has opened by itself

  // What notifications open
  virtual void OpenClanPage() {}  // of the home screen, without a way back
  virtual void OpenDailyLoginReward(const NakamaRewardRecords& /*rewards*/) {}  // to be claimed; only once
  virtual void OpenWelcomeBack() {}                                             // above the open popups
  virtual void OpenDonationResult(const CashoutResult& /*result*/) {}           // in place of the top popup

  // The shop, in place of the last popup. One of the two is called: when the profile holds what was bought,
  // or when that failed.
  using Callback = std::function<void()>;
  virtual void OpenShopChatItem(const PackageData& /*pack*/, Callback /*succeeded*/, Callback /*failed*/) {}
  virtual void OpenShopStickerItem(const PackageData& /*pack*/, Callback /*succeeded*/, Callback /*failed*/) {
  }
  virtual void OpenDynamicShopOffer(ShopItemType /*type*/, const std::optional<BundleData>& /*offer*/,
                                    Callback /*succeeded*/, Callback /*failed*/) {}

  // Campaigns
  virtual void OpenRewards(const QList<BasicReward>& /*rewards*/) {}  // above the open popups
  using Resolver = std::unique_ptr<IProductionEnvResolver>;
  virtual Resolver MakeSupportPackageResolver(bool /*checkWallet*/, bool /*checkSupportPlans*/) { return {}; }
  virtual Resolver MakeBannerResolver(BannerStrip& /*strip*/) { return {}; }
};
