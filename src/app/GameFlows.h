#pragma once

#include "frame/AppFlows.h"

// Ties the game together: makes the services, and opens the screens that lower folders ask for.
class GameFlows : public AppFlows {
 public:
  void RegisterServices() override;
  void OpenSignIn() override;
  void OpenHome() override;
  void OpenOfflineOptions() override;
  void ReplayHeldRequestsOrSignIn() override;
  void StartMaintenancePoll() override;
  void RefreshProfile(std::function<void()> success) override;
  void ResetRealtimeSocket() override;
  void GiveUpRealtimeSocket() override;
  void EnterOnline(std::function<void(ConnectCompleteStatus)> failed) override;
  void OpenMatchSettings() override;
  void OpenTerms() override;
  void OpenOfflineMatchResult(bool won) override;
};
