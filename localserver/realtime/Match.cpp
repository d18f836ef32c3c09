#include "localserver/realtime/Match.h"

#include <QUuid>

#include "engine/MatchMessageCheck.h"
#include "platform/GameClock.h"

namespace server {

using enum MatchPlayerState;

static constexpr int piecesOfQuickMatch = 2;

Match::Match(const RealtimeHub& hub, Backend& backend, const MatchPace& pace, int arenaId,
             const QList<MatchSeat>& players)
    : id(QUuid::createUuid().toString(QUuid::WithoutBraces) + ".nakama1"),
      hub(hub),
      pace(pace),
      money(backend, arenaId),
      game(std::make_unique<LudoGameModel>(int(players.size()))),
      vote(seats, [this](OpCodes opCode, const JsonNode& message) { TellAll(opCode, message); }) {
  for (int i = 0; i < players.size(); ++i) {
    const PlayerGameID seat = game->gameProcessor.players[i].Id;
    seats[seat] = players[i];
    seats[seat].player.GameID = int(seat);
    if (players[i].player.PlayerType == MatchPlayerType::Bot)
      seats[seat].player.PlayerState = PlayerStateInGame;
  }
  auto port = std::make_unique<Referee>(
      *game, seats, this->pace,
      [this](OpCodes opCode, const JsonNode& message) { TellAll(opCode, message); });
  referee = port.get();
  referee->finished = [this](const PlayerRanking& ranking) { Finish(ranking); };
  vote.accepted = [this] { referee->piecesToWin = piecesOfQuickMatch; };
  game->commandPort = std::move(port);
  Clock().Delay(
      this, AllAreHere() ? 0 : pace.joining, [this] { Begin(); }, GameClock::Pace::Real);
}

// Who is there

MatchSeat* Match::SeatOf(const QString& userId) {
  for (auto& [id, seat] : seats)
    if (seat.player.UserID == userId) return &seat;
  return nullptr;
}

bool Match::HasSeatOf(int account) const {
  return std::ranges::any_of(seats, [&](const auto& seat) { return seat.second.account == account; });
}

bool Match::Admits(const QString& userId) {
  const MatchSeat* seat = SeatOf(userId);
  return seat && seat->IsInGame();
}

RealtimeMatch Match::Join(const UserPresence& presence) {
  RealtimeMatch joined{id, true, "ludo", int(present.size()), {}, presence};
  for (const auto& [userId, other] : present) {
    joined.Presences += other;
    hub.Push(userId, "match_presence_event", ToWire(PresenceEvent{id, {}, {}, {presence}, {}}));
  }
  present[presence.UserId] = presence;
  MatchPlayer& player = SeatOf(presence.UserId)->player;
  const bool isLate = hasBegun && player.PlayerState == PlayerStateRegister;
  player.PlayerState = PlayerStateInGame;
  if (isLate) Push(presence.UserId, OpCodes::MatchStart, StateMessage().ToJsonString());
  if (!hasBegun && AllAreHere())
    Clock().Delay(
        this, pace.greeting, [this] { Begin(); }, GameClock::Pace::Real);
  return joined;
}

bool Match::AllAreHere() const {
  return std::all_of(seats.begin(), seats.end(),
                     [](const auto& seat) { return seat.second.player.PlayerState == PlayerStateInGame; });
}

void Match::Leave(const UserPresence& session) {
  const auto held = present.find(session.UserId);
  if (held == present.end() || held->second.SessionId != session.SessionId) return;
  const auto left = present.extract(held);
  for (const auto& [other, presence] : present)
    hub.Push(other, "match_presence_event", ToWire(PresenceEvent{id, {}, {}, {}, {left.mapped()}}));
  MatchPlayer& player = SeatOf(session.UserId)->player;
  if (player.PlayerState == PlayerStateInGame) player.PlayerState = PlayerStateDisconnected;
}

// What they say

void Match::Receive(const UserPresence& from, OpCodes opCode, const QString& payload) {
  MatchSeat* seat = SeatOf(from.UserId);
  if (!seat || !present.contains(from.UserId) || !seat->IsInGame()) return;
  const PlayerGameID number{seat->player.GameID};
  const auto toSender = [&](OpCodes answer, const JsonNode& message) {
    Push(from.UserId, answer, message.ToJsonString());
  };
  const MatchMessageCheck check(State(), from.UserId);
  switch (opCode) {
    case OpCodes::RequestRollDiceNormal:
      return referee->Roll(number);
    case OpCodes::RequestMovePiece:
      for (const auto& [piece, roll] : FromJsonText<RequestMovePieceMessage>(payload).SelectedMove)
        return referee->Move(number, piece, roll.DiceValue);
      return;
    case OpCodes::RequestRerollNormalDice:
      if (referee->OffersReroll(number) && money.PayReroll(*seat)) referee->Reroll();
      return;
    case OpCodes::RejoinRequest:
      toSender(OpCodes::RejoinResponse, StateMessage());
      return referee->RepeatWait(toSender);
    case OpCodes::RealTimeGift:
    case OpCodes::Sticker:
    case OpCodes::Chat:
      check.Check(FromJsonText<LiveReactionsData>(payload));
      return Relay(from, opCode, payload);
    case OpCodes::StartVoice:
    case OpCodes::FinishVoice:
      check.Check(FromJsonText<VoiceSendMessage>(payload));
      return Relay(from, opCode, payload);
    case OpCodes::VotingStart:
      return vote.Start(number);
    case OpCodes::CastVote:
      return vote.Cast(number, FromJsonText<VoteSendMessage>(payload).VoteType);
    case OpCodes::Disconnect:
    case OpCodes::ReopenGame:
      seat->player.PlayerState = opCode == OpCodes::Disconnect ? PlayerStateDisconnected : PlayerStateInGame;
      return Relay(from, opCode, payload);
    case OpCodes::Surrender:
      return Surrender(*seat);
    default:
      return;
  }
}

void Match::Push(const QString& userId, OpCodes opCode, const QString& payload,
                 const UserPresence* from) const {
  JsonObject data{{"match_id", id}};
  if (from) data["presence"] = ToWire(*from);
  data["op_code"] = QString::number(qint64(opCode));
  data["data"] = QString::fromLatin1(payload.toUtf8().toBase64());
  data["reliable"] = true;
  hub.Push(userId, "match_data", data);
}

void Match::TellAll(OpCodes opCode, const JsonNode& message) const {
  if (present.empty()) return;
  const QString payload = message.ToJsonString();
  for (const auto& [userId, presence] : present) Push(userId, opCode, payload);
}

void Match::Relay(const UserPresence& from, OpCodes opCode, const QString& payload) const {
  for (const auto& [userId, presence] : present) Push(userId, opCode, payload, &from);
}

GameState Match::State() const {
  const LudoGameProcessor& rules = game->gameProcessor;
  GameState state;
  for (const auto& [number, seat] : seats) {
    MatchPlayer player = seat.player;
    const Player& known = rules.GetPlayer(number);
    player.StartPosition = known.StartPosition;
    player.FinishedPieceCount = known.PiecesFinished;
    for (const Piece& piece : known.Pieces)
      player.Pieces += MatchPiece{int(number), piece.PieceId, piece.Passed - 1};
    state.PlayerByGameID[int(number)] = state.PlayerByUserID[player.UserID] = player;
  }
  state.MatchConfig = {seats.Size(), referee->piecesToWin};
  state.VoteData = vote.State();
  state.CurrentPlayerData.PlayerGameId = int(referee->Turn());
  for (const int roll : rules.CurrentPlayerDiceRolls())
    state.CurrentPlayerData.RolledDices += DiceResult{roll};
  return state;
}

JsonNode Match::StateMessage() const {
  JsonObject message = CopyOf(ToJson(State()));
  for (const char* players : {"players_by_game_id", "players_by_user_id"}) {
    JsonObject withCards;
    for (const auto& [key, player] : message.Get(players).Members()) {
      JsonObject copy = CopyOf(player);
      copy["small_data"] = seats.At(PlayerGameID(player["player_game_id"].ToInt())).card;
      withCards[key] = copy;
    }
    message[players] = withCards;
  }
  return message;
}

// From the beginning to the end

// Who hasn't come by now is played for, unless nobody has.
void Match::Begin() {
  Clock().Cancel(this);
  if (present.empty() && !AllAreHere()) return Cancel();
  hasBegun = true;
  money.TakeEntry(seats);
  Begun.Raise();
  vote.Begin();
  TellAll(OpCodes::MatchStart, StateMessage());
  game->StartGame();
}

// A match goes on while two players are left, and one of them is no bot.
void Match::Surrender(MatchSeat& seat) {
  const PlayerGameID number{seat.player.GameID};
  seat.player.PlayerState = PlayerStateSurrendered;
  TellAll(OpCodes::Surrender, ToJson(PlayerSurrenderedMessage{number}));
  referee->Remove(number);
  int left = 0, people = 0;
  for (const auto& [id, other] : seats) {
    left += other.IsInGame();
    people += other.IsInGame() && other.player.PlayerType == MatchPlayerType::User;
  }
  if (left > 1 && people > 0) return;
  if (hasBegun)
    Finish(game->gameProcessor.GetPlayerRanking());
  else
    Cancel();
}

void Match::Finish(PlayerRanking ranking) {
  std::stable_partition(ranking.begin(), ranking.end(),
                        [this](const PlayerRank& rank) { return seats.At(rank.playerId).IsInGame(); });
  MatchFinishedMessage message{{}, BoughtRerolls()};
  for (const PlayerRank& place : ranking)
    message.PlayerRankings[int(place.playerId)] = message.PlayerRankings.Size() + 1;
  money.Reward(seats, ranking.first().playerId);
  Won.Raise(seats.At(ranking.first().playerId));
  End(OpCodes::MatchFinished, ToJson(message));
}

void Match::Cancel() {
  money.GiveBack(seats);
  End(OpCodes::MatchCanceled, ToJson(MatchCanceledMessage{BoughtRerolls()}));
}

void Match::End(OpCodes opCode, const JsonNode& message) {
  referee->Stop();
  Clock().Cancel(&vote);
  TellAll(opCode, message);
  Finished.Raise();
}

RerollNumbers Match::BoughtRerolls() const {
  RerollNumbers numbers;
  for (const auto& [id, seat] : seats) numbers[int(id)] = seat.rerolls;
  return numbers;
}

}  // namespace server
