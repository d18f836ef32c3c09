#pragma once

#include "frame/AppFlows.h"
#include "model/GameConfig.h"
#include "model/Rewards.h"

// Ties the game together: makes the services, and opens the screens that lower folders ask for.
class GameFlows : public AppFlows {
 public:
  GameFlows();
  QString FirstPicture() const;  // what the loading panel shows, before there are services

  void RegisterServices() override;
  void OpenSignIn() override;
  void OpenHome() override;
  void OpenOfflineOptions() override;
  void OpenMatchSettings() override;
  void OpenProfileInspector(const QString& velmoraNumericId) override;
  void OpenLevelUp() override;

  void OpenShopChatItem(const PackageData& pack, Callback succeeded, Callback failed) override;
  void OpenShopStickerItem(const PackageData& pack, Callback succeeded, Callback failed) override;
  void OpenDynamicShopOffer(ShopItemType type, const std::optional<BundleData>& offer, Callback succeeded,
                            Callback failed) override;
  void OpenRewards(const QList<BasicReward>& rewards) override;
  Resolver MakeSupportPackageResolver(bool checkWallet, bool checkSupportPlans) override;
  Resolver MakeBannerResolver(BannerStrip& strip) override;

 private:
  void FindRegion() const;

  QHash<QString, QList<BasicReward>> lateRewards;  // by player: those that wait for home
  const std::shared_ptr<GameConfig> build = std::make_shared<GameConfig>(GameConfig::Load());
};
