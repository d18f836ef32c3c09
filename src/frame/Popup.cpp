#include "frame/Popup.h"

#include "frame/ClientCoordinator.h"
#include "services/audio/AudioManager.h"

bool Popup::IsOpen() const {
  return host ? host->IsOpen() : Coordinator().Holds(this);
}

void Popup::Close() {
  if (host)
    host->Popup::Close();
  else if (IsOpen())
    Coordinator().Back(this);
}

void Popup::OnEscapeButton() {
  if (IsEscapeButtonEnabled) Popup::Close();
}

void Popup::Appear() {
  AudioManager::Instance().Play("POP");
  InitCanvas();
  PlayPopupAnimation();
}
