#include "realtime/InClaims.h"

#include "backend/session/OwnProfile.h"
#include "realtime/NakamaManager.h"

// Daily rewards and the next gem come as notices only, and perhaps not after each claim: then the wallet
// tells.
Truth InClaims(std::function<bool()> isDone) {
  return [isDone = std::move(isDone)]() -> QCoro::Task<std::optional<bool>> {
    const auto look = isDone;
    const auto realtime = ServiceLocator::Find<NakamaManager>();
    try {
      co_await realtime->RenewPersistentData();
      co_await realtime->RevalidateNotifications();
      const bool isProfileKnown = co_await Profile()->Refresh(5);
      if (!isProfileKnown) co_return std::nullopt;
    } catch (const std::exception& error) {
      GlobalLogger::LogException("what was claimed", error);
      co_return std::nullopt;
    }
    co_return look();
  };
}
