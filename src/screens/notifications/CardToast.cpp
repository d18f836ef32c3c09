#include "screens/notifications/CardToast.h"

#include "frame/ClientCoordinator.h"
#include "realtime/social/DirectChats.h"
#include "services/assets/CosmeticLoader.h"
#include "services/texts/UtilityService.h"

void LoadCard(const UserSmallData& player, const ShowCard& show) {
  const auto pictures = Cosmetics();
  pictures->GetAvatarData(player.currentAvatar, [=](const auto& avatar) {
    pictures->GetFrameData(player.currentFrame, [show, avatar = avatar.GetSprite()](const auto& frame) {
      show(avatar, frame.GetSprite());
    });
  });
}

void ShowCardToast(const UserSmallData& player, const QString& text) {
  LoadCard(player, [text](const QUrl& avatar, const QUrl& frame) {
    Coordinator().CreateToastMsg(text, avatar, frame);
  });
}

void ShowCardToast(const UserSmallData& player, const char* textKey) {
  const auto texts = Texts();
  ShowCardToast(player, texts->GetCensorizedString(player.profileName) + ' ' +
                            texts->GetGeneralLocalizedString(textKey));
}

static bool IsUnread(const UserSmallData& sender) {  // the chat wasn't opened since he was announced
  return ServiceLocator::Find<DirectChats>()->mutedNotificationNakamaUsernameList.contains(
      sender.RealtimeName());
}

// In Persian the verb stands at the end. Until the popups are closed it waits, since it would lie over their
// titles.
void ShowUnreadToast(const UserSmallData& sender) {
  if (Coordinator().PopupIsUp<Popup>()) {
    Clock().Delay(&Coordinator(), 0.5, [sender] {
      if (IsUnread(sender)) ShowUnreadToast(sender);
    });
    return;
  }
  const auto texts = Texts();
  const QString text = texts->GetGeneralLocalizedString("one_message_from") + ' ' +
                       texts->GetCensorizedString(sender.profileName);
  const bool isPersian = Localization::Instance().language == "fa";
  ShowCardToast(sender, isPersian ? text + ' ' + texts->GetGeneralLocalizedString("you_have") : text);
}
