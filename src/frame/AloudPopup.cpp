#include "frame/AloudPopup.h"

#include "services/audio/AudioManager.h"

void AloudPopup::Close() {
  if (!IsOpen()) return;
  IsCloseCalled = true;
  AudioManager::Instance().Play("OUT");
  AudioManager::Instance().Play("BUTTON");
  TakeAway();
}
