#include "screens/home/buttons/HomeButton.h"

#include "frame/ClientCoordinator.h"
#include "model/ClientState.h"

bool HomeButton::IsOnline() {
  return ClientState::Current() == LudoClientState::Online;
}

bool HomeButton::WasShown(const QString& popup) {
  return Coordinator().ShownPopups.contains(popup);
}

void HomeButton::NoteShown(const QString& popup) {
  if (!WasShown(popup)) Coordinator().ShownPopups += popup;
}

void HomeButton::OpenUnasked(Unasked::Rank rank, const QString& popup, Unasked::Call open) {
  unasked ? unasked->Open(rank, popup, std::move(open)) : open();
}
