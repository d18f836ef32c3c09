#include "frame/Popup.h"

#include "frame/ClientCoordinator.h"
#include "services/audio/AudioManager.h"

void Popup::Close() {
  Coordinator().Back(this);
}

void Popup::OnEscapeButton() {
  if (IsEscapeButtonEnabled) Coordinator().Back(this);
}

void Popup::Appear() {
  AudioManager::Instance().Play("POP");
  InitCanvas();
  PlayPopupAnimation();
}

void Popup::CloseAloud() {
  IsCloseCalled = true;
  AudioManager::Instance().Play("OUT");
  AudioManager::Instance().Play("BUTTON");
  Popup::Close();
}
