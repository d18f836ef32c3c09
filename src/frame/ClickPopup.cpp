#include "frame/ClickPopup.h"

#include "services/audio/AudioManager.h"

void ClickPopup::Close() {
  if (!IsOpen()) return;
  IsCloseCalled = true;
  if (isAloud) AudioManager::Instance().Play("OUT");
  AudioManager::Instance().Play("BUTTON");
  TakeAway();
}
