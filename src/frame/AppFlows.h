#pragma once

#include <QObject>
#include <functional>
#include <optional>

#include "frame/campaigns/IProductionEnvResolver.h"

class BannerStrip;
enum class ShopItemType;
struct BasicReward;
struct BundleData;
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

  virtual void OpenMatchSettings() {}
  virtual void OpenLevelUp() {}  // above what home has opened by itself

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
