#include "screens/party/Popup_KickPartyPlayer.h"

#include "services/audio/AudioManager.h"

void Popup_KickPartyPlayer::Setup(std::function<void()> action) {
  kickAction = std::move(action);
  Appear();
}

void Popup_KickPartyPlayer::YesButton() {
  AudioManager::Instance().Play("BUTTON");
  if (const auto kick = std::exchange(kickAction, {})) kick();  // once, however often it is touched
  Close();
}

void Popup_KickPartyPlayer::NoButton() {
  AudioManager::Instance().Play("BUTTON");
  Close();
}
