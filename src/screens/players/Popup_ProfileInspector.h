#pragma once

#include "frame/AloudPopup.h"
#include "frame/Load.h"
#include "screens/profile/ClanBox.h"
#include "screens/profile/UserDataInformationUI.h"
#include "screens/profile/UserDataProfileUI.h"

// A player's card: who he is, how he plays, and whose clan he is in. Those who lead his clan act on him here.
class Popup_ProfileInspector : public AloudPopup {
  Q_OBJECT
  QML_ELEMENT
  QML_UNCREATABLE("opened by the coordinator")

 public:
  VIEW_OBJECT(UserDataProfileUI, profileUI);
  VIEW_OBJECT(UserDataInformationUI, informationUI);
  VIEW_OBJECT(ClanBox, clan);
  VIEW(bool, ready){false};  // what can't be shown whole isn't shown
  VIEW(bool, reportSection){false};
  VIEW(bool, promoteActionButton){false};
  VIEW(bool, demoteActionButton){false};
  VIEW(bool, kickActionButton){false};
  VIEW(bool, isActing){false};  // the three rest until the server has answered

  // A public card offers nothing that can be done with the player.
  void Setup(const QString& velmoraNumericId, bool publicProfile, int groupPopupCounter);

  Q_INVOKABLE void ReportButton();
  Q_INVOKABLE void OpenGroupInspect() { clan.OpenGroupInspect(publicProfile, groupPopupCounter); }
  Q_INVOKABLE void OnPromoteAction();
  Q_INVOKABLE void OnDemoteAction();
  Q_INVOKABLE void AskToKick();
  void OnKickAction();

 private:
  QCoro::Task<> ShowOrClose(QCoro::Task<> card);
  QCoro::Task<> GetPlayerProfile();
  QCoro::Task<> GetSelfProfile();
  QCoro::Task<> SetupGroup(QString user);
  void OfferRoleActions(const std::optional<UserGroup>& membership);
  QCoro::Task<> Follow(QCoro::Task<bool> action, std::function<void()> refused);

  QString velmoraNumericId;
  bool publicProfile = false;
  int groupPopupCounter = 0;
  QString userID;  // on the realtime server
  Loads actions{isActing};
};
