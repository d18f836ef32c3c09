/*
 * Finds out for each sign whether its player is a friend, and sends friend requests. Setup only
 * notes the sign; one queued call then fetches the friends list once and ShowAll hands every
 * waiting sign its answer. After a request has gone out, the sign goes through Setup again to show
 * the new state.
 */
#include "frame/look/FriendStatusPresenter.h"

#include "frame/ClientCoordinator.h"
#include "model/RealtimeName.h"
#include "realtime/UserRecords.h"
#include "realtime/social/DirectChats.h"
#include "services/analytics/BIManager.h"
#include "services/audio/AudioManager.h"
#include "services/texts/UtilityService.h"

static constexpr int listedFriends = 500;  // of every state; whoever stands behind them counts as a stranger

// Whoever has asked the player is none yet: the button that asks him accepts.
static FriendStatusPresenter::FriendStatus GetFriendStats(const Friends::List& listed, const QString& id) {
  using Status = FriendStatusPresenter::FriendStatus;
  const QString username = RealtimeNameOf(id);
  for (const RealtimeFriend& entry : listed) {
    if (entry.User.Username != username) continue;
    if (entry.State == FriendState::Mutual) return Status::MutualFriend;
    if (entry.State == FriendState::InvitationSent) return Status::Pending;
  }
  return Status::NotFriend;
}

void FriendStatusPresenter::Setup(const QString& id, Callback callback) {
  static Signs waiting;
  velmoraNumericId = id;
  onGetFriendStatus = std::move(callback);
  // Hides the former player's state until the answer for this one is there.
  status = -1;
  if (waiting.contains(this)) return;
  waiting += this;
  // Only the first sign of a round queues the call; later ones just join the list.
  if (waiting.size() > 1) return;
  // Runs once control is back in the event loop, so four signs set up in a row share one request.
  // The exchange empties the list, and the next Setup begins a new round.
  const auto ask = [] { Launch("who is a friend", ShowAll(std::exchange(waiting, {}))); };
  QMetaObject::invokeMethod(&Coordinator(), ask, Qt::QueuedConnection);
}

QCoro::Task<> FriendStatusPresenter::ShowAll(Signs signs) {
  const auto friends = ServiceLocator::Find<Friends>();
  const Friends::List listed = co_await friends->GetFriendsList(std::nullopt, listedFriends);
  for (const auto& sign : signs) {
    // A sign may be destroyed while the list is being fetched; its QPointer is then null.
    if (!sign) continue;
    // Takes the number the sign holds now, which another Setup may have changed during the wait.
    const FriendStatus found = GetFriendStats(listed, sign->velmoraNumericId);
    sign->status = int(found);
    if (sign->onGetFriendStatus) sign->onGetFriendStatus(found);
  }
}

// Asking for a friendship

QCoro::Task<bool> FriendStatusPresenter::AskForFriendship(QString velmoraNumericId) {
  const auto users = ServiceLocator::Find<UserRecords>();
  const auto chats = ServiceLocator::Find<DirectChats>();
  const QString userId = co_await users->GetOtherUsersByUsername(RealtimeNameOf(velmoraNumericId));
  if (userId.isEmpty()) co_return false;
  const bool isSent = co_await chats->Befriend(userId);
  if (isSent) Analytics()->GameAnalyticsDesign("Friend", "RequestSent");
  co_return isSent;
}

void FriendStatusPresenter::OnSendFriendRequestClick() {
  AudioManager::Instance().Play("BUTTON");
  Launch("a friend request", SendFriendRequest());
}

QCoro::Task<> FriendStatusPresenter::SendFriendRequest() {
  const QPointer self(this);
  const QString id = velmoraNumericId;
  const bool isSent = co_await AskForFriendship(id);
  if (!isSent) co_return;
  Coordinator().CreateToastMsg(Texts()->GetGeneralLocalizedString("friend_request_sen"));
  // By now the sign may be gone or show somebody else, whose state must not be replaced.
  if (self && velmoraNumericId == id) Setup(id);
}
