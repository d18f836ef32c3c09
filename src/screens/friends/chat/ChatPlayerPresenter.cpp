/*
 * Fills the head of a direct chat with the friend's identity and presence, and opens his profile
 * from there. A later change of presence renews the icon, text and colour and leaves the identity
 * alone.
 */
#include "screens/friends/chat/ChatPlayerPresenter.h"

#include "frame/ClientCoordinator.h"
#include "frame/look/PresenceLook.h"
#include "model/FriendStatus.h"
#include "screens/players/Popup_ProfileInspector.h"

void ChatPlayerPresenter::Setup(const UserSmallData& player, FriendStatus status) {
  ShowPlayer(player);
  UpdateFriendStatus(status);
}

// Lighter than on the ivory of lists: it stands on the night.
static QColor ColourOf(FriendStatus status) {
  // Grey for offline, amber for an online match; whatever other status there is shares the green.
  if (status == FriendStatus::Offline) return 0x808080;
  return status == FriendStatus::OnlineMatch ? 0xd49617 : 0x86ca3e;
}

void ChatPlayerPresenter::UpdateFriendStatus(FriendStatus status) {
  const PresenceLook look(status);
  statusIcon = look.icon;
  statusText = look.text;
  statusColor = ColourOf(status);
}

void ChatPlayerPresenter::OpenProfileInspect() {
  Coordinator().OpenPopup<Popup_ProfileInspector>(false)->Setup(velmoraNumericId, false, 0);
}
