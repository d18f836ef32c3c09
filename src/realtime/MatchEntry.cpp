#include "realtime/MatchEntry.h"

#include <QScopeGuard>

#include "engine/OnlineCommandInvoker.h"
#include "engine/OpCodes.h"
#include "model/EventBroker.h"
#include "platform/Settings.h"
#include "realtime/party/PartyMessageCheck.h"

static constexpr double leaveAfterSurrender = 1;  // seconds, in which the others learn of it

template <class T>
static void Store(const Setting<T>& setting, const std::type_identity_t<T>& value) {
  KeyValueStore::Instance().Set(setting, value);
  KeyValueStore::Instance().Save();
}

// Otherwise it isn't known whether the server did what it was asked.
static bool IsRefusal(const std::exception& error) {
  const auto* refusal = dynamic_cast<const RealtimeError*>(&error);
  return refusal && refusal->code != RealtimeError::NoAnswer;
}

MatchEntry::MatchEntry(NakamaConnection& connection, Parties& parties)
    : connection(connection), parties(parties) {
  connection.OnNewSocket([this](NakamaSocket& socket, QObject* owner) {
    socket.ReceivedPartyMatchmakerTicket.Add(owner,
                                             [this](const PartyTicket& drawn) { OnPartyTicket(drawn); });
    socket.ReceivedMatchState.Add(owner, [this](const RealtimeState& state) { OnReceivedMatchState(state); });
    socket.Closed.Add(owner, [this] { OnClosed(); });
  });
}

// The ticket

QCoro::Task<> MatchEntry::Search(QString kind, JsonObject wanted) {
  const auto self = connection.shared_from_this();
  if (entering > givenUp) co_return;  // the match that was found goes before a wider search
  const int wish = ++lastWish;
  const auto turn = co_await turns.Next();
  if (wish == lastWish) co_await RemoveTicket();
  const QString partyId = wanted.Get("party_id").ToText();
  if (wish != lastWish || (partyId.isEmpty() && parties.IsGuest())) co_return;
  Surrender(GetLastMatchId());

  currentMatchmakingTicket = Ticket{kind, partyId, {}, wish};
  try {
    const JsonNode answer = co_await connection.Socket()->Ask(kind + "_add", wanted);
    if (currentMatchmakingTicket) currentMatchmakingTicket->id = answer[kind + "_ticket"]["ticket"].ToText();
  } catch (const std::exception& error) {
    currentMatchmakingTicket.reset();
    if (!IsRefusal(error)) connection.ResetSocket();  // with it ends the ticket that there may be
    throw;
  }
}

// Its announcement is still awaited until the server has let the ticket go.
QCoro::Task<> MatchEntry::RemoveTicket() {
  if (!currentMatchmakingTicket) co_return;
  const Ticket ticket = *currentMatchmakingTicket;
  const bool isPartys = !ticket.partyId.isEmpty();
  // A party's ticket is its leader's, and ends with the party.
  if (!isPartys || (ticket.partyId == parties.GetPartyID() && parties.IsPartyLeader())) {
    JsonObject removed{{"ticket", ticket.id}};
    if (isPartys) removed.Add("party_id", ticket.partyId);
    try {
      co_await connection.Socket()->Ask(ticket.kind + "_remove", removed);
    } catch (const std::exception& error) {
      if (!IsRefusal(error)) throw;
      GlobalLogger::LogException("removing the ticket", error);
      if (IsAwaited(ticket.id)) matchedTicket = ticket.id;
    }
  }
  if (currentMatchmakingTicket && currentMatchmakingTicket->id == ticket.id) currentMatchmakingTicket.reset();
}

bool MatchEntry::IsAwaited(const QString& ticket) const {
  if (!matchedTicket.isEmpty() && ticket == matchedTicket) return true;
  const auto& held = currentMatchmakingTicket;
  return held && held->id == ticket && held->wish > givenUp &&
         (held->partyId.isEmpty() || held->partyId == parties.GetPartyID());
}

// The leader has drawn it for all who said yes, until they give up.
void MatchEntry::OnPartyTicket(const PartyTicket& drawn) {
  if (drawn.PartyId == parties.GetPartyID() && (parties.agreed || parties.IsPartyLeader()))
    currentMatchmakingTicket = Ticket{"party_matchmaker", drawn.PartyId, drawn.Ticket, lastWish + 1};
}

QCoro::Task<bool> MatchEntry::Follow(MatchmakerMatched matched) {
  const auto self = connection.shared_from_this();
  if (currentMatchmakingTicket && currentMatchmakingTicket->id.isEmpty())
    co_await turns.Next();  // its name is on the way
  if (!IsAwaited(matched.Ticket) || !Counts(matched, parties.agreed)) {
    GlobalLogger::Log("Dropped the match of a search that was given up");
    co_return false;
  }
  if (currentMatchmakingTicket && currentMatchmakingTicket->id == matched.Ticket)
    currentMatchmakingTicket.reset();
  const JsonObject match = matched.MatchId.isEmpty() ? JsonObject{{"token", matched.Token}}
                                                     : JsonObject{{"match_id", matched.MatchId}};
  try {
    const bool isJoined = co_await JoinMatch(match);
    if (isJoined)
      for (const MatchmakerUser& user : matched.Users) currentMatch->Presences += user.Presence;
    co_return isJoined;
  } catch (const std::exception& error) {
    GlobalLogger::LogException("joining the match that was found", error);
    if (!IsRefusal(error))
      connection.ResetSocket();  // a new one leads into the match, if the player is in it
    else if (connection.IsConnected())
      Events()->CallFoundMatchLost();
  }
  co_return false;
}

// A match that is played is left by its table only.
QCoro::Task<> MatchEntry::Withdraw() {
  const auto self = connection.shared_from_this();
  if (stage == Stage::Begun && CurrentMatchId() == GetLastMatchId()) co_return;
  givenUp = ++lastWish;
  matchedTicket.clear();
  if (stage == Stage::Found) Surrender(CurrentMatchId());
  if (entering) ForgetMatch(GetLastMatchId());  // a new connection shan't lead into it
  const auto turn = co_await turns.Next();
  co_await RemoveTicket();
}

// The match

QCoro::Task<bool> MatchEntry::JoinMatch(JsonObject match) {
  const auto self = connection.shared_from_this();
  const int wish = entering = ++lastWish;
  const auto arrived = qScopeGuard([&] { entering = entering == wish ? 0 : entering; });
  const auto turn = co_await turns.Next();
  if (wish == lastWish) co_await RemoveTicket();
  if (wish != lastWish) co_return false;
  matchedTicket.clear();
  const QString id = match.Get("match_id").ToText(), earlier = GetLastMatchId();
  if (id != earlier) Surrender(earlier);

  ServiceLocator::Replace<OnlineCommandInvoker>(std::make_shared<OnlineCommandInvoker>());
  earlyMessages.clear();
  isBeingJoined = true;
  if (!id.isEmpty()) SetLastMatchId(id);  // whoever is cut off on the way finds it again
  try {
    const JsonNode answer = co_await connection.Socket()->Ask("match_join", match);
    currentMatch = FromJson<RealtimeMatch>(answer["match"]);
  } catch (const std::exception& error) {
    isBeingJoined = false;
    if (IsRefusal(error) && connection.IsConnected() && id != earlier) ForgetMatch(id);
    throw;
  }
  stage = Stage::Found;
  foundAt = Clock().Uptime();
  SetLastMatchId(currentMatch->MatchId);
  QMetaObject::invokeMethod(
      &life, [this] { DeliverEarlyMessages(); }, Qt::QueuedConnection);
  if (wish == lastWish) co_return true;
  Surrender(currentMatch->MatchId);
  co_return false;
}

void MatchEntry::DeliverEarlyMessages() {
  isBeingJoined = false;
  for (const RealtimeState& state : std::exchange(earlyMessages, {}))
    Guarded("match message", [&] { OnReceivedMatchState(state); });
}

void MatchEntry::OnReceivedMatchState(const RealtimeState& state) {
  if (!connection.IsConnected()) return;
  if (isBeingJoined) return earlyMessages.append(state);
  const bool isIn = stage == Stage::Begun || HasFound();
  if (!isIn || state.MatchId != CurrentMatchId()) return;  // one that was left, or called off
  const OpCodes opCode{state.OpCode};
  const bool isOver = opCode == OpCodes::MatchFinished || opCode == OpCodes::MatchCanceled;
  if (stage == Stage::Begun || !isOver) return OnMessage(state);
  ForgetMatch(state.MatchId);
  Events()->CallFoundMatchLost();
}

void MatchEntry::Surrender(const QString& matchId) {
  if (matchId.isEmpty()) return;
  ForgetMatch(matchId);
  if (stage != Stage::None && matchId == CurrentMatchId()) {
    stage = Stage::None;
    ServiceLocator::Replace<OnlineCommandInvoker>(std::make_shared<OnlineCommandInvoker>());
  }
  if (!connection.IsConnected()) return;
  connection.Socket()->SendMatchState(matchId, qint64(OpCodes::Surrender),
                                      connection.GetNakamaUserId().toUtf8());
  const auto leave = [this, matchId] {
    if (connection.IsConnected()) connection.Socket()->Tell("match_leave", {{"match_id", matchId}});
  };
  Clock().Delay(&life, leaveAfterSurrender, leave, GameClock::Pace::Real);
}

void MatchEntry::OnClosed() {
  givenUp = ++lastWish;
  currentMatchmakingTicket.reset();
  matchedTicket.clear();
  stage = Stage::None;
  isBeingJoined = false;
}

// The match that a new connection leads back into

QString MatchEntry::GetLastMatchId() const {
  return KeyValueStore::Instance().Get(Settings::LastNakamaMatchId);
}
void MatchEntry::SetLastMatchId(const QString& matchId) {
  Store(Settings::LastNakamaMatchId, matchId);
}
void MatchEntry::SetLastMatchPartyState(int state) {
  Store(Settings::LastNakamaMatchPartyState, state);
}
void MatchEntry::SetLastMatchPlayerId(int playerId) {
  Store(Settings::LastNakamaMatchPlayerId, playerId);
}

void MatchEntry::ForgetMatch(const QString& matchId) {
  if (GetLastMatchId() != matchId) return;
  SetLastMatchId("");
  SetLastMatchPartyState(-1);
  SetLastMatchPlayerId(-1);
}
