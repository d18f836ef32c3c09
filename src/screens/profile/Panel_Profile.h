#pragma once

#include "frame/Panel.h"
#include "screens/profile/ClanBox.h"
#include "screens/profile/UserDataInformationUI.h"
#include "screens/profile/UserDataProfileUI.h"

// The player's own profile: who he is, how far he has come, what he plays with.
class Panel_Profile : public Panel {
  Q_OBJECT
  QML_ELEMENT
  QML_UNCREATABLE("opened by the coordinator")

 public:
  VIEW_OBJECT(UserDataProfileUI, profileUI);
  VIEW_OBJECT(UserDataInformationUI, informationUI);
  VIEW_OBJECT(ClanBox, clan);
  VIEW(QString, versionNumber);
  VIEW(bool, progressionReady){false};  // a chest waits on the level path

  void Setup(bool openPhoneNumberLinkPopup);
  void Close() override;
  void OnEscapeButton() override { Close(); }

  Q_INVOKABLE void OpenProgression();
  Q_INVOKABLE void OpenGroupInspect() { clan.OpenGroupInspect(true, 0); }
  Q_INVOKABLE void ChangeBoard();
  Q_INVOKABLE void ChangeDice();
  Q_INVOKABLE void ChangePieces();

 private:
  QCoro::Task<> SetupGroup();
  QCoro::Task<> CheckProgression();
};
