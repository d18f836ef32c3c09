#pragma once

#include "realtime/party/PartyInvite.h"
#include "screens/friends/AskingPlayer.h"

// A friend who invites the player into his party.
class InviteNotificationItemPresenter : public AskingPlayer {
  Q_OBJECT
  QML_ELEMENT
  QML_UNCREATABLE("part of a screen")

 public:
  using Answer = std::function<QCoro::Task<>(PartyInviteData invitation)>;

  VIEW(QString, msgText);
  VIEW(QUrl, arenaIcon);
  VIEW(QString, betAmount);

  PartyInviteData invitation;

  void Setup(const PartyInviteData& data, Answer onAcceptParty, Answer onRejectParty);
  Q_INVOKABLE void AcceptButton();
  Q_INVOKABLE void RejectButton();

 private:
  Answer onAccept, onReject;
};
