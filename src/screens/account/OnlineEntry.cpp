#include "screens/account/OnlineEntry.h"

#include <QPointer>

#include "frame/ClientCoordinator.h"
#include "frame/adverts/AdManager.h"
#include "match/start/OnlineMatchStart.h"
#include "model/AccountManager.h"
#include "model/ClientState.h"
#include "platform/Guarded.h"
#include "realtime/MatchChannel.h"
#include "realtime/UserRecords.h"
#include "realtime/social/DirectChats.h"
#include "screens/account/Reconnection.h"
#include "screens/home/HomeTabs.h"

namespace {

// Whether the account bore another name, which is put right then.
QCoro::Task<bool> IsRenamed(std::shared_ptr<UserRecords> users) {
  try {
    co_return co_await users->TryUpdateNakamaUser(Account()->userModel->RealtimeName());
  } catch (const std::exception& error) {
    GlobalLogger::LogException("the own account", error);
  }
  co_return false;
}

QCoro::Task<> FindClan(std::shared_ptr<OwnClan> clan) {
  co_await clan->HasGroup();
}

// What fails keeps nothing else back.
QCoro::Task<> CatchUp() {
  const auto account = Account();
  const auto connection = ServiceLocator::Find<NakamaConnection>();
  const auto users = ServiceLocator::Find<UserRecords>();
  const auto clan = ServiceLocator::Find<OwnClan>();
  const auto friendList = ServiceLocator::Find<Friends>();
  const auto chats = ServiceLocator::Find<DirectChats>();
  const auto donations = ServiceLocator::Find<ClanDonations>();
  const bool renamed = co_await IsRenamed(users);
  if (renamed) co_return connection->ResetSocket();  // the app loads anew, under the right name
  co_await Launch("the own clan", FindClan(clan));
  co_await Launch("friends", friendList->FollowAllFriends());
  co_await Launch("the player's card", users->UpdateUserSmallData(account->userModel->GetUserSmallData(),
                                                                  account->statisticsData));
  co_await Launch("chats with friends", chats->JoinDirectChatAllMutualFriend());
  co_await Launch("donations", donations->GetDonationRecords());
  if (IsAtHome()) Coordinator().UpdateSelfStatus(FriendStatus::Menu);
}

void Arrive() {
  ServiceLocator::Find<Reconnection>()->End();
  ServiceLocator::Find<AdManager>()->Initialize();
  Launch("catching up with friends", CatchUp());
}

void GoHomeWithoutMatch() {
  ServiceLocator::Find<MatchChannel>()->SendMinimizeOrReOpenState(OpCodes::Disconnect);
  Coordinator().OpenHome();
  Coordinator().ShowError(TarnwickErrorType::RejoinFail);
  Arrive();
}

}  // namespace

QCoro::Task<> OnlineEntry::Enter(std::function<void(ConnectCompleteStatus)> failed) {
  const auto connection = ServiceLocator::Find<NakamaConnection>();
  const auto matches = ServiceLocator::Find<MatchChannel>();
  const auto isAwaited = [connection, loading = QPointer(Coordinator().PanelAtDepth<Panel>(1))] {
    if (loading && Coordinator().PanelAtDepth<Panel>(1) == loading) return true;
    if (ClientState::Current() == LudoClientState::Offline) connection->ResetSocket();
    return false;
  };
  const ConnectCompleteStatus status = co_await connection->ConnectPlayer();
  if (!isAwaited()) co_return;
  if (status != ConnectCompleteStatus::OK) co_return failed(status);
  if (matches->GetLastMatchId().isEmpty()) {
    Coordinator().OpenHome();
    co_return Arrive();
  }
  const auto rejoined = [isAwaited](const GameState& state) {
    if (!isAwaited()) return;
    if (!Guarded("rejoining a match", [&] { OnlineMatchStart::Rejoin(state); })) return GoHomeWithoutMatch();
    Arrive();
  };
  matches->CheckActiveGame(rejoined, [isAwaited] {
    if (isAwaited()) GoHomeWithoutMatch();
  });
}
