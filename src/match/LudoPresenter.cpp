#include "match/LudoPresenter.h"

#include "engine/GlobalVariables.h"
#include "frame/ClientCoordinator.h"
#include "match/result/Popup_MatchResult.h"
#include "model/GameConfigurationManager.h"
#include "platform/EnumName.h"
#include "platform/GameClock.h"
#include "platform/GlobalLogger.h"
#include "services/texts/MatchCounters.h"
#include "services/texts/UtilityService.h"

namespace {

constexpr double openingPause = 1;
constexpr double panelStays = 3;  // after the end of a match
constexpr double resultOpens = 0.5;
constexpr double botsPace = 1.6;  // people are given their time

bool IsDie(int value) {
  return value >= 1 && value <= 6;
}

bool IsPiece(int id) {
  return id >= 0 && id <= 3;
}

int Rotated(int number, int amount) {
  return ((number + amount) % 4 + 4) % 4;
}

// A value that a message carried doesn't fit: the match goes on without showing it.
void Skip(const char* operation, const LudoPresenter::Action& doneAction) {
  GlobalLogger::LogError(
      [operation] { return QStringLiteral("%1: a value is out of range").arg(operation); });
  if (doneAction) doneAction();
}

}  // namespace

void LudoPresenter::Setup(PlayerGameID self, GamePlatform gamePlatform) {
  selfID = self;
  platform = gamePlatform;
  table->wait.Setup(self, platform);
}

const SeatOrder& LudoPresenter::GenerateOrder(int rotateAmount) {
  boardRotateAmount = rotateAmount;
  order.Clear();
  const int players = GlobalVariables::playerNumber;
  if (players != 2 && players != 4) {
    GlobalLogger::LogError([players] { return QStringLiteral("No match of %1 players").arg(players); });
    return order;
  }
  for (int seat = 0; seat < 4; seat += 4 / players)
    order[PlayerGameID(seat)] = BoardPlayerPlaceId(Rotated(seat, -boardRotateAmount));
  return order;
}

void LudoPresenter::SetupPresenters(const PlayerCards& players,
                                    std::function<void(PlayerGameID, bool)> setMute, bool voiceChat) {
  table->board.Setup(selfID, order, players);
  table->dice.Setup(order, players);
  table->avatars.Setup(selfID, order, players, platform, std::move(setMute), voiceChat);
  seated = true;
}

BoardPlayerPlaceId LudoPresenter::GetPlayerPlaceId(PlayerGameID seat) const {
  return BoardPlayerPlaceId(Rotated(int(seat), -boardRotateAmount));
}

PlayerGameID LudoPresenter::GetPlayerIDBasedOnPlaceId(BoardPlayerPlaceId place) const {
  return PlayerGameID(Rotated(int(place), boardRotateAmount));
}

bool LudoPresenter::CurrentPlayerTimerRunning(PlayerGameID seat) const {
  return table->avatars.CurrentPlayerTimerRunning(GetPlayerPlaceId(seat));
}

void LudoPresenter::Model_StartGame(Action doneAction) {
  Clock().Delay(this, openingPause, std::move(doneAction));
}

void LudoPresenter::Model_SelectPlayerTurn(PlayerGameID seat, Action doneAction) {
  if (!IsInMatch(seat, "SelectPlayerTurn")) return doneAction();
  if (platform == GamePlatform::OfflineBot) Clock().SetScale(seat == selfID ? 1 : botsPace);
  const BoardPlayerPlaceId place = GetPlayerPlaceId(seat);
  table->wait.End();
  table->avatars.OnChangeTurn(place);
  table->board.OnChangeTurn(place);
  table->dice.OnChangeTurn(place, std::move(doneAction));
}

void LudoPresenter::Model_WaitForRollDice(PlayerGameID seat, bool threeSix, Action commandFinish,
                                          RollAction doneAction) {
  GlobalLogger::Log(
      [threeSix] { return QStringLiteral("threeSixHappend: %1").arg(threeSix ? "True" : "False"); });
  if (!IsInMatch(seat, "WaitForRollDice")) return commandFinish();
  table->wait.ForRoll({seat, GetPlayerPlaceId(seat)}, commandFinish, std::move(doneAction));
}

void LudoPresenter::Model_RollDiceResult(PlayerGameID seat, const QList<int>& values, Action doneAction) {
  GlobalLogger::Log([seat] { return "Model_RollDiceResult " + EnumName(seat); });
  if (!IsInMatch(seat, "RollDiceResult")) return doneAction();
  table->wait.End();
  if (values.isEmpty() || !std::all_of(values.begin(), values.end(), IsDie))
    return Skip("RollDiceResult", doneAction);
  const BoardPlayerPlaceId place = GetPlayerPlaceId(seat);
  table->avatars.OnRoll_Result(place);
  table->input.TurnOffInput(place, false);
  table->dice.OnRoll_Result(place, values, std::move(doneAction));
  table->board.OnRoll_Result();
}

void LudoPresenter::Model_WaitForPlayerMove(PlayerGameID seat, const MoveOptions& options, bool /*threeSix*/,
                                            Action commandFinish, MoveAction doneAction) {
  GlobalLogger::Log("Model_WaitForPlayerMove");
  if (!IsInMatch(seat, "WaitForPlayerMove")) return commandFinish();
  table->wait.ForMove({seat, GetPlayerPlaceId(seat)}, options, commandFinish, std::move(doneAction));
}

void LudoPresenter::Model_PlayerMoveResult(PlayerGameID seat, int pieceID, int moveAmount, int passed,
                                           int squareAction, Action doneAction) {
  if (!IsInMatch(seat, "PlayerMoveResult")) return doneAction();
  table->wait.End();
  if (!IsPiece(pieceID) || passed < 0 || passed > 57) return Skip("PlayerMoveResult", doneAction);
  const BoardPlayerPlaceId place = GetPlayerPlaceId(seat);
  table->input.TurnOffInput(place, false);
  table->input.TurnOnPlayerMovePiece(place, false);
  table->avatars.OnMove_ResultSelf(place);
  const auto landed = [&dice = table->dice, place, moveAmount, doneAction = std::move(doneAction)] {
    dice.OnMove_Result(place, moveAmount);
    doneAction();
  };
  table->board.OnMove_ResultSelf(seat, place, pieceID, moveAmount, passed, squareAction, landed);
}

void LudoPresenter::Model_PieceCaptured(PlayerGameID hitSeat, int hitPiece, PlayerGameID hitterSeat,
                                        int hitterPiece, Action doneAction) {
  if (!IsInMatch(hitSeat, "PieceCaptured") || !IsInMatch(hitterSeat, "PieceCaptured")) return doneAction();
  if (!IsPiece(hitPiece) || !IsPiece(hitterPiece)) return Skip("PieceCaptured", doneAction);
  table->board.OnPieceCapture(GetPlayerPlaceId(hitSeat), hitPiece, GetPlayerPlaceId(hitterSeat), hitterPiece,
                              std::move(doneAction));
}

void LudoPresenter::Model_MovePiecesInstant(const PlayerPiecesDatas& pieces, Action doneAction) {
  if (!IsInMatch(pieces.playerID, "MovePiecesInstant")) return doneAction();
  table->board.MovePiecesInstantly(GetPlayerPlaceId(pieces.playerID), pieces, std::move(doneAction));
}

void LudoPresenter::Model_AddDiceValueToDiceCache(PlayerGameID seat, int value) {
  if (!IsInMatch(seat, "AddDiceValueToDiceCache")) return;
  if (!IsDie(value)) return Skip("AddDiceValueToDiceCache", {});
  table->dice.AddDiceValue(GetPlayerPlaceId(seat), value);
}

void LudoPresenter::Model_RemoveLastDiceValueFromDiceCache(PlayerGameID seat) {
  if (IsInMatch(seat, "RemoveLastDiceValueFromDiceCache")) table->dice.RemoveLastDice(GetPlayerPlaceId(seat));
}

void LudoPresenter::KillPlayer(PlayerGameID seat) {
  if (IsInMatch(seat, "KillPlayer")) table->board.KillPlayer(GetPlayerPlaceId(seat));
}

bool LudoPresenter::IsInMatch(PlayerGameID seat, const char* operation) const {
  if (order.Contains(seat)) return true;
  GlobalLogger::LogError(
      [=] { return QStringLiteral("%1: no player at seat %2").arg(operation).arg(int(seat)); });
  return false;
}

void LudoPresenter::OnPlayerStateUpdate(PlayerState state) {
  if (table) table->wait.OnPlayerStateUpdate(state);
}

void LudoPresenter::Model_FinishGame(PlayerGameID winner, const QList<MatchPlayer>& opponents,
                                     bool matchCanceled, Action destroyPanel) {
  if (!table) return;
  isOver = true;
  Clock().SetScale(1);
  table->wait.End();
  table->dice.reRoll.Shrink();
  GlobalLogger::Log([winner] { return "Game Finished and the Winner : " + EnumName(winner) + " !"; });
  table->input.TurnOffInput(GetPlayerPlaceId(winner), false);
  table->board.TurnOffAllSafeSquares();
  table->board.TurnOffAllCastleSquares();
  Clock().Delay(this, panelStays, std::move(destroyPanel));
  if (IsOffline())
    Coordinator().OpenPopup<Popup_MatchResult>(false)->Setup(winner == selfID);
  else
    OpenOnlineResult(winner, opponents, matchCanceled);

  if (matchCanceled)
    table->board.OnCancelGame();
  else if (winner == selfID || platform == GamePlatform::OfflineLocal)
    table->board.OnFinishGameSelf();
  else
    table->board.OnFinishGameOthers();
}

void LudoPresenter::OpenOnlineResult(PlayerGameID winner, const QList<MatchPlayer>& opponents,
                                     bool matchCanceled) {
  Coordinator().CloseAllPopup();
  const ArenaItemData arena =
      Configuration()->ArenaAt(GlobalVariables::playerNumber, GlobalVariables::CurrentArenaIndex());
  const bool levelUp = !matchCanceled && UtilityService::WouldLevelUpIfWin(arena.xp);
  ServiceLocator::Find<MatchCounters>()->OnboardingActionHappened(OnboardingState::Panel_MatchResultShown);
  const OnlineMatchResult result{opponents, winner, selfID, levelUp, matchCanceled};
  Clock().Delay(this, resultOpens,
                [result] { Coordinator().OpenPopup<Popup_MatchResult>(false)->Setup(result); });
  GlobalLogger::Log("WE HAVE STARTED ATCH REULT PANEL");
}

void LudoPresenter::OnRerollOption(PlayerGameID seat, std::function<void(bool)> doneAction,
                                   const BundleCost& reRollCost) {
  GlobalLogger::Log("Model_WaitForDiceReroll 1");
  if (IsOffline())
    return GlobalLogger::LogWarning(
        "This Model_WaitForDiceReroll not should be sent in Offline GamePlatform");
  if (isOver || !IsInMatch(seat, "OnRerollOption")) return;
  GlobalLogger::Log("Model_WaitForDiceReroll 2");
  if (seat != selfID)
    return GlobalLogger::Log("Model_WaitForDiceReroll Others");  // asked on their own device

  GlobalLogger::Log("Model_WaitForDiceReroll Self");
  table->input.TurnOffReroll();
  table->input.TurnOnReroll();
  const BoardPlayerPlaceId place = GetPlayerPlaceId(seat);
  const auto answer = [this, doneAction = std::move(doneAction)](bool accepted) {
    if (accepted)
      for (const BoardPlayerPlaceId each : order.Values()) table->board.ShowOffAuraAll(each);
    doneAction(accepted);
  };
  table->dice.OnWaitReRoll(place, table->avatars.GetAvatarDataById(place), answer, reRollCost);
}

void LudoPresenter::HandleCachedDicesPulseAnimation(bool threeSix, PlayerGameID seat) {
  if (!IsInMatch(seat, "HandleCachedDicesPulseAnimation")) return;
  const BoardPlayerPlaceId place = GetPlayerPlaceId(seat);
  if (threeSix)
    table->dice.HighlightLastThreeSixes(place);
  else
    table->dice.ResetDiceColor(place);
}

// The templates let go of the board first, so it goes a moment later; without seats every call just ends.
void LudoPresenter::DestroyAll() {
  GlobalLogger::LogWarning("Destroy Presenter is called");
  order.Clear();
  Clock().Cancel(this);
  table->wait.End();
  table.release()->deleteLater();
}
