#include "match/Popup_LeaveMatch.h"

#include "frame/ClientCoordinator.h"
#include "frame/audio/AudioManager.h"

void Popup_LeaveMatch::Setup(GamePlatform gamePlatform, Arena_Type arena, std::function<void()> action) {
  ClientCoordinator::Instance().UpdateProfileData();
  AudioManager::Instance().Play("POP");
  leaveAction = std::move(action);
  platform = gamePlatform;
  arena_Type = arena;
  online = platform == GamePlatform::Online;
  PlayPopupAnimation();
}

void Popup_LeaveMatch::LeaveButton() {
  AudioManager::Instance().Play("BUTTON");
  if (leaving) return;  // the first tap is on its way
  leaving = true;
  Leave();
}

void Popup_LeaveMatch::ContinueButton() {
  AudioManager::Instance().Play("BUTTON");
  Close();
}

void Popup_LeaveMatch::Close() {
  CloseAloud();
}

void Popup_LeaveMatch::Leave() {
  const auto action = std::move(leaveAction);
  if (!IsCloseCalled) Close();
  if (action) action();
}
