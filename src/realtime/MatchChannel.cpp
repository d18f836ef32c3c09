#include "realtime/MatchChannel.h"

#include "backend/requests/Matches.h"
#include "engine/MatchMessageReader.h"
#include "engine/OnlineCommandInvoker.h"
#include "model/AccountManager.h"
#include "model/EventBroker.h"
#include "model/GameConfigurationManager.h"
#include "platform/HttpStatus.h"
#include "platform/Settings.h"
#include "services/analytics/BIManager.h"
#include "services/audio/AudioManager.h"

static constexpr double leaveAfterSurrender = 1;  // seconds, in which the others learn of it
static constexpr double rejoinWait = 15;

template <class T>
static void Store(const Setting<T>& setting, const std::type_identity_t<T>& value) {
  KeyValueStore::Instance().Set(setting, value);
  KeyValueStore::Instance().Save();
}

MatchChannel::MatchChannel(NakamaConnection& connection, ClanDonations& donations)
    : connection(connection), donations(donations) {
  connection.OnNewSocket([this](NakamaSocket& socket, QObject* owner) {
    socket.ReceivedMatchState.Add(owner, [this](const RealtimeState& state) { OnReceivedMatchState(state); });
    socket.Closed.Add(owner, [this] { rejoin.reset(); });  // the app loads anew, and asks again
  });
}

// Joining and leaving

QCoro::Task<> MatchChannel::JoinMatch(JsonObject match) {
  const auto self = connection.shared_from_this();
  ServiceLocator::Replace<OnlineCommandInvoker>(std::make_shared<OnlineCommandInvoker>());
  earlyMessages.clear();
  joining = true;
  try {
    const JsonNode answer = co_await connection.Socket()->Ask("match_join", match);
    currentMatch = FromJson<RealtimeMatch>(answer["match"]);
  } catch (...) {
    joining = false;
    throw;
  }
  SetLastMatchId(currentMatch->MatchId);
  QMetaObject::invokeMethod(
      &life, [this] { DeliverEarlyMessages(); }, Qt::QueuedConnection);
}

void MatchChannel::LeaveMatch() {
  if (currentMatch) Leave(currentMatch->MatchId);
}

void MatchChannel::Leave(const QString& matchId) {
  if (!connection.IsConnected()) return;
  const auto leave = [](std::shared_ptr<NakamaSocket> socket, QString id) -> QCoro::Task<> {
    const JsonObject match{{"match_id", id}};
    co_await socket->Ask("match_leave", match);
  };
  Launch("leaving the match", leave(connection.Socket(), matchId));
}

// What the server tells

void MatchChannel::OnReceivedMatchState(const RealtimeState& state) {
  if (!connection.IsConnected()) return;
  if (joining) return earlyMessages.append(state);
  if (!currentMatch || state.MatchId != currentMatch->MatchId) return;  // one that was left
  ReadMatchMessage(state.OpCode, QString::fromUtf8(state.Bytes()),
                   state.Presence ? state.Presence->UserId : QString(), *this);
}

void MatchChannel::DeliverEarlyMessages() {
  joining = false;
  for (const RealtimeState& state : std::exchange(earlyMessages, {}))
    Guarded("match message", [&] { OnReceivedMatchState(state); });
}

void MatchChannel::OnMatchStart(const GameState& state) {
  Store(Settings::RerollFailed, 0);
  gameState = state;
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
  SendMinimizeOrReOpenState(opCode);
  if (opCode != OpCodes::Surrender) return;
  ForgetStoredMatch();
  if (!currentMatch) return;
  Clock().Delay(
      &life, leaveAfterSurrender, [this, matchId = currentMatch->MatchId] { Leave(matchId); },
      GameClock::Pace::Real);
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
  if (!Configuration()->UseServerAuthoritativeReroll) SendRerollPurchaseRequest(panel.GetPlayerRerollCost());
  SendMatchState(OpCodes::RequestRerollNormalDice, RequestRerollNormalDiceMessage{seat});
}

void MatchChannel::OnRerollPaid(const BundleCost& price) {
  Analytics()->GameAnalyticsResource(false, price.bundleCostType, price.amount, "Reroll", true);
  const auto wallet = Account()->wallet;
  wallet->AddCurrency(price.bundleCostType, -price.amount);
  Events()->CallWalletUpdated(*wallet);
  if (price.bundleCostType == CurrencyType::TokenReroll) donations.UseDonationReroll();
}

// The only charge of a re-roll that the client pays for itself.
void MatchChannel::SendRerollPurchaseRequest(const BundleCost& price) {
  const auto paid = [self = connection.shared_from_this(), this, price](const EmptyResponse&) {
    Store(Settings::RerollFailed, 0);
    OnRerollPaid(price);
  };
  const auto failed = [](int status) {
    GlobalLogger::Log(HttpStatusName(status));
    Store(Settings::RerollFailed, 1);
  };
  ::Send(std::make_shared<RerollRequest>(price), paid, failed);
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

// The match to rejoin

QString MatchChannel::GetLastMatchId() const {
  return KeyValueStore::Instance().Get(Settings::LastNakamaMatchId);
}
void MatchChannel::SetLastMatchId(const QString& matchId) {
  Store(Settings::LastNakamaMatchId, matchId);
}
void MatchChannel::SetLastMatchPartyState(int state) {
  Store(Settings::LastNakamaMatchPartyState, state);
}
void MatchChannel::SetLastMatchPlayerId(int playerId) {
  Store(Settings::LastNakamaMatchPlayerId, playerId);
}

void MatchChannel::ForgetStoredMatch() {
  SetLastMatchId("");
  SetLastMatchPartyState(-1);
  SetLastMatchPlayerId(-1);
}

void MatchChannel::CheckActiveGame(OnRejoinMatch onRejoinMatch, std::function<void()> onFailure) {
  if (GetLastMatchId().isEmpty() || !connection.IsConnected()) return onFailure();
  rejoin = std::make_shared<Rejoin>(Rejoin{std::move(onRejoinMatch), std::move(onFailure)});
  Launch("rejoining the match", AskForState(rejoin));
}

QCoro::Task<> MatchChannel::AskForState(std::shared_ptr<Rejoin> asked) {
  const auto self = connection.shared_from_this();
  try {
    const JsonObject match{{"match_id", GetLastMatchId()}};
    co_await JoinMatch(match);
  } catch (const std::exception& error) {
    GlobalLogger::LogException("rejoining the match", error);
    if (QString::fromUtf8(error.what()).contains("not found", Qt::CaseInsensitive)) ForgetStoredMatch();
    co_return EndRejoin(asked);
  }
  if (rejoin != asked) co_return;
  Clock().Delay(
      &life, rejoinWait, [this, asked] { EndRejoin(asked); }, GameClock::Pace::Real);
  SendMatchState(OpCodes::RejoinRequest);
}

// A later rejoin isn't touched by what ends an earlier one. Without a connection the app loads anew.
void MatchChannel::EndRejoin(const std::shared_ptr<Rejoin>& asked) {
  if (rejoin != asked) return;
  rejoin.reset();
  if (connection.IsConnected()) asked->fail();
}

void MatchChannel::OnRejoinResponse(const GameState& state) {
  gameState = state;
  std::exchange(rejoin, nullptr)->succeed(state);
}
