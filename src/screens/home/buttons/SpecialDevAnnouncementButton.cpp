#include "screens/home/buttons/SpecialDevAnnouncementButton.h"

#include "frame/ClientCoordinator.h"
#include "frame/campaigns/Popup_DeveloperAnnouncement.h"
#include "services/audio/AudioManager.h"
#include "services/files/AnnouncementIcon.h"
#include "services/texts/LudoExtension.h"

void SpecialDevAnnouncementButton::Setup(const DeveloperAnnouncement& data, std::function<void()> expired) {
  announcement = data;
  AnnouncementIcon::LoadIconSprite(data, this, [this, expired](const QUrl& icon) {
    if (icon.isEmpty() && !announcement.IconURL.isEmpty()) return;
    specialAnnouncementIcon = icon.isEmpty() ? QUrl("qrc:/assets/pictures/look/megaphone.svg") : icon;
    StartTimerOrCaption(expired);
    shown = true;
  });
}

void SpecialDevAnnouncementButton::StartTimerOrCaption(const std::function<void()>& expired) {
  isClock = announcement.ShowExpirationTimer;
  if (isClock)
    countdown.Until(announcement.End(), expired);
  else
    timerText = LudoExtension::ToFixFarsi(announcement.ButtonCaption);
}

void SpecialDevAnnouncementButton::Click() {
  AudioManager::Instance().Play("BUTTON");
  Coordinator().OpenPopup<Popup_DeveloperAnnouncement>(true)->SetupSpecial(announcement.ID);
}
