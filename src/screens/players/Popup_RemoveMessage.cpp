#include "screens/players/Popup_RemoveMessage.h"

void Popup_RemoveMessage::Setup(Action remove) {
  callback = std::move(remove);
  Appear();
}

void Popup_RemoveMessage::DeleteButton() {
  if (!IsOpen()) return;
  if (callback) callback();
  Close();
}
