#include "screens/home/buttons/HomeButton.h"

#include "frame/ClientCoordinator.h"
#include "model/ClientState.h"
#include "services/audio/AudioManager.h"
#include "services/texts/UtilityService.h"

bool HomeButton::IsOnline() {
  return ClientState::Current() == LudoClientState::Online;
}

bool HomeButton::OpensByItself(const QString& popup) {
  QStringList& shown = Coordinator().ShownPopups;
  if (shown.contains(popup)) return false;
  shown += popup;
  return true;
}

void HomeButton::OpenUnasked(Unasked::Rank rank, const QString& popup, Unasked::Call open) {
  unasked ? unasked->Open(rank, popup, std::move(open)) : open();
}

void HomeButton::Click() {
  AudioManager::Instance().Play("BUTTON");
  if (IsOnline()) Coordinator().ShowNotice(Texts()->GetGeneralLocalizedString("coming_soon"));
}
