/*
 * Opens the table of an online match, either fresh or at the point where a running one stands.
 * Both ways find the player's own seat in the state, gather the cards of all seats and hand them
 * to the panel. A fresh start also stores the active boosters and clears the mutes of the match
 * before. A rejoin leaves both alone, and then puts the turn, pieces and dice in place before the
 * commands take over.
 */
#include "match/start/OnlineMatchStart.h"

#include "engine/GlobalVariables.h"
#include "engine/OnlineCommandInvoker.h"
#include "frame/ClientCoordinator.h"
#include "match/Panel_OnlineLudoGame.h"
#include "match/voice/PhotonVoicePlayerStates.h"
#include "model/AccountManager.h"
#include "model/GameConfigurationManager.h"
#include "platform/LocalFiles.h"
#include "realtime/MatchChannel.h"
#include "services/analytics/BIManager.h"
#include "services/texts/MatchCounters.h"

namespace {

// Gives analytics the detail that matters for the type: a GroupMatch booster with index 3 becomes
// "Size_3", a Purchasable one of 7200 seconds "Hours_2", and other types get an empty text.
QString DetailOf(const Booster& booster) {
  if (booster.type == BoosterType::GroupMatch) return QStringLiteral("Size_%1").arg(booster.index);
  return booster.type == BoosterType::Purchasable ? QStringLiteral("Hours_%1").arg(booster.duration / 3600)
                                                  : "";
}

// The result of the match shows which boosters were active at its start.
void KeepBoosters(const AccountManager& account) {
  for (const auto& [type, booster] : account.ActiveBoosters)
    Analytics()->GameAnalyticsDesign("Booster", EnumName(type), "Use", DetailOf(booster),
                                     QString::number(account.userModel->level));
  // Written even when no booster is active, so that the result of this match doesn't pick up those
  // of an earlier one.
  LocalFiles::WriteData(ToJsonText(account.ActiveBoosters), "booster");
}

void CountMatch(int players) {
  GlobalVariables::playerNumber = players;
  GlobalVariables::SetLastMatchPlayerNumber(players);  // for its result
  const auto counters = ServiceLocator::Find<MatchCounters>();
  // There are two counters: a match of three counts with those of four.
  if (players == 2)
    counters->Online_2_Load();
  else
    counters->Online_4_Load();
}

Panel_OnlineLudoGame* OpenTable(const GameState& state, bool isRejoin) {
  const MatchPlayer* own = state.PlayerOf(ServiceLocator::Find<NakamaConnection>()->GetNakamaUserId());
  // Checked before anything is counted or opened, so a state without this player leaves no
  // half-built table behind.
  if (!own) throw std::runtime_error("the player has no seat in this match");
  CountMatch(state.PlayerByGameID.Size());
  PlayerCards cards;
  const auto match = ServiceLocator::Find<MatchChannel>();
  for (const auto& [seat, player] : state.PlayerByGameID) cards[PlayerGameID(seat)] = match->CardOf(player);
  auto* panel = Coordinator().OpenPanel<Panel_OnlineLudoGame>(false);
  panel->Setup(PlayerGameID(own->GameID), cards, state, isRejoin);
  return panel;
}

PlayerPiecesDatas PlacesOf(const MatchPlayer& player) {
  PlayerPiecesDatas places{PlayerGameID(player.GameID), {}};
  // The board counts positions one higher than the match state: a piece at 5 there stands at 6
  // here.
  for (const MatchPiece& piece : player.Pieces) places.piecePosData += {piece.PieceID, piece.Position + 1};
  return places;
}

// The turn's dice are put down after it was begun, for that clears them away.
void Restore(Panel_OnlineLudoGame& table, const GameState& state, ILudoGameViewPort::Action onTurnShown) {
  const PlayerGameID current{state.CurrentPlayerData.PlayerGameId};
  // The turn comes first because beginning it clears the dice, which are added back at the end.
  table.SelectPlayerTurn(current, std::move(onTurnShown));
  for (const auto& [seat, player] : state.PlayerByGameID)
    if (player.PlayerState != MatchPlayerState::PlayerStateSurrendered)
      table.MovePiecesInstant(PlacesOf(player), [] {});
  for (const DiceResult& rolled : state.CurrentPlayerData.RolledDices)
    table.AddDiceValueToDiceCache(current, rolled.DiceValue);
}

}  // namespace

void OnlineMatchStart::Open(const GameState& state) {
  KeepBoosters(*Account());
  // Belongs to the fresh start alone; after a rejoin the same players sit at the table, so their
  // mutes must stay.
  PhotonVoicePlayerStates::Delete();  // others play now
  OpenTable(state, false);
}

void OnlineMatchStart::Rejoin(const GameState& state) {
  GlobalLogger::Log("Rejoin Data Recived Going For Panel Setup");
  Analytics()->GameAnalyticsDesign("MatchConnectionAction", "Rejoin");
  auto* table = OpenTable(state, true);
  // Setup can fail and leave the panel hidden. Going on would close the popup that explains it.
  if (!table->shown) return;  // it has told why, and gone home
  Coordinator().CloseAllPopup();
  // A table that begins with its banner starts the commands by itself.
  const bool showsBanner = Configuration()->DisplayMatchStartAnimAtRejoin;
  // The table may be closed before the turn has been shown; the QPointer is null if it was
  // destroyed by then, and no commands are started for it.
  Restore(*table, state, [showsBanner, table = QPointer(table)] {
    GlobalLogger::Log("REJOIN DONE CALLED");
    if (table && !showsBanner) ServiceLocator::Find<OnlineCommandInvoker>()->StartOnlineMatch(table);
  });
}
