#include "frame/ClickPopup.h"

#include "services/audio/AudioManager.h"

void ClickPopup::Close() {
  if (!IsOpen()) return;
  IsCloseCalled = true;
  AudioManager::Instance().Play("BUTTON");
  TakeAway();
}
