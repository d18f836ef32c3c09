#pragma once

#include "frame/look/FriendStatusPresenter.h"
#include "frame/look/PlayerView.h"
#include "screens/profile/PlayerProfileInspectData.h"

// The head of a player's card: who he is, how far he has come, and whether he is a friend.
class UserDataProfileUI : public PlayerView {
  Q_OBJECT
  QML_ELEMENT
  QML_UNCREATABLE("part of a screen")

 public:
  VIEW(QUrl, bannerImage);
  VIEW(QString, profileIDText);
  VIEW(QString, registerDateText);  // year and month
  VIEW(double, slider){0};          // how much of the level is done
  VIEW(QString, progressSliderText);
  VIEW_OBJECT(FriendStatusPresenter, friendUIStatus);
  VIEW(bool, removeFriendButton){false};  // in the place of the friend's sign

  void Setup();  // the signed-in player, as he is now
  void SetupProfileInspect(const PlayerProfileInspectData& player);
  // On public cards nobody makes friends or ends a friendship.
  void SetupProfileInspectLeaderboard(const PlayerProfileInspectData& player) { Show(player); }

  Q_INVOKABLE void CopyProfileId();
  Q_INVOKABLE void OpenEditProfilePopup();
  Q_INVOKABLE void OpenLinkAccountPopup();
  Q_INVOKABLE void OpenRemoveFriendPopup();

 private:
  void Show(const PlayerProfileInspectData& player);
};
