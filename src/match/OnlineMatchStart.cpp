#include "match/OnlineMatchStart.h"

#include "engine/GlobalVariables.h"
#include "frame/ClientCoordinator.h"
#include "frame/analytics/BIManager.h"
#include "frame/utility/MatchCounters.h"
#include "match/Panel_OnlineLudoGame.h"
#include "model/AccountManager.h"
#include "platform/LocalFiles.h"
#include "realtime/NakamaManager.h"

namespace {

QString DetailOf(const Booster& booster) {
  if (booster.type == BoosterType::GroupMatch) return QStringLiteral("Size_%1").arg(booster.index);
  return booster.type == BoosterType::Purchasable ? QStringLiteral("Hours_%1").arg(booster.duration / 3600)
                                                  : "";
}

// The result of the match shows which boosters were active at its start.
void KeepBoosters(const AccountManager& account) {
  for (const auto& [type, booster] : account.ActiveBoosters)
    ServiceLocator::Find<BIManager>()->GameAnalyticsDesign(
        "Booster", EnumName(type), "Use", DetailOf(booster), QString::number(account.userModel->level));
  LocalFiles::WriteData(ToJsonText(account.ActiveBoosters), "booster");
}

void CountMatch(int players) {
  GlobalVariables::playerNumber = players;
  const auto counters = ServiceLocator::Find<MatchCounters>();
  if (players == 2)
    counters->Online_2_Load();
  else
    counters->Online_4_Load();
}

}  // namespace

void OnlineMatchStart::Open(const GameState& state) {
  KeepBoosters(*ServiceLocator::Find<AccountManager>());
  CountMatch(state.PlayerByGameID.Size());
  PlayerCards cards;
  PlayerGameID own = PlayerGameID::Player_Zero;
  for (const auto& [seat, player] : state.PlayerByGameID) {
    cards[PlayerGameID(seat)] = player.SmallData;
    if (player.UserID == ServiceLocator::Find<NakamaManager>()->GetNakamaUserId()) own = PlayerGameID(seat);
  }
  ClientCoordinator::Instance().OpenPanel<Panel_OnlineLudoGame>(false)->Setup(own, cards, state, false);
}
