#pragma once

#include <QCoro/QCoroTask>
#include <QVariantList>

#include "frame/AloudPopup.h"
#include "frame/Load.h"
#include "platform/Rows.h"
#include "screens/party/PartyInviteItemPresenter.h"

class Panel_Party;

// Friends and clan to invite into the party, and what playing together brings.
class Popup_PartyInvitation : public AloudPopup {
  Q_OBJECT
  QML_ELEMENT
  QML_UNCREATABLE("opened by the coordinator")

 public:
  enum GroupState { InClan, LevelTooLow, Clanless };
  Q_ENUM(GroupState)
  static constexpr int clanLevel = 3;
  static constexpr double invitedMarkTime = 30;  // after the popup was closed

  VIEW(bool, loading){false};
  VIEW(GroupState, groupState){Clanless};
  VIEW(QUrl, groupAvatarImage);
  VIEW(QString, groupNameText);
  VIEW(bool, sendInviteToGroupHaveBeenSent){false};
  VIEW(QUrl, boosterIcon);
  VIEW(QVariantList, boosts);  // { icon, text }; none: playing together brings nothing more
  VIEW_ROWS(PartyInviteItemPresenter, friends);

  void Setup(Panel_Party* lobby);
  void Close() override;
  Q_INVOKABLE void SendInviteToGroupButton();
  Q_INVOKABLE void GroupItemButton();  // leads to the clans whoever has none

 private:
  void SetupGroupSection();
  void SetupGroupBoosterUi();
  QCoro::Task<> InitItems();
  void FriendDictionaryRecivedChange(const QStringList& usernames);
  void ReindedxFriendItems();
  PartyInviteItemPresenter* ItemOf(const QString& username) const;

  QPointer<Panel_Party> lobby;
  Loads loads{loading};
};
