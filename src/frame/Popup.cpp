#include "frame/Popup.h"

#include "frame/ClientCoordinator.h"
#include "services/audio/AudioManager.h"

bool Popup::IsOpen() const {
  return host ? host->IsOpen() : Coordinator().Holds(this);
}

void Popup::Close() {
  TakeAway();
}

void Popup::TakeAway() {
  if (host)
    host->TakeAway();
  else if (IsOpen())
    Coordinator().Back(this);
}

void Popup::OnEscapeButton() {
  if (IsEscapeButtonEnabled) TakeAway();
}

void Popup::Appear() {
  AudioManager::Instance().Play("POP");
  InitCanvas();
  PlayPopupAnimation();
}
