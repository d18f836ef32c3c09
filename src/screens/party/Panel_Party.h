#pragma once

#include "frame/ClientCoordinator.h"
#include "realtime/party/PartyMessages.h"

// How the player came into the lobby.
enum class PartyMemberState { Locked = 0, Leader = 1, Member = 2 };

// The lobby before a match: the seats of the board, and friends to fill them.
class Panel_Party : public Panel {
  Q_OBJECT
  QML_ELEMENT
  QML_UNCREATABLE("opened by the coordinator")

 public:
  void Setup(const MatchmakerData& /*data*/, PartyMemberState /*role*/) {}
  void Close() override { Coordinator().OpenHome(); }
};
