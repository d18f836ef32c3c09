#include "screens/party/BoosterItems.h"

#include "frame/ClientCoordinator.h"
#include "model/AccountManager.h"
#include "model/ClientState.h"
#include "model/EventBroker.h"
#include "model/GameConfigurationManager.h"
#include "screens/matchmaking/GroupBooster.h"
#include "screens/party/Panel_Party.h"
#include "services/analytics/BIManager.h"
#include "services/texts/UtilityService.h"

static void InviteIntoLobby() {
  if (auto* lobby = Coordinator().PanelAtDepth<Panel_Party>(1)) lobby->InviteFriends();
}

void BoosterItems::SetupBooster(PartyMemberState role) {
  partyMemberState = role;
  if (const auto* lobby = Coordinator().PanelAtDepth<Panel_Party>(1)) arena = lobby->arena;
  const auto& held = Account()->ActiveBoosters;
  const bool isTournament = Configuration()->TournamentRuns();
  if (ClientState::isVarezoduNabar) {
    const Booster* bought = held.Find(BoosterType::Purchasable);
    Add(BoosterType::Purchasable, bought, bought ? bought->index : 2);
  }
  if (isTournament && held.Contains(BoosterType::Algorithmic)) Add(BoosterType::Algorithmic, true, 2);
  if (role != PartyMemberState::Locked && (arena.xpCoefficient > 1 || isTournament)) {
    const bool isMember = role == PartyMemberState::Member;
    Add(BoosterType::GroupMatch, isMember, isMember ? 2 : 1);
  }
  Events()->BoosterPurchased.Add(this,
                                 [this](const PurchasableBooster& booster) { BoosterPurchased(booster); });
}

// It is seen once it is complete.
void BoosterItems::Add(BoosterType type, bool isActive, int iconIndex) {
  auto* item = new LobbyBooster;
  item->Setup(type, isActive, iconIndex, InviteIntoLobby);
  items.Append(item);
}

LobbyBooster* BoosterItems::ItemOf(BoosterType type) const {
  for (int i = 0; i < items.size(); ++i)
    if (items.at(i)->type == type) return items.at(i);
  return nullptr;
}

void BoosterItems::MembersChanged(int members) {
  const bool isTogether = members >= 2, hasGrown = members > std::exchange(knownMembers, members);
  GlobalLogger::Log(isTogether ? "Join Player" : "Leave All Player");
  GroupBooster::Update(members, arena);
  if (!isTogether || (hasGrown && partyMemberState == PartyMemberState::Leader))
    Coordinator().ShowNotice(Texts()->GetGeneralLocalizedString(
        isTogether ? "booster_activated_acceptance" : "booster_deactivated_friends_left"));
  if (LobbyBooster* item = ItemOf(BoosterType::GroupMatch)) {
    const bool isActive = Account()->ActiveBoosters.Contains(BoosterType::GroupMatch);
    item->Setup(BoosterType::GroupMatch, isActive, isActive ? 2 : 1, InviteIntoLobby);
  }
}

void BoosterItems::BoosterPurchased(const PurchasableBooster& booster) {
  Analytics()->GameAnalyticsDesign("Booster", "Purchasable", "Activate", QString::number(booster.index),
                                   QString::number(Account()->userModel->level));
  if (LobbyBooster* item = ItemOf(BoosterType::Purchasable))
    item->Setup(BoosterType::Purchasable, true, booster.index);
}
