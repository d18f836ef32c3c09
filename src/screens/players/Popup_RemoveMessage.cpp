#include "screens/players/Popup_RemoveMessage.h"

#include "services/audio/AudioManager.h"

void Popup_RemoveMessage::Setup(Action remove) {
  callback = std::move(remove);
  Appear();
}

void Popup_RemoveMessage::Close() {
  if (!IsOpen()) return;
  IsCloseCalled = true;
  AudioManager::Instance().Play("BUTTON");
  Popup::Close();
}

void Popup_RemoveMessage::DeleteButton() {
  if (!IsOpen()) return;
  if (callback) callback();
  Close();
}
