#include "engine/OnlineCommands.h"

#include "engine/MatchServices.h"
#include "platform/GlobalLogger.h"

// The view of an online match is its panel.
static IOnlineMatchPanel& PanelOf(ILudoGameViewPort& view) {
  return dynamic_cast<IOnlineMatchPanel&>(view);
}

static std::shared_ptr<IOnlineMatch> Match() {
  return ServiceLocator::Find<IOnlineMatch>();
}

ILudoGameViewPort::Action WaitingOnlineCommand::CommandFinish(ILudoGameViewPort& view,
                                                              const WaitMessage& wait) {
  return [this, self = shared_from_this(), &view, &wait] {
    Finish();  // may run the next command at once: the offer comes after it
    if (wait.RollState == RollState::Reroll) OfferReroll(view, wait);
  };
}

void WaitingOnlineCommand::OfferReroll(ILudoGameViewPort& view, const WaitMessage& wait) {
  view.OnRerollOption(wait.PlayerGameID, wait.ThreeSix,
                      [this, self = shared_from_this(), &view, seat = wait.PlayerGameID](bool accepted) {
                        if (!accepted || !IsFirstAnswer()) return;
                        GlobalLogger::Log("Done Re roll called with: True");
                        Match()->SendReRollRequest(seat, PanelOf(view));
                      });
}

void SelectPlayerTurnOnlineCommand::Execute(ILudoGameViewPort& ludoGameView) {
  ludoGameView.SelectPlayerTurn(message.PlayerGameID, DoneAction());
}

void WaitForRollDiceOnlineCommand::Execute(ILudoGameViewPort& ludoGameView) {
  const auto roll = [this, self = shared_from_this()] {
    if (IsFirstAnswer()) Match()->SendRollRequest(message.PlayerGameID);
  };
  ludoGameView.WaitForRollDice(message.PlayerGameID, message.ThreeSix, CommandFinish(ludoGameView, message),
                               roll);
}

void RollDiceOnlineCommand::Execute(ILudoGameViewPort& ludoGameView) {
  QList<int> values;
  for (const DiceResult& result : message.DiceResults) values += result.DiceValue;
  if (message.IsReroll) ludoGameView.RemoveLastDiceValueFromDiceCache(message.PlayerGameID);
  if (message.IsAutoRoll)
    PanelOf(ludoGameView).ProcessInputState(DoneActionType::TimerFinished, message.PlayerGameID);
  ludoGameView.RollDiceResult(message.PlayerGameID, values, message.IsReroll, DoneAction());
}

void WaitForMovePieceOnlineCommand::Execute(ILudoGameViewPort& ludoGameView) {
  if (message.PossibleMoves.IsEmpty()) {
    Finish();
    return OfferReroll(ludoGameView, message);
  }
  const auto move = [this, self = shared_from_this()](int pieceId, int diceValue) {
    if (!IsFirstAnswer()) return;
    GlobalLogger::DevLog(QStringLiteral("ludoGameView.WaitForPlayerMove %1, %2").arg(pieceId).arg(diceValue),
                         Qt::cyan);
    Match()->SendMoveRequest(message.PlayerGameID, pieceId, diceValue);
  };
  ludoGameView.WaitForPlayerMove(message.PlayerGameID, message.PossibleMoves,
                                 CommandFinish(ludoGameView, message), move, false);
}

void MovePieceOnlineCommand::Execute(ILudoGameViewPort& ludoGameView) {
  IOnlineMatchPanel& panel = PanelOf(ludoGameView);
  panel.CloseTooltip();
  if (message.IsAutoMove) panel.ProcessInputState(DoneActionType::TimerFinished, message.PlayerGameID);
  ludoGameView.PlayerMoveResult(message.PlayerGameID, message.PieceID, message.MoveAmount,
                                message.TargetPosition + 1, message.SquareAction,
                                [this, self = shared_from_this()] {
                                  Finish();
                                  GlobalLogger::Log("Finish is done for MovePieceOnlineCommand.");
                                });
}

void PieceCapturedOnlineCommand::Execute(ILudoGameViewPort& ludoGameView) {
  ludoGameView.PieceCaptured(message.TargetPlayerGameID, message.CapturedPieceID, message.CurrentPlayerGameID,
                             message.CapturingPieceID, DoneAction());
}

static PlayerGameID Winner(const OrderedMap<int, int>& rankings) {
  int winner = 0;
  for (const auto& [seat, rank] : rankings)
    if (rank == 1) winner = seat;
  return PlayerGameID(winner);
}

static void CountResult(bool won, bool ofTwo) {
  const auto counters = ServiceLocator::Find<IMatchCounters>();
  if (won)
    ofTwo ? counters->Online_2_Win() : counters->Online_4_Win();
  else
    ofTwo ? counters->Online_2_Lose() : counters->Online_4_Lose();
}

static QList<MatchPlayer> Opponents() {
  const QString ownUserId = Match()->OwnUserId();
  QList<MatchPlayer> opponents;
  for (const auto& [seat, player] : Match()->CurrentMatchState().PlayerByGameID)
    if (player.UserID != ownUserId) opponents += player;
  return opponents;
}

// How many re-rolls the own player bought, -1 when the message doesn't say.
static int OwnRerolls(const RerollNumbers& numbers, PlayerGameID ownSeat) {
  return numbers.Get(int(ownSeat), -1);
}

void MatchFinishedOnlineCommand::Execute(ILudoGameViewPort& ludoGameView) {
  const PlayerGameID ownSeat = PanelOf(ludoGameView).SelfID();
  const PlayerGameID winner = Winner(message.PlayerRankings);
  CountResult(winner == ownSeat, message.PlayerRankings.Size() == 2);
  Match()->SetLastMatchId(QStringLiteral(""));  // it will not be rejoined
  ludoGameView.FinishGame(winner, Opponents(), false, OwnRerolls(message.RerollNumbers, ownSeat));
  Finish();
  GlobalLogger::Log("match finish command finished its job.");
}

void MatchCanceledOnlineCommand::Execute(ILudoGameViewPort& ludoGameView) {
  Match()->SetLastMatchId(QStringLiteral(""));
  ludoGameView.FinishGame(PlayerGameID::Player_Zero, {}, true,
                          OwnRerolls(message.RerollNumbers, PanelOf(ludoGameView).SelfID()));
  Finish();
}
