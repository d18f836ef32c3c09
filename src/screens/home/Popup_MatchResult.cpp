/*
 * Fills the popup that ends an offline match with the outcome and the player's own name, avatar
 * and frame; closing it leads to the home screen.
 */
#include "screens/home/Popup_MatchResult.h"

#include "frame/ClientCoordinator.h"
#include "frame/assets/CosmeticLoader.h"
#include "frame/audio/AudioManager.h"
#include "model/AccountManager.h"
#include "platform/GameClock.h"

void Popup_MatchResult::Setup(bool playerWin) {
  PlayPopupAnimation();
  ending = playerWin ? YouWin : OpponentWins;
  ShowSelf();
  // The result stands for 2.5 seconds before the view is told to show a button that closes it.
  GameClock::Instance().Delay(this, 2.5, [this] { closeButtonShown = true; });
}

void Popup_MatchResult::ShowSelf() {
  const auto user = ServiceLocator::Find<AccountManager>()->userModel;
  const auto cosmetics = ServiceLocator::Find<CosmeticLoader>();
  selfName = user->profileName;
  // An avatar that isn't found leaves selfAvatar an empty URL; the frame below is handled alike.
  if (const auto avatar = cosmetics->GetAvatarData(user->currentAvatar)) selfAvatar = avatar->GetSprite();
  if (const auto frame = cosmetics->GetFrameData(user->currentFrame)) selfFrame = frame->GetSprite();
}

void Popup_MatchResult::Close() {
  AudioManager::Instance().Play("BUTTON");
  ClientCoordinator::Instance().OpenHome();
  Popup::Close();
}
