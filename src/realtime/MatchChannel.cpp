#include "realtime/MatchChannel.h"

#include "backend/requests/Matches.h"
#include "backend/session/OwnProfile.h"
#include "backend/session/Spending.h"
#include "engine/MatchMessageReader.h"
#include "engine/OnlineCommandInvoker.h"
#include "model/AccountManager.h"
#include "model/EventBroker.h"
#include "model/GameConfigurationManager.h"
#include "platform/HttpStatus.h"
#include "platform/Settings.h"
#include "realtime/UserRecords.h"
#include "services/analytics/BIManager.h"
#include "services/audio/AudioManager.h"
#include "services/texts/UtilityService.h"

static constexpr double rejoinWait = 15;  // seconds
static constexpr double namesWait = 2;    // then the table opens without them

static void StoreRerollFailed(bool failed) {
  KeyValueStore::Instance().Set(Settings::RerollFailed, failed ? 1 : 0);
  KeyValueStore::Instance().Save();
}

MatchChannel::MatchChannel(NakamaConnection& connection, Parties& parties, ClanDonations& donations)
    : MatchEntry(connection, parties), donations(donations) {
  connection.OnNewSocket([this](NakamaSocket& socket, QObject* owner) {
    socket.Closed.Add(owner, [this] { rejoin.reset(); });  // the app loads anew, and asks again
  });
}

// What the server tells

void MatchChannel::OnMessage(const RealtimeState& state) {
  ReadMatchMessage(state.OpCode, QString::fromUtf8(state.Bytes()),
                   state.Presence ? state.Presence->UserId : QString(), *this);
}

void MatchChannel::OnMatchStart(const GameState& state) {
  StoreRerollFailed(false);
  KeyValueStore::Instance().Set(Settings::PaidRerolls, 0);
  gameState = state;
  OnBegun();
}

void MatchChannel::PlaySound(const QString& name) {
  AudioManager::Instance().Play(name);
}

// What the player wants

void MatchChannel::Send(OpCodes opCode, const QString& payload) {
  Guarded("match message", [&] {
    if (!currentMatch) throw RealtimeError(0, "no match to send " + EnumName(opCode) + " to");
    connection.Socket()->SendMatchState(currentMatch->MatchId, qint64(opCode), payload.toUtf8());
  });
}

void MatchChannel::SendMatchState(OpCodes opCode) {
  if (opCode == OpCodes::Surrender) return Surrender(CurrentMatchId());
  SendMinimizeOrReOpenState(opCode);
}

void MatchChannel::SendMinimizeOrReOpenState(OpCodes opCode) {
  if (connection.IsConnected() && currentMatch) Send(opCode, OwnUserId());
}

void MatchChannel::SendRollRequest(PlayerGameID seat) {
  SendMatchState(OpCodes::RequestRollDiceNormal, RequestRollDiceNormalMessage{seat});
}

void MatchChannel::SendMoveRequest(PlayerGameID seat, int pieceId, int diceValue) {
  const RequestMovePieceMessage message{seat, {{pieceId, {diceValue, DiceAction::Normal}}}};
  GlobalLogger::DevLog(QStringLiteral("SendMoveRequest %1, %2, %3, %4")
                           .arg(int(seat))
                           .arg(pieceId)
                           .arg(diceValue)
                           .arg(ToJsonText(message)),
                       {});
  SendMatchState(OpCodes::RequestMovePiece, message);
}

void MatchChannel::SendReRollRequest(PlayerGameID seat, const IOnlineMatchPanel& panel) {
  if (KeyValueStore::Instance().Get(Settings::RerollFailed) || seat != panel.SelfID()) return;
  if (!Configuration()->UseServerAuthoritativeReroll)
    Launch("a re-roll's price", SendRerollPurchaseRequest(panel.GetPlayerRerollCost()));
  SendMatchState(OpCodes::RequestRerollNormalDice, RequestRerollNormalDiceMessage{seat});
}

void MatchChannel::OnRerollPaid(const BundleCost& price) {
  Profile()->Book(price.bundleCostType, -price.amount);
  NoteReroll(price);
}

void MatchChannel::NoteReroll(const BundleCost& price) {
  Analytics()->GameAnalyticsResource(false, price.bundleCostType, price.amount, "Reroll", true);
  if (price.bundleCostType == CurrencyType::TokenReroll) donations.UseDonationReroll();
}

// The only charge of a re-roll that the client pays for itself. Each is a thing of its own.
QCoro::Task<> MatchChannel::SendRerollPurchaseRequest(BundleCost price) {
  static int rerolls = 0;
  const auto self = connection.shared_from_this();
  const auto held = [price] { return Account()->wallet->GetCurrency(price.bundleCostType); };
  const Truth isPaid = InProfile([held, left = held() - price.amount] { return held() <= left; });
  const auto pay = [this, price]() -> QCoro::Task<int> {
    const auto answer = co_await Ask(std::make_shared<RerollRequest>(price));
    if (answer) OnRerollPaid(price);
    co_return StatusOf(answer);
  };
  const Settled paid = co_await Spend("re-roll " + QString::number(++rerolls), pay, isPaid);
  StoreRerollFailed(!paid);
  if (paid && paid.status / 100 != 2) NoteReroll(price);  // the answer was lost
}

void MatchChannel::SendVotingStart(PlayerGameID seat) {
  GlobalLogger::Log("Sending VOTING");
  SendMatchState(OpCodes::VotingStart, VoteSendMessage{seat, VoteType::Favor});
}

void MatchChannel::SendVote(PlayerGameID seat, VoteType voteType) {
  SendMatchState(OpCodes::CastVote, VoteSendMessage{seat, voteType});
}

void MatchChannel::SendLiveReactions(const LiveReactionsData& reaction) {
  GlobalLogger::Log(
      QStringLiteral("SendLiveReactions ==> Sender playerID %1, first reciver playerID %2")
          .arg(EnumName(reaction.playerIDSender), reaction.playerIDReceiver.isEmpty()
                                                      ? QString()
                                                      : EnumName(reaction.playerIDReceiver.first())));
  switch (reaction.liveReactionType) {
    case LiveReactionType::RealtimeGift:
      return SendMatchState(OpCodes::RealTimeGift, reaction);
    case LiveReactionType::Sticker:
      return SendMatchState(OpCodes::Sticker, reaction);
    case LiveReactionType::Chat:
      return SendMatchState(OpCodes::Chat, reaction);
  }
}

// Rejoining

void MatchChannel::CheckActiveGame(OnRejoinMatch onRejoinMatch, std::function<void()> onFailure) {
  if (GetLastMatchId().isEmpty() || !connection.IsConnected()) return onFailure();
  rejoin = std::make_shared<Rejoin>(Rejoin{std::move(onRejoinMatch), std::move(onFailure)});
  Launch("rejoining the match", AskForState(rejoin));
}

// What the server answers to the id of a match that it doesn't have.
static bool IsUnknownMatch(const std::exception& error) {
  const QString message = QString::fromUtf8(error.what()).toLower();
  return message.contains("not found") || message.contains("invalid match id");
}

QCoro::Task<> MatchChannel::AskForState(std::shared_ptr<Rejoin> asked) {
  const auto self = connection.shared_from_this();
  const JsonObject match{{"match_id", GetLastMatchId()}};
  bool isJoined = false;
  try {
    isJoined = co_await JoinMatch(match);
  } catch (const std::exception& error) {
    GlobalLogger::LogException("rejoining the match", error);
    if (IsUnknownMatch(error)) ForgetMatch(match.Get("match_id").ToText());
  }
  if (!isJoined) co_return EndRejoin(asked);
  if (rejoin != asked) co_return;
  connection.ExpectTurns(true);  // a network that has vanished is noticed before the match is given up
  const auto giveUp = [this, asked] {
    if (rejoin != asked) return;
    connection.ExpectTurns(false);
    Surrender(CurrentMatchId());  // else the others wait for his turns
    EndRejoin(asked);
  };
  asked->wait = Clock().Delay(&life, rejoinWait, giveUp, GameClock::Pace::Real);
  SendMatchState(OpCodes::RejoinRequest);
}

// A later rejoin isn't touched by what ends an earlier one. Without a connection the app loads anew.
void MatchChannel::EndRejoin(std::shared_ptr<Rejoin> asked) {
  if (rejoin != asked) return;
  rejoin.reset();
  if (connection.IsConnected()) asked->fail();
}

// A match in which the player has no seat isn't his.
void MatchChannel::OnRejoinResponse(const GameState& state) {
  Clock().Cancel(rejoin->wait);
  connection.ExpectTurns(false);  // until the table stands
  gameState = state;
  if (!state.PlayerOf(OwnUserId())) {
    ForgetMatch(CurrentMatchId());
    return EndRejoin(rejoin);
  }
  OnBegun();
  Launch("rejoining the match", Return(rejoin));
}

QCoro::Task<> MatchChannel::Return(std::shared_ptr<Rejoin> asked) {
  const auto self = connection.shared_from_this();
  const auto open = [this, asked] {
    if (rejoin == asked) std::exchange(rejoin, nullptr)->succeed(gameState);
  };
  Clock().Delay(&life, namesWait, open, GameClock::Pace::Real);
  co_await Launch("the players' names", LearnNames());
  open();
  // Who is who at a table that stands already.
  for (const auto& [seat, player] : gameState.PlayerByGameID)
    Configuration()->AllPlayerUserSmallData[PlayerGameID(seat)] = CardOf(player);
}

// Those who are away aren't named with the match.
QCoro::Task<> MatchChannel::LearnNames() {
  QStringList ids;
  for (const auto& [seat, player] : gameState.PlayerByGameID)
    if (player.PlayerType == MatchPlayerType::User && !PresenceOf(player.UserID)) ids += player.UserID;
  if (ids.isEmpty()) co_return;
  const QStringList names;
  const RealtimeUsers found = co_await connection.Client()->GetUsersAsync(connection.Session(), ids, names);
  for (const RealtimeUser& user : found.Users)
    currentMatch->Presences += UserPresence{user.Id, {}, user.Username, {}, false};
}

const UserPresence* MatchChannel::PresenceOf(const QString& userId) const {
  if (!currentMatch) return nullptr;
  if (userId == currentMatch->Self.UserId) return &currentMatch->Self;
  const auto& players = currentMatch->Presences;
  const auto found = std::ranges::find(players, userId, &UserPresence::UserId);
  return found == players.end() ? nullptr : &*found;
}

UserSmallData MatchChannel::CardOf(const MatchPlayer& player) const {
  const UserPresence* presence = PresenceOf(player.UserID);
  if (!presence) return player.SmallData;  // the server's own player
  if (player.SmallData.profileName.isEmpty()) return UserRecords::PlaceholderCard(presence->Username);
  UserSmallData card = player.SmallData;
  card.velmoraNumericId = UtilityService::GetVelmoraNumericId(presence->Username);
  return card;
}
