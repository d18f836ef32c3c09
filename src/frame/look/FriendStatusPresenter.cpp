#include "frame/look/FriendStatusPresenter.h"

#include "frame/ClientCoordinator.h"
#include "realtime/UserRecords.h"
#include "realtime/social/Friends.h"
#include "services/analytics/BIManager.h"
#include "services/audio/AudioManager.h"
#include "services/texts/UtilityService.h"

static constexpr int listedFriends = 500;  // of every state; whoever stands behind them counts as a stranger

void FriendStatusPresenter::Setup(const QString& id, Callback onGetFriendStatus) {
  velmoraNumericId = id;
  status = -1;
  Launch("whether a player is a friend", Show(std::move(onGetFriendStatus)));
}

QCoro::Task<> FriendStatusPresenter::Show(Callback onGetFriendStatus) {
  const QPointer self(this);
  const int number = ++asked;
  const FriendStatus found = co_await GetFriendStats(velmoraNumericId);
  if (!self || asked != number) co_return;
  status = int(found);
  if (onGetFriendStatus) onGetFriendStatus(found);
}

// Whoever has asked the player is none yet: the button that asks him accepts.
QCoro::Task<FriendStatusPresenter::FriendStatus> FriendStatusPresenter::GetFriendStats(QString id) {
  const auto friends = ServiceLocator::Find<Friends>();
  const Friends::List listed = co_await friends->GetFriendsList(std::nullopt, listedFriends);
  const QString username = "Tarnwick_" + id;
  for (const RealtimeFriend& entry : listed) {
    if (entry.User.Username != username) continue;
    if (entry.State == FriendState::Mutual) co_return FriendStatus::MutualFriend;
    if (entry.State == FriendState::InvitationSent) co_return FriendStatus::Pending;
  }
  co_return FriendStatus::NotFriend;
}

void FriendStatusPresenter::OnSendFriendRequestClick() {
  AudioManager::Instance().Play("BUTTON");
  Launch("a friend request", SendFriendRequest());
}

QCoro::Task<> FriendStatusPresenter::SendFriendRequest() {
  const QPointer self(this);
  const QString id = velmoraNumericId;
  const auto records = ServiceLocator::Find<UserRecords>();
  const auto friends = ServiceLocator::Find<Friends>();
  const QString userId = co_await records->GetOtherUsersByUsername("Tarnwick_" + id);
  if (userId.isEmpty()) co_return;
  const bool isSent = co_await friends->SendFriendRequest(userId);
  if (!isSent) co_return;
  Analytics()->GameAnalyticsDesign("Friend", "RequestSent");
  Coordinator().CreateToastMsg(Texts()->GetGeneralLocalizedString("friend_request_sen"));
  if (self && velmoraNumericId == id) Setup(id);
}
