#include "screens/friends/chat/ChatPlayerPresenter.h"

#include "frame/ClientCoordinator.h"
#include "frame/look/PresenceLook.h"
#include "screens/players/Popup_ProfileInspector.h"

void ChatPlayerPresenter::Setup(const UserSmallData& player, FriendStatus status) {
  ShowPlayer(player);
  UpdateFriendStatus(status);
}

void ChatPlayerPresenter::UpdateFriendStatus(FriendStatus status) {
  const PresenceLook look(status);
  statusIcon = look.icon;
  statusText = look.text;
  statusColor = look.colour;
}

void ChatPlayerPresenter::OpenProfileInspect() {
  Coordinator().OpenPopup<Popup_ProfileInspector>(false)->Setup(velmoraNumericId, false, 0);
}
