#pragma once

#include "frame/AppFlows.h"
#include "model/GameConfig.h"

// Ties the game together: makes the services, and opens the screens that lower folders ask for.
class GameFlows : public AppFlows {
 public:
  void RegisterServices() override;
  void OpenSignIn() override;
  void OpenHome() override;
  void OpenOfflineOptions() override;
  void ReplayHeldRequestsOrSignIn() override;
  void StartMaintenancePoll() override;
  QCoro::Task<bool> RefreshProfile() override;
  void OpenMatchSettings() override;
  void RedeemGiftCode(const QString& code, std::function<void(const QList<BasicReward>&)> success,
                      std::function<void(int status)> fail) override;

 private:
  const std::shared_ptr<GameConfig> build = std::make_shared<GameConfig>(GameConfig::Load());
};
