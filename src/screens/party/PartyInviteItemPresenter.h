#pragma once

#include <QColor>
#include <QCoro/QCoroTask>

#include "frame/look/PlayerView.h"
#include "realtime/party/PartyMessages.h"

enum class FriendStatus;

// A friend who can be invited into the party.
class PartyInviteItemPresenter : public PlayerView {
  Q_OBJECT
  QML_ELEMENT
  QML_UNCREATABLE("part of the invitation to a party")

 public:
  VIEW(QUrl, playerStatusIcon);
  VIEW(QString, playerStatusText);
  VIEW(QColor, statusColor);
  VIEW(bool, invited){false};

  PartyInviteItemPresenter(const UserSmallData& player, const MatchmakerData& request);
  void SetFriendStatus(FriendStatus status);
  Q_INVOKABLE void OnInviteButton();

 private:
  QCoro::Task<> Invite(QString partyId);

  const MatchmakerData matchmakerData;  // what is played
};
