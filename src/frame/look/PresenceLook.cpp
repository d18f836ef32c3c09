/*
 * Maps a friend's status to an icon, a text and a colour, then fetches icon and text from their
 * services. Menu, matchmaking and offline play share one icon and colour and differ only in their
 * text.
 */
#include "frame/look/PresenceLook.h"

#include "model/FriendStatus.h"
#include "services/assets/AssetLoader.h"
#include "services/texts/UtilityService.h"

namespace {

struct Presence {
  FriendStatus icon = FriendStatus::Offline;
  const char *table = "Commen", *text = "offline";
  QRgb colour = 0x808080;
};

Presence Of(FriendStatus status) {
  constexpr QRgb available = 0x02b702, playing = 0xe5ae00;
  switch (status) {
    case FriendStatus::Menu:
      return {FriendStatus::Menu, "General", "on_main_page", available};
    case FriendStatus::Matchmaking:
      return {FriendStatus::Menu, "General", "waiting_for_opponent", available};
    case FriendStatus::OfflineMatch:
      return {FriendStatus::Menu, "General", "playing_offline", available};
    case FriendStatus::OnlineMatch:
      return {FriendStatus::OnlineMatch, "General", "playing_online", playing};
    case FriendStatus::Offline:
      break;
  }
  // Offline, or a value without a case, gets the defaults of Presence: the grey look.
  return {};
}

}  // namespace

PresenceLook::PresenceLook(FriendStatus status) {
  const Presence presence = Of(status);
  icon = ServiceLocator::Find<AssetLoader>()->GetFriendStatusSprite_UiIcon(presence.icon);
  text = Texts()->GetLocalizedString(presence.table, presence.text);
  // QColor ignores the alpha bits of a QRgb and makes it opaque, so 0x02b702 needs none.
  colour = QColor(presence.colour);
}
