#pragma once

#include <QObject>
#include <memory>

#include "engine/ILudoGameViewPort.h"
#include "match/avatar/AvatarPresenter.h"
#include "match/board/BoardPresenter.h"
#include "match/board/LudoInputManager.h"
#include "match/dice/DicePresenter.h"

struct BundleCost;

// Shows what a match does, whoever referees it. It turns seats into places on a board whose bottom left is
// the device's player, and decides who answers a wait: a touch, the bot, the turn timer or automatic play.
class LudoPresenter : public QObject {
  Q_OBJECT
  QML_ELEMENT
  QML_UNCREATABLE("part of a match panel")
  Q_PROPERTY(BoardPresenter* board READ Board CONSTANT)
  Q_PROPERTY(DicePresenter* dice READ Dice CONSTANT)
  Q_PROPERTY(AvatarPresenter* avatars READ Avatars CONSTANT)
  Q_PROPERTY(LudoInputManager* input READ Input CONSTANT)

 public:
  using Action = std::function<void()>;
  using RollAction = std::function<void(DoneActionType)>;
  using MoveAction = std::function<void(int pieceId, int diceValue, DoneActionType)>;

  LudoPresenter();
  ~LudoPresenter() override;

  BoardPresenter* Board() const { return boardPresenter.get(); }
  DicePresenter* Dice() const { return dicePresenter.get(); }
  AvatarPresenter* Avatars() const { return avatarPresenter.get(); }
  LudoInputManager* Input() const { return ludoInputManager.get(); }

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
  void OnPlayerStateUpdate(PlayerState state) { playerState = state; }
  void KillPlayer(PlayerGameID seat);
  void DestroyAll();

 private:
  enum class Answerer { Self, Bot, Automatic, Server };

  Answerer WhoAnswers(PlayerGameID seat, const char* operation) const;
  bool IsOffline() const {
    return platform == GamePlatform::OfflineBot || platform == GamePlatform::OfflineLocal;
  }
  bool IsInMatch(PlayerGameID seat, const char* operation) const;
  void BeginWait();
  RollAction RollAnswer(PlayerGameID seat, RollAction doneAction);
  MoveAction MoveAnswer(PlayerGameID seat, MoveAction doneAction);
  void WaitForOwnRoll(BoardPlayerPlaceId place, const RollAction& answer);
  void WaitForOwnMove(PlayerGameID seat, const MoveOptions& options, const MoveAction& answer);
  Action RandomMove(BoardPlayerPlaceId place, const MoveOptions& options, const MoveAction& answer);
  void ShowOnlineResult(PlayerGameID winner, const QList<MatchPlayer>& opponents, bool matchCanceled);

  std::unique_ptr<BoardPresenter> boardPresenter;
  std::unique_ptr<DicePresenter> dicePresenter;
  std::unique_ptr<AvatarPresenter> avatarPresenter;
  std::unique_ptr<LudoInputManager> ludoInputManager;

  PlayerGameID selfID = PlayerGameID::Player_Zero;
  GamePlatform platform = GamePlatform::None;
  PlayerState playerState = PlayerState::Manual;
  int boardRotateAmount = 0;
  SeatOrder order;

  // Owns the timers of the present wait. It goes with the first answer, the result, the next wait or the
  // next turn, and whatever comes late finds it gone.
  std::unique_ptr<QObject> wait;
};
