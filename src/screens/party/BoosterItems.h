#pragma once

#include "model/ArenaItemData.h"
#include "platform/Rows.h"
#include "screens/party/LobbyBooster.h"
#include "screens/party/PartyMemberState.h"

struct PurchasableBooster;

// What the coming match pays more for.
class BoosterItems : public QObject {
  Q_OBJECT
  QML_ELEMENT
  QML_UNCREATABLE("part of the party lobby")

 public:
  VIEW_ROWS(LobbyBooster, items);

  void SetupBooster(PartyMemberState role);
  void MembersChanged(int members);  // playing together is a booster of its own

 private:
  void Add(BoosterType type, bool isActive, int iconIndex);
  LobbyBooster* ItemOf(BoosterType type) const;
  void BoosterPurchased(const PurchasableBooster& booster);

  PartyMemberState partyMemberState = PartyMemberState::Locked;
  ArenaItemData arena;
  int knownMembers = 1;
};
