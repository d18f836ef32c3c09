#pragma once

#include <QObject>
#include <memory>

#include "engine/ILudoGameViewPort.h"
#include "match/TurnWait.h"

struct BundleCost;

// Shows what a match does, whoever referees it. It turns seats into places on a board whose bottom left is
// the device's player.
class LudoPresenter : public QObject {
  Q_OBJECT
  QML_ELEMENT
  QML_UNCREATABLE("part of a match panel")
  Q_PROPERTY(BoardPresenter* board READ Board CONSTANT)
  Q_PROPERTY(DicePresenter* dice READ Dice CONSTANT)
  Q_PROPERTY(AvatarPresenter* avatars READ Avatars CONSTANT)
  Q_PROPERTY(LudoInputManager* input READ Input CONSTANT)

 public:
  VIEW(bool, seated){false};  // all players have their places: the table can be drawn

  using Action = std::function<void()>;
  using RollAction = TurnWait::RollAction;
  using MoveAction = TurnWait::MoveAction;

  // None once the table is gone
  BoardPresenter* Board() const { return table ? &table->board : nullptr; }
  DicePresenter* Dice() const { return table ? &table->dice : nullptr; }
  AvatarPresenter* Avatars() const { return table ? &table->avatars : nullptr; }
  LudoInputManager* Input() const { return table ? &table->input : nullptr; }

  void Setup(PlayerGameID selfID, GamePlatform platform);
  const SeatOrder& GenerateOrder(int boardRotateAmount);
  void SetupPresenters(const PlayerCards& players, std::function<void(PlayerGameID, bool)> setMute,
                       bool voiceChat);

  const SeatOrder& Order() const { return order; }
  BoardPlayerPlaceId GetPlayerPlaceId(PlayerGameID seat) const;
  PlayerGameID GetPlayerIDBasedOnPlaceId(BoardPlayerPlaceId place) const;
  bool CurrentPlayerTimerRunning(PlayerGameID seat) const;

  void Model_StartGame(Action doneAction);
  void Model_SelectPlayerTurn(PlayerGameID seat, Action doneAction);
  void Model_WaitForRollDice(PlayerGameID seat, bool threeSix, Action commandFinish, RollAction doneAction);
  void Model_RollDiceResult(PlayerGameID seat, const QList<int>& values, Action doneAction);
  void Model_WaitForPlayerMove(PlayerGameID seat, const MoveOptions& moveablePieces, bool threeSix,
                               Action commandFinish, MoveAction doneAction);
  void Model_PlayerMoveResult(PlayerGameID seat, int pieceID, int moveAmount, int passed, int squareAction,
                              Action doneAction);
  void Model_PieceCaptured(PlayerGameID hitSeat, int hitPiece, PlayerGameID hitterSeat, int hitterPiece,
                           Action doneAction);
  void Model_FinishGame(PlayerGameID winner, const QList<MatchPlayer>& opponents, bool matchCanceled,
                        Action destroyPanel);
  void Model_MovePiecesInstant(const PlayerPiecesDatas& playerPieces, Action doneAction);
  void Model_AddDiceValueToDiceCache(PlayerGameID seat, int value);
  void Model_RemoveLastDiceValueFromDiceCache(PlayerGameID seat);
  void OnRerollOption(PlayerGameID seat, std::function<void(bool)> doneAction, const BundleCost& reRollCost);
  void HandleCachedDicesPulseAnimation(bool threeSix, PlayerGameID seat);
  void OnPlayerStateUpdate(PlayerState state);
  void KillPlayer(PlayerGameID seat);
  void DestroyAll();

 private:
  struct Table : QObject {
    BoardPresenter board;
    DicePresenter dice;
    AvatarPresenter avatars;
    LudoInputManager input{dice, board};
    TurnWait wait{board, dice, avatars, input};
  };

  bool IsOffline() const { return platform != GamePlatform::Online; }
  bool IsInMatch(PlayerGameID seat, const char* operation) const;
  void OpenOnlineResult(PlayerGameID winner, const QList<MatchPlayer>& opponents, bool matchCanceled);

  std::unique_ptr<Table> table = std::make_unique<Table>();
  PlayerGameID selfID = PlayerGameID::Player_Zero;
  GamePlatform platform = GamePlatform::None;
  int boardRotateAmount = 0;
  SeatOrder order;
  bool isOver = false;
};
