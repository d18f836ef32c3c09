#include "match/LudoPresenter.h"

#include "engine/GlobalVariables.h"
#include "frame/ClientCoordinator.h"
#include "match/result/OnlineMatchResult.h"
#include "model/GameConfigurationManager.h"
#include "platform/EnumName.h"
#include "platform/GameClock.h"
#include "platform/GlobalLogger.h"
#include "services/texts/MatchCounters.h"
#include "services/texts/UtilityService.h"

namespace {

constexpr double openingPause = 1;
constexpr double botThinks = 1;
constexpr double automaticPlayThinks = 0.5;
constexpr double panelStays = 3;  // after the end of a match
constexpr double resultOpens = 0.5;
constexpr double timeScale = 1;  // the speed of offline games

bool IsDie(int value) {
  return value >= 1 && value <= 6;
}

bool IsPiece(int id) {
  return id >= 0 && id <= 3;
}

int Rotated(int number, int amount) {
  return ((number + amount) % 4 + 4) % 4;
}

// The only usable option there is, if there is just one.
std::optional<PieceMoveData> OnlyOption(const MoveOptions& options) {
  std::optional<PieceMoveData> only;
  for (const auto& [piece, moves] : options)
    for (const PieceMoveData& move : moves) {
      if (!move.usable) continue;
      if (only) return std::nullopt;
      only = move;
      only->pieceID = piece;
    }
  return only;
}

LudoPresenter::MoveAction Logged(const char* how, LudoPresenter::MoveAction answer) {
  return [how, answer = std::move(answer)](int piece, int value, DoneActionType type) {
    GlobalLogger::Log([=] {
      return QStringLiteral("%1 ( randomPieceID : %2, randomDiceValue : %3 ) ")
          .arg(how)
          .arg(piece)
          .arg(value);
    });
    answer(piece, value, type);
  };
}

// A value that a message carried doesn't fit: the match goes on without showing it.
void Skip(const char* operation, const LudoPresenter::Action& doneAction) {
  GlobalLogger::LogError(
      [operation] { return QStringLiteral("%1: a value is out of range").arg(operation); });
  if (doneAction) doneAction();
}

}  // namespace

LudoPresenter::LudoPresenter()
    : boardPresenter(std::make_unique<BoardPresenter>()),
      dicePresenter(std::make_unique<DicePresenter>()),
      avatarPresenter(std::make_unique<AvatarPresenter>()),
      ludoInputManager(std::make_unique<LudoInputManager>(*dicePresenter, *boardPresenter)) {}

LudoPresenter::~LudoPresenter() = default;

void LudoPresenter::Setup(PlayerGameID self, GamePlatform gamePlatform) {
  selfID = self;
  platform = gamePlatform;
  if (IsOffline()) Clock().SetScale(timeScale);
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
  boardPresenter->Setup(selfID, order, players);
  dicePresenter->Setup(order, players);
  avatarPresenter->Setup(selfID, order, players, platform, std::move(setMute), voiceChat);
}

BoardPlayerPlaceId LudoPresenter::GetPlayerPlaceId(PlayerGameID seat) const {
  return BoardPlayerPlaceId(Rotated(int(seat), -boardRotateAmount));
}

PlayerGameID LudoPresenter::GetPlayerIDBasedOnPlaceId(BoardPlayerPlaceId place) const {
  return PlayerGameID(Rotated(int(place), boardRotateAmount));
}

bool LudoPresenter::CurrentPlayerTimerRunning(PlayerGameID seat) const {
  return avatarPresenter->CurrentPlayerTimerRunning(GetPlayerPlaceId(seat));
}

void LudoPresenter::Model_StartGame(Action doneAction) {
  Clock().Delay(this, openingPause, std::move(doneAction));
}

void LudoPresenter::Model_SelectPlayerTurn(PlayerGameID seat, Action doneAction) {
  wait.reset();
  if (!IsInMatch(seat, "SelectPlayerTurn")) return doneAction();
  const BoardPlayerPlaceId place = GetPlayerPlaceId(seat);
  avatarPresenter->OnChangeTurn(place);
  boardPresenter->OnChangeTurn(place);
  dicePresenter->OnChangeTurn(place, std::move(doneAction));
}

// A wait is set up whole before commandFinish, which may run the next command at once.
void LudoPresenter::Model_WaitForRollDice(PlayerGameID seat, bool threeSix, Action commandFinish,
                                          RollAction doneAction) {
  GlobalLogger::Log(
      [threeSix] { return QStringLiteral("threeSixHappend: %1").arg(threeSix ? "True" : "False"); });
  BeginWait();
  if (!IsInMatch(seat, "WaitForRollDice")) return commandFinish();

  const BoardPlayerPlaceId place = GetPlayerPlaceId(seat);
  const Answerer answerer = WhoAnswers(seat, "Model_WaitForRollDice");
  const RollAction answer = RollAnswer(seat, std::move(doneAction));
  if (answerer == Answerer::Self) {
    WaitForOwnRoll(place, answer);
  } else {
    ludoInputManager->TurnOffInput(place, false);
    avatarPresenter->OnRoll_WaitOthers(place, {});
    dicePresenter->OnRoll_WaitOthers(place);
  }
  if (answerer == Answerer::Bot)
    Clock().Delay(wait.get(), botThinks, [answer] { answer(DoneActionType::Clicked); });
  if (answerer == Answerer::Automatic)
    Clock().Delay(wait.get(), automaticPlayThinks, [this, place, answer] {
      if (playerState == PlayerState::Auto)
        answer(DoneActionType::Clicked);
      else
        WaitForOwnRoll(place, answer);
    });
  boardPresenter->OnRoll_Wait();
  commandFinish();
}

void LudoPresenter::WaitForOwnRoll(BoardPlayerPlaceId place, const RollAction& answer) {
  ludoInputManager->TurnOffInput(place, true);
  ludoInputManager->TurnOnPlayerRollBtn(place, true);
  // Online the server rolls for a player who lets the time run out.
  const auto rollForPlayer = [this, current = QPointer(wait.get())](DoneActionType type) {
    if (current) dicePresenter->RollADice(type);
  };
  avatarPresenter->OnRoll_WaitSelf(place, IsOffline() ? RollAction(rollForPlayer) : RollAction());
  dicePresenter->OnRoll_WaitSelf(place, avatarPresenter->GetAvatarDataById(place), answer);
}

LudoPresenter::RollAction LudoPresenter::RollAnswer(PlayerGameID seat, RollAction doneAction) {
  return
      [this, seat, doneAction = std::move(doneAction), current = QPointer(wait.get())](DoneActionType type) {
        if (!current) return;
        wait.reset();
        const BoardPlayerPlaceId place = GetPlayerPlaceId(seat);
        ludoInputManager->TurnOffInput(place, false);
        ludoInputManager->TurnOnPlayerMovePiece(place, false);
        dicePresenter->DisableFlasherByPlaceId(place);
        if (seat == selfID) dicePresenter->ResetReroll(place);
        doneAction(type);
      };
}

void LudoPresenter::Model_RollDiceResult(PlayerGameID seat, const QList<int>& values, Action doneAction) {
  GlobalLogger::Log([seat] { return "Model_RollDiceResult " + EnumName(seat); });
  wait.reset();
  if (!IsInMatch(seat, "RollDiceResult")) return doneAction();
  if (values.isEmpty() || !std::all_of(values.begin(), values.end(), IsDie))
    return Skip("RollDiceResult", doneAction);
  const BoardPlayerPlaceId place = GetPlayerPlaceId(seat);
  avatarPresenter->OnRoll_Result(place);
  ludoInputManager->TurnOffInput(place, false);
  dicePresenter->OnRoll_Result(place, values, std::move(doneAction));
  boardPresenter->OnRoll_Result();
}

void LudoPresenter::Model_WaitForPlayerMove(PlayerGameID seat, const MoveOptions& options, bool /*threeSix*/,
                                            Action commandFinish, MoveAction doneAction) {
  GlobalLogger::Log("Model_WaitForPlayerMove");
  BeginWait();
  if (!IsInMatch(seat, "WaitForPlayerMove")) return commandFinish();

  const BoardPlayerPlaceId place = GetPlayerPlaceId(seat);
  const Answerer answerer = WhoAnswers(seat, "Model_WaitForPlayerMove");
  const MoveAction answer = MoveAnswer(seat, std::move(doneAction));
  if (answerer == Answerer::Self) {
    if (const auto only = IsOffline() ? OnlyOption(options) : std::nullopt) {
      GlobalLogger::Log("Model_WaitForPlayerMove moveablePieces.Keys.Count == 1");
      ludoInputManager->TurnOffInput(place, true);
      commandFinish();
      GlobalLogger::Log("MOVING Immediately 2");
      return answer(only->pieceID, only->diceValue, DoneActionType::Clicked);
    }
    WaitForOwnMove(seat, options, answer);
    return commandFinish();
  }

  const Action randomly = RandomMove(place, options, answer);
  ludoInputManager->TurnOffInput(place, false);
  ludoInputManager->TurnOnPlayerMovePiece(place, false);
  if (answerer == Answerer::Server) {
    GlobalLogger::Log("Model_WaitForPlayerMove Others");
    avatarPresenter->OnMove_WaitOthers(place, {});
    return commandFinish();
  }
  avatarPresenter->OnMove_WaitSelf(place, randomly);
  boardPresenter->OnMove_WaitOthers(place, seat, options, answer);
  if (answerer == Answerer::Bot)
    Clock().Delay(wait.get(), botThinks, randomly);
  else
    Clock().Delay(wait.get(), automaticPlayThinks, [this, seat, options, answer, randomly] {
      if (playerState == PlayerState::Auto)
        randomly();
      else
        WaitForOwnMove(seat, options, answer);
    });
  commandFinish();
}

void LudoPresenter::WaitForOwnMove(PlayerGameID seat, const MoveOptions& options, const MoveAction& answer) {
  GlobalLogger::Log("Model_WaitForPlayerMove Self");
  const BoardPlayerPlaceId place = GetPlayerPlaceId(seat);
  ludoInputManager->TurnOffInput(place, true);
  ludoInputManager->TurnOnPlayerMovePiece(place, true);
  avatarPresenter->OnMove_WaitSelf(place, RandomMove(place, options, Logged("MovePieceRandomly", answer)));
  boardPresenter->OnMove_WaitSelf(place, seat, options, Logged("boardPresenter.OnMove_WaitSelf", answer));
}

// An avatar's timer may outlast its wait, and the table, by a moment.
LudoPresenter::Action LudoPresenter::RandomMove(BoardPlayerPlaceId place, const MoveOptions& options,
                                                const MoveAction& answer) {
  return [this, place, options, answer, current = QPointer(wait.get())] {
    if (!current) return;
    ludoInputManager->TurnOffInput(place, true);
    boardPresenter->MovePieceRandomly(options, answer);
  };
}

LudoPresenter::MoveAction LudoPresenter::MoveAnswer(PlayerGameID seat, MoveAction doneAction) {
  return [this, seat, doneAction = std::move(doneAction), current = QPointer(wait.get())](
             int pieceId, int diceValue, DoneActionType type) {
    if (!current) return;
    wait.reset();
    GlobalLogger::Log("_overriddenDoneAction");
    const BoardPlayerPlaceId place = GetPlayerPlaceId(seat);
    ludoInputManager->TurnOffInput(place, false);
    ludoInputManager->TurnOnPlayerMovePiece(place, false);
    boardPresenter->ShowOffAuraAll(place);
    if (seat == selfID) dicePresenter->ResetReroll(place);
    doneAction(pieceId, diceValue, type);
  };
}

void LudoPresenter::Model_PlayerMoveResult(PlayerGameID seat, int pieceID, int moveAmount, int passed,
                                           int squareAction, Action doneAction) {
  wait.reset();
  if (!IsInMatch(seat, "PlayerMoveResult")) return doneAction();
  if (!IsPiece(pieceID) || !IsDie(moveAmount) || passed < 0 || passed > 57)
    return Skip("PlayerMoveResult", doneAction);
  const BoardPlayerPlaceId place = GetPlayerPlaceId(seat);
  ludoInputManager->TurnOffInput(place, false);
  ludoInputManager->TurnOnPlayerMovePiece(place, false);
  avatarPresenter->OnMove_ResultSelf(place);
  boardPresenter->OnMove_ResultSelf(seat, place, pieceID, moveAmount, passed, squareAction,
                                    [this, place, moveAmount, doneAction = std::move(doneAction)] {
                                      if (dicePresenter) dicePresenter->OnMove_Result(place, moveAmount);
                                      doneAction();
                                    });
}

void LudoPresenter::Model_PieceCaptured(PlayerGameID hitSeat, int hitPiece, PlayerGameID hitterSeat,
                                        int hitterPiece, Action doneAction) {
  if (!IsInMatch(hitSeat, "PieceCaptured") || !IsInMatch(hitterSeat, "PieceCaptured")) return doneAction();
  if (!IsPiece(hitPiece) || !IsPiece(hitterPiece)) return Skip("PieceCaptured", doneAction);
  boardPresenter->OnPieceCapture(GetPlayerPlaceId(hitSeat), hitPiece, GetPlayerPlaceId(hitterSeat),
                                 hitterPiece, std::move(doneAction));
}

void LudoPresenter::Model_MovePiecesInstant(const PlayerPiecesDatas& pieces, Action doneAction) {
  if (!IsInMatch(pieces.playerID, "MovePiecesInstant")) return doneAction();
  boardPresenter->MovePiecesInstantly(GetPlayerPlaceId(pieces.playerID), pieces, std::move(doneAction));
}

void LudoPresenter::Model_AddDiceValueToDiceCache(PlayerGameID seat, int value) {
  if (!IsInMatch(seat, "AddDiceValueToDiceCache")) return;
  if (!IsDie(value)) return Skip("AddDiceValueToDiceCache", {});
  dicePresenter->AddDiceValue(GetPlayerPlaceId(seat), value);
}

void LudoPresenter::Model_RemoveLastDiceValueFromDiceCache(PlayerGameID seat) {
  if (IsInMatch(seat, "RemoveLastDiceValueFromDiceCache"))
    dicePresenter->RemoveLastDice(GetPlayerPlaceId(seat));
}

void LudoPresenter::KillPlayer(PlayerGameID seat) {
  if (IsInMatch(seat, "KillPlayer")) boardPresenter->KillPlayer(GetPlayerPlaceId(seat));
}

LudoPresenter::Answerer LudoPresenter::WhoAnswers(PlayerGameID seat, const char* operation) const {
  if (platform == GamePlatform::OfflineLocal) return Answerer::Self;  // people pass the device round
  if (platform == GamePlatform::OfflineBot) return seat == selfID ? Answerer::Self : Answerer::Bot;
  if (seat != selfID) return Answerer::Server;
  if (playerState == PlayerState::None) {  // the server plays for who doesn't answer
    GlobalLogger::LogError(" playerState is none in ludo presenter :: " + QLatin1StringView(operation));
    return Answerer::Server;
  }
  return playerState == PlayerState::Auto ? Answerer::Automatic : Answerer::Self;
}

bool LudoPresenter::IsInMatch(PlayerGameID seat, const char* operation) const {
  if (order.Contains(seat)) return true;
  GlobalLogger::LogError(
      [=] { return QStringLiteral("%1: no player at seat %2").arg(operation).arg(int(seat)); });
  return false;
}

void LudoPresenter::BeginWait() {
  wait = std::make_unique<QObject>();
}

void LudoPresenter::Model_FinishGame(PlayerGameID winner, const QList<MatchPlayer>& opponents,
                                     bool matchCanceled, Action destroyPanel) {
  if (!boardPresenter) return;  // the table is gone already
  wait.reset();
  GlobalLogger::Log([winner] { return "Game Finished and the Winner : " + EnumName(winner) + " !"; });
  ludoInputManager->TurnOffInput(GetPlayerPlaceId(winner), false);
  boardPresenter->TurnOffAllSafeSquares();
  boardPresenter->TurnOffAllCastleSquares();
  Clock().Delay(this, panelStays, std::move(destroyPanel));
  if (IsOffline()) {
    Coordinator().Flows().OpenOfflineMatchResult(winner == selfID);
  } else {
    ShowOnlineResult(winner, opponents, matchCanceled);
  }

  if (matchCanceled)
    boardPresenter->OnCancelGame();
  else if (winner == selfID || platform == GamePlatform::OfflineLocal)
    boardPresenter->OnFinishGameSelf();
  else
    boardPresenter->OnFinishGameOthers();
}

void LudoPresenter::ShowOnlineResult(PlayerGameID winner, const QList<MatchPlayer>& opponents,
                                     bool matchCanceled) {
  Coordinator().CloseAllPopup();
  const ArenaItemData arena =
      Configuration()->ArenaAt(GlobalVariables::playerNumber, GlobalVariables::CurrentArenaIndex());
  const bool levelUp = !matchCanceled && UtilityService::WouldLevelUpIfWin(arena.xp);
  ServiceLocator::Find<MatchCounters>()->OnboardingActionHappened(OnboardingState::Panel_MatchResultShown);
  Clock().Delay(this, resultOpens, [=, this] {
    Coordinator().Flows().OpenOnlineMatchResult({opponents, winner, selfID, levelUp, matchCanceled});
  });
  GlobalLogger::Log("WE HAVE STARTED ATCH REULT PANEL");
}

void LudoPresenter::OnRerollOption(PlayerGameID seat, std::function<void(bool)> doneAction,
                                   const BundleCost& reRollCost) {
  GlobalLogger::Log("Model_WaitForDiceReroll 1");
  if (IsOffline())
    return GlobalLogger::LogWarning(
        "This Model_WaitForDiceReroll not should be sent in Offline GamePlatform");
  if (!IsInMatch(seat, "OnRerollOption")) return;
  GlobalLogger::Log("Model_WaitForDiceReroll 2");
  if (seat != selfID)
    return GlobalLogger::Log("Model_WaitForDiceReroll Others");  // asked on their own device

  GlobalLogger::Log("Model_WaitForDiceReroll Self");
  ludoInputManager->TurnOffReroll();
  ludoInputManager->TurnOnReroll();
  const BoardPlayerPlaceId place = GetPlayerPlaceId(seat);
  const auto answer = [this, doneAction = std::move(doneAction)](bool accepted) {
    if (accepted)
      for (const BoardPlayerPlaceId each : order.Values()) boardPresenter->ShowOffAuraAll(each);
    doneAction(accepted);
  };
  dicePresenter->OnWaitReRoll(place, avatarPresenter->GetAvatarDataById(place), answer, reRollCost);
}

void LudoPresenter::HandleCachedDicesPulseAnimation(bool threeSix, PlayerGameID seat) {
  if (!IsInMatch(seat, "HandleCachedDicesPulseAnimation")) return;
  const BoardPlayerPlaceId place = GetPlayerPlaceId(seat);
  if (threeSix)
    dicePresenter->HighlightLastThreeSixes(place);
  else
    dicePresenter->ResetDiceColor(place);
}

// The templates let go of the board first, so it goes a moment later; without seats every call just ends.
void LudoPresenter::DestroyAll() {
  GlobalLogger::LogWarning("Destroy Presenter is called");
  wait.reset();
  order.Clear();
  Clock().Cancel(this);
  boardPresenter.release()->deleteLater();
  dicePresenter.release()->deleteLater();
  avatarPresenter.release()->deleteLater();
  ludoInputManager.release()->deleteLater();
}
