#include "match/TurnWait.h"

#include "platform/GameClock.h"
#include "platform/GlobalLogger.h"

namespace {

constexpr double botThinks = 1;
constexpr double automaticPlayThinks = 0.5;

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

TurnWait::MoveAction Logged(const char* how, TurnWait::MoveAction answer) {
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

}  // namespace

void TurnWait::Setup(PlayerGameID self, GamePlatform gamePlatform) {
  selfID = self;
  platform = gamePlatform;
}

TurnWait::Answerer TurnWait::WhoAnswers(PlayerGameID seat, const char* operation) const {
  if (platform == GamePlatform::OfflineLocal) return Answerer::Self;  // people pass the device round
  if (platform == GamePlatform::OfflineBot) return seat == selfID ? Answerer::Self : Answerer::Bot;
  if (seat != selfID) return Answerer::Server;
  if (playerState == PlayerState::None) {  // the server plays for who doesn't answer
    GlobalLogger::LogError(" playerState is none in ludo presenter :: " + QLatin1StringView(operation));
    return Answerer::Server;
  }
  return playerState == PlayerState::Auto ? Answerer::Automatic : Answerer::Self;
}

void TurnWait::TurnOffInput(const Seat& seat) {
  input.TurnOffInput(seat.place, false);
  input.TurnOnPlayerMovePiece(seat.place, false);
}

// Rolling

void TurnWait::ForRoll(const Seat& seat, const Action& commandFinish, RollAction doneAction) {
  wait = std::make_unique<QObject>();
  const Answerer answerer = WhoAnswers(seat.id, "Model_WaitForRollDice");
  const RollAction answer = RollAnswer(seat, std::move(doneAction));
  if (answerer == Answerer::Self) {
    ForOwnRoll(seat, answer);
  } else {
    input.TurnOffInput(seat.place, false);
    avatars.OnRoll_WaitOthers(seat.place, {});
    dice.OnRoll_WaitOthers(seat.place);
  }
  if (answerer == Answerer::Bot)
    Clock().Delay(wait.get(), botThinks, [answer] { answer(DoneActionType::Clicked); });
  if (answerer == Answerer::Automatic)
    Clock().Delay(wait.get(), automaticPlayThinks, [this, seat, answer] {
      playerState == PlayerState::Auto ? answer(DoneActionType::Clicked) : ForOwnRoll(seat, answer);
    });
  board.OnRoll_Wait();
  commandFinish();
}

void TurnWait::ForOwnRoll(const Seat& seat, const RollAction& answer) {
  input.TurnOffInput(seat.place, true);
  input.TurnOnPlayerRollBtn(seat.place, true);
  // Online the server rolls for a player who lets the time run out.
  const auto rollForPlayer = [this, current = QPointer(wait.get())](DoneActionType type) {
    if (current) dice.RollADice(type);
  };
  avatars.OnRoll_WaitSelf(seat.place,
                          platform == GamePlatform::Online ? RollAction() : RollAction(rollForPlayer));
  dice.OnRoll_WaitSelf(seat.place, avatars.GetAvatarDataById(seat.place), answer);
}

TurnWait::RollAction TurnWait::RollAnswer(const Seat& seat, RollAction doneAction) {
  return
      [this, seat, doneAction = std::move(doneAction), current = QPointer(wait.get())](DoneActionType type) {
        if (!current) return;
        End();
        TurnOffInput(seat);
        dice.DisableFlasherByPlaceId(seat.place);
        if (seat.id == selfID) dice.ResetReroll(seat.place);
        doneAction(type);
      };
}

// Moving

void TurnWait::ForMove(const Seat& seat, const MoveOptions& options, const Action& commandFinish,
                       MoveAction doneAction) {
  wait = std::make_unique<QObject>();
  const Answerer answerer = WhoAnswers(seat.id, "Model_WaitForPlayerMove");
  const MoveAction answer = MoveAnswer(seat, std::move(doneAction));
  dice.OnMove_Wait(seat.place);
  const auto only = platform == GamePlatform::Online ? std::nullopt : OnlyOption(options);
  if (answerer == Answerer::Self && only) {
    GlobalLogger::Log("Model_WaitForPlayerMove moveablePieces.Keys.Count == 1");
    input.TurnOffInput(seat.place, true);
    commandFinish();
    GlobalLogger::Log("MOVING Immediately 2");
    return answer(only->pieceID, only->diceValue, DoneActionType::Clicked);
  }
  if (answerer == Answerer::Self) {
    ForOwnMove(seat, options, answer);
  } else if (answerer == Answerer::Server) {
    GlobalLogger::Log("Model_WaitForPlayerMove Others");
    TurnOffInput(seat);
    avatars.OnMove_WaitOthers(seat.place, {});
  } else {
    ForOthersMove(seat, options, answer);
  }
  commandFinish();
}

void TurnWait::ForOwnMove(const Seat& seat, const MoveOptions& options, const MoveAction& answer) {
  GlobalLogger::Log("Model_WaitForPlayerMove Self");
  input.TurnOffInput(seat.place, true);
  input.TurnOnPlayerMovePiece(seat.place, true);
  avatars.OnMove_WaitSelf(seat.place, RandomMove(seat, options, Logged("MovePieceRandomly", answer)));
  board.OnMove_WaitSelf(seat.place, seat.id, options, Logged("boardPresenter.OnMove_WaitSelf", answer));
}

// The device moves: for a bot, or for its player, who may take over until then.
void TurnWait::ForOthersMove(const Seat& seat, const MoveOptions& options, const MoveAction& answer) {
  const Action randomly = RandomMove(seat, options, answer);
  TurnOffInput(seat);
  avatars.OnMove_WaitSelf(seat.place, randomly);
  board.OnMove_WaitOthers(seat.place, seat.id, options, answer);
  if (platform != GamePlatform::Online) {
    Clock().Delay(wait.get(), botThinks, randomly);
    return;
  }
  Clock().Delay(wait.get(), automaticPlayThinks, [this, seat, options, answer, randomly] {
    playerState == PlayerState::Auto ? randomly() : ForOwnMove(seat, options, answer);
  });
}

// An avatar's timer may outlast its wait, and the table, by a moment.
TurnWait::Action TurnWait::RandomMove(const Seat& seat, const MoveOptions& options,
                                      const MoveAction& answer) {
  return [this, seat, options, answer, current = QPointer(wait.get())] {
    if (!current) return;
    input.TurnOffInput(seat.place, true);
    board.MovePieceRandomly(options, answer);
  };
}

TurnWait::MoveAction TurnWait::MoveAnswer(const Seat& seat, MoveAction doneAction) {
  return [this, seat, doneAction = std::move(doneAction), current = QPointer(wait.get())](
             int pieceId, int diceValue, DoneActionType type) {
    if (!current) return;
    End();
    GlobalLogger::Log("_overriddenDoneAction");
    TurnOffInput(seat);
    board.ShowOffAuraAll(seat.place);
    if (seat.id == selfID) dice.ResetReroll(seat.place);
    doneAction(pieceId, diceValue, type);
  };
}
