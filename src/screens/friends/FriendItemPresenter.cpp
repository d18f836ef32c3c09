#include "screens/friends/FriendItemPresenter.h"

#include "frame/ClientCoordinator.h"
#include "frame/look/FriendStatusPresenter.h"
#include "frame/look/PresenceLook.h"
#include "model/RealtimeName.h"
#include "screens/notifications/CardToast.h"
#include "screens/players/Popup_ProfileInspector.h"
#include "services/analytics/BIManager.h"
#include "services/texts/UtilityService.h"

void FriendItemPresenter::SetupFriend(const UserSmallData& player, FriendStatus status, Open openChat) {
  ShowPlayer(player);
  SetFriendStatus(status);
  onDirectChatAction = std::move(openChat);
}

void FriendItemPresenter::SetupRequest(const UserSmallData& player, const QString& userId, Answer accept,
                                       Answer reject) {
  ShowPlayer(player);
  requestID = userId;
  messageText =
      "<color=blue> " + nameText + " </color>" + Texts()->GetGeneralLocalizedString("invited_to_friendship");
  onAccept = std::move(accept);
  onReject = std::move(reject);
}

void FriendItemPresenter::SetupSuggestionFriend(const UserSmallData& player,
                                                std::function<void()> requested) {
  ShowPlayer(player);
  card = player;
  onRequested = std::move(requested);
}

void FriendItemPresenter::SetFriendStatus(FriendStatus status) {
  playerStatusIcon = PresenceLook(status).icon;
}

void FriendItemPresenter::OpenProfileInspect() {
  Coordinator().OpenPopup<Popup_ProfileInspector>(false)->Setup(velmoraNumericId, false, 0);
}

void FriendItemPresenter::ChatButton() {
  onDirectChatAction(RealtimeNameOf(velmoraNumericId));
}

void FriendItemPresenter::Give(const Answer& answer, const char* event) {
  if (busy) return;
  AnswerOnce([answer, id = velmoraNumericId] { return answer(id); });
  Analytics()->GameAnalyticsDesign("Friend", event);
}

void FriendItemPresenter::AddFriendButton() {
  AnswerOnce([self = QPointer(this), player = card]() -> QCoro::Task<> {
    const bool isSent = co_await FriendStatusPresenter::AskForFriendship(player.velmoraNumericId);
    if (!isSent) co_return;
    ShowCardToast(player, Texts()->GetGeneralLocalizedString("friend_request_sent"));
    if (self) self->onRequested();
  });
}
