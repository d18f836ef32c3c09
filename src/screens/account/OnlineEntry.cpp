#include "screens/account/OnlineEntry.h"

#include <QPointer>

#include "frame/ClientCoordinator.h"
#include "frame/adverts/AdManager.h"
#include "match/start/OnlineMatchStart.h"
#include "model/AccountManager.h"
#include "model/ClientState.h"
#include "platform/Guarded.h"
#include "realtime/NakamaManager.h"
#include "screens/account/Reconnection.h"
#include "screens/home/Panel_Main.h"

namespace {

using Realtime = std::shared_ptr<NakamaManager>;

// Whether the account bore another name, which is put right then.
QCoro::Task<bool> IsRenamed(Realtime realtime) {
  try {
    co_return co_await realtime->TryUpdateNakamaUser(Account()->userModel->RealtimeName());
  } catch (const std::exception& error) {
    GlobalLogger::LogException("the own account", error);
  }
  co_return false;
}

QCoro::Task<> FindClan(Realtime realtime) {
  co_await realtime->HasGroup();
}

// What fails keeps nothing else back.
QCoro::Task<> CatchUp(Realtime realtime) {
  const auto account = Account();
  const bool renamed = co_await IsRenamed(realtime);
  if (renamed) co_return realtime->ResetSocket();  // the app loads anew, under the right name
  co_await Launch("the own clan", FindClan(realtime));
  co_await Launch("friends", realtime->FollowAllFriends());
  co_await Launch("the player's card", realtime->UpdateUserSmallData(account->userModel->GetUserSmallData(),
                                                                     account->statisticsData));
  co_await Launch("chats with friends", realtime->JoinDirectChatAllMutualFriend());
  co_await Launch("donations", realtime->GetDonationRecords());
  if (Coordinator().PanelIsUp<Panel_Main>()) Coordinator().UpdateSelfStatus(FriendStatus::Menu);
}

void Arrive(const Realtime& realtime) {
  ServiceLocator::Find<Reconnection>()->End();
  ServiceLocator::Find<AdManager>()->Initialize();
  Launch("catching up with friends", CatchUp(realtime));
}

void GoHomeWithoutMatch(const Realtime& realtime) {
  realtime->SendMinimizeOrReOpenState(OpCodes::Disconnect);
  Coordinator().OpenHome();
  Coordinator().ShowError(TarnwickErrorType::RejoinFail);
  Arrive(realtime);
}

}  // namespace

QCoro::Task<> OnlineEntry::Enter(std::function<void(ConnectCompleteStatus)> failed) {
  const auto realtime = ServiceLocator::Find<NakamaManager>();
  const auto isAwaited = [realtime, loading = QPointer(Coordinator().PanelAtDepth<Panel>(1))] {
    if (loading && Coordinator().PanelAtDepth<Panel>(1) == loading) return true;
    if (ClientState::Current() == LudoClientState::Offline) realtime->ResetSocket();
    return false;
  };
  const ConnectCompleteStatus status = co_await realtime->ConnectPlayer();
  if (!isAwaited()) co_return;
  if (status != ConnectCompleteStatus::OK) co_return failed(status);
  if (realtime->GetLastMatchId().isEmpty()) {
    Coordinator().OpenHome();
    co_return Arrive(realtime);
  }
  const auto rejoined = [realtime, isAwaited](const GameState& state) {
    if (!isAwaited()) return;
    if (!Guarded("rejoining a match", [&] { OnlineMatchStart::Rejoin(state); }))
      return GoHomeWithoutMatch(realtime);
    Arrive(realtime);
  };
  realtime->CheckActiveGame(rejoined, [realtime, isAwaited] {
    if (isAwaited()) GoHomeWithoutMatch(realtime);
  });
}
