#include "realtime/party/Parties.h"

#include "model/EventBroker.h"
#include "realtime/party/PartyMessageCheck.h"
#include "realtime/party/PartyPlayer.h"
#include "services/texts/UtilityService.h"

template <class Event>
static void LogCallback(const char* name, const Event& event) {
  GlobalLogger::Log(
      [&] { return QStringLiteral("[Party Callbacks] :: %1 : %2").arg(name, ToJsonText(event)); });
}

Parties::Parties(NakamaConnection& connection) : connection(connection) {
  connection.OnNewSocket([this](NakamaSocket& socket, QObject* owner) {
    socket.ReceivedParty.Add(owner, [this](const RealtimeParty& received) { OnReceivedParty(received); });
    socket.ReceivedPartyClose.Add(owner, [this](const PartyTicket& closed) { OnReceivedPartyClose(closed); });
    socket.ReceivedPartyData.Add(owner, [this](const RealtimeState& data) { OnReceivedPartyData(data); });
    socket.ReceivedPartyJoinRequest.Add(owner, [](const PartyJoinRequest& request) {
      LogCallback("OnReceivedPartyJoinRequest", request);  // the party is open: nobody has to ask
    });
    socket.ReceivedPartyLeader.Add(owner,
                                   [this](const PartyLeader& leader) { OnReceivedPartyLeader(leader); });
    socket.ReceivedPartyMatchmakerTicket.Add(
        owner, [this](const PartyTicket& ticket) { OnReceivedPartyTicket(ticket); });
    socket.ReceivedPartyPresence.Add(owner,
                                     [this](const PresenceEvent& event) { OnReceivedPartyPresence(event); });
    socket.Closed.Add(owner, [this] { Forget(); });  // the server knows it no more
  });
}

bool Parties::IsPartyLeader() const {
  return connection.IsConnected() && (!party || party->Self.UserId == party->Leader.UserId);
}

void Parties::Hold(const RealtimeParty& newParty) {
  party = newParty;
  for (const UserPresence& member : party->Presences) {
    onlinePartyMembers[member.UserId] = member;
    SeatUndecided(member);
  }
}

void Parties::Forget() {
  partyId.clear();
  party.reset();
  agreed.reset();
  words.Clear();
  isSearching = false;
  onlinePartyMembers.Clear();
  joinedPartyMembers.clear();
  leavedPartyMembers.clear();
  sentPartyInviteDictionary.Clear();
}

QCoro::Task<JsonNode> Parties::Enter(QString question, JsonObject wanted) {
  const int wish = ++lastWish;
  const auto turn = co_await turns.Next();
  if (wish == lastWish) co_await CloseParty();  // the one before
  if (wish != lastWish) co_return JsonNode();
  const QString id = partyId = wanted.Get("party_id").ToText();  // the party may come before the answer
  const auto isWanted = [&] { return wish == lastWish && partyId == id; };
  try {
    const JsonNode answer = co_await connection.Socket()->Ask(question, wanted);
    if (isWanted()) co_return answer;
    if (answer.ContainsKey("party")) wanted["party_id"] = answer["party"]["party_id"];
  } catch (const RealtimeError& error) {
    if (isWanted()) Forget();
    if (error.code == RealtimeError::NoAnswer) connection.Socket()->Tell("party_leave", wanted);
    throw;
  }
  connection.Socket()->Tell("party_leave", wanted);
  co_return JsonNode();
}

QCoro::Task<> Parties::CreateParty(int maxPlayers) {
  if (!connection.IsConnected()) co_return;
  const auto self = connection.shared_from_this();
  const JsonObject wanted{{"open", true}, {"max_size", maxPlayers}};
  const JsonNode answer = co_await Enter("party_create", wanted);
  if (!answer) co_return;
  const auto created = FromJson<RealtimeParty>(answer["party"]);
  partyId = created.PartyId;
  Hold(created);
  GlobalLogger::Log(
      QStringLiteral("CreateParty id %1 leader %2 .").arg(party->PartyId, party->Leader.Username));
}

QCoro::Task<bool> Parties::EnterParty(QString id) {
  const auto self = connection.shared_from_this();
  const JsonObject wanted{{"party_id", id}};
  const JsonNode answer = co_await Enter("party_join", wanted);
  co_return bool(answer);
}

QCoro::Task<> Parties::CloseParty() {
  return End(party && IsPartyLeader() ? "party_close" : "party_leave");
}

// It is forgotten first: the server tells of the end before it answers.
QCoro::Task<> Parties::End(QString message) {
  if (!connection.IsConnected() || partyId.isEmpty()) co_return;
  const JsonObject ended{{"party_id", partyId}};
  PrintParty();
  Forget();
  try {
    co_await connection.Socket()->Ask(message, ended);
  } catch (const std::exception& error) {
    GlobalLogger::Log(QString::fromUtf8(error.what()), Qt::red);
  }
}

void Parties::Send(PartyOpCodes opCode, const QString& payload) {
  Guarded("party message", [&] {
    if (!party) throw RealtimeError(0, "no party to send " + QString::number(qint64(opCode)) + " to");
    connection.Socket()->SendPartyData(party->PartyId, qint64(opCode), payload.toUtf8());
  });
}

void Parties::RemovePartyPlayer(const UserPresence& member) {
  const JsonObject presence{
      {"user_id", member.UserId}, {"session_id", member.SessionId}, {"username", member.Username}};
  Guarded("removing a member", [&] {
    connection.Socket()->Tell("party_remove", {{"party_id", partyId}, {"presence", presence}});
  });
}

void Parties::PrintParty() const {
  if (!party) return;
  GlobalLogger::Log(
      QStringLiteral("PrintParty = party.Id : %1, party.Open : %2, party.MaxSize : %3, "
                     "party.Self.Username : %4, party.Leader.Username : %5, IsLeader : %6")
          .arg(party->PartyId, party->Open ? "True" : "False")
          .arg(party->MaxSize)
          .arg(party->Self.Username, party->Leader.Username, IsPartyLeader() ? "True" : "False"));
}

void Parties::OnReceivedParty(const RealtimeParty& received) {
  LogCallback("OnReceivedParty", received);
  if (received.PartyId != partyId) return;  // one that was left again
  Hold(received);
  PrintParty();
}

void Parties::OnReceivedPartyClose(const PartyTicket& closed) {
  GlobalLogger::Log("[Party Callbacks] :: OnReceivedPartyClose : " + closed.PartyId);
  if (closed.PartyId != partyId) return;
  const bool wasLeader = party && IsPartyLeader();
  Forget();
  Events()->CallPartyClosed(wasLeader);
}

void Parties::OnReceivedPartyData(const RealtimeState& message) {
  GlobalLogger::Log([&] {  // without the words that members write
    return QStringLiteral("[Party Callbacks] :: OnReceivedPartyData : code %1, %2 bytes")
        .arg(message.OpCode)
        .arg(message.Bytes().size());
  });
  if (!party || message.PartyId != party->PartyId) return;
  if (!Counts(message, *party, agreed))
    return GlobalLogger::LogWarning("Dropped a party message that its sender may not send");
  const PartyOpCodes opCode{message.OpCode};
  const QString payload = QString::fromUtf8(message.Bytes());
  if (opCode == PartyOpCodes::ReadyStatus || opCode == PartyOpCodes::NotReadyStatus)
    HearWord(FromJsonText<QString>(payload), opCode == PartyOpCodes::ReadyStatus);
  if (opCode == PartyOpCodes::ReadyStatusAlert &&
      FromJsonText<PartyOpCodes>(payload) == PartyOpCodes::StartMatchMaker)
    HearOfSearch();
  Events()->CallReceivedPartyData(opCode, message.Bytes());
}

// He may have said yes before: the server can tell of him twice.
void Parties::SeatUndecided(const UserPresence& member) {
  const QString id = UtilityService::GetVelmoraNumericId(member.Username);
  if (!words.Contains(id)) HearWord(id, false);
}

void Parties::HearWord(const QString& id, bool isReady) {
  const Word* word = words.Find(id);
  if (!word || word->isReady != isReady) words[id] = {isReady, Clock().Uptime()};
}

bool Parties::IsReady(const QString& username) const {
  return words.Get(UtilityService::GetVelmoraNumericId(username)).isReady;
}

double Parties::UndecidedFor(const QString& username) const {
  const Word* word = words.Find(UtilityService::GetVelmoraNumericId(username));
  return word && !word->isReady ? Clock().Uptime() - word->since : 0;
}

void Parties::HearOfSearch() {
  isSearching = true;
  SearchBegan.Raise();
}

void Parties::OnReceivedPartyTicket(const PartyTicket& ticket) {
  LogCallback("OnReceivedPartyMatchmakerTicket", ticket);
  if (ticket.PartyId == partyId) HearOfSearch();
}

void Parties::OnReceivedPartyLeader(const PartyLeader& leader) {
  LogCallback("OnReceivedPartyLeader", leader);
  if (party && leader.PartyId == party->PartyId) party->Leader = leader.Presence;
}

void Parties::OnReceivedPartyPresence(const PresenceEvent& event) {
  LogCallback("OnReceivedPartyPresence", event);
  if (!party || event.PartyId != party->PartyId) return;
  AddMembers(event.Joins);
  RemoveMembers(event.Leaves);
  if (party)
    party->Presences = onlinePartyMembers.Values();  // whoever heard of a departure may have left, too
}

// Whoever comes with a new session has come anew: the server notices late that his old network has gone.
void Parties::AddMembers(const Presences& joins) {
  Presences replaced;
  for (const UserPresence& member : joins)
    if (const UserPresence* held = onlinePartyMembers.Find(member.UserId);
        held && held->SessionId != member.SessionId)
      replaced += *held;
  RemoveMembers(replaced);
  if (!party) return;
  QList<PartyPlayer> others;
  for (const UserPresence& member : joins) {
    onlinePartyMembers[member.UserId] = member;
    if (member.UserId == connection.GetNakamaUserId()) continue;
    joinedPartyMembers += member;
    SeatUndecided(member);
    others += PartyPlayer{member.Username, member.UserId};
  }
  if (!others.isEmpty()) Events()->CallReceivedJoins(others);
}

void Parties::RemoveMembers(const Presences& leaves) {
  QList<PartyPlayer> others;
  for (const UserPresence& member : leaves) {
    const UserPresence* held = onlinePartyMembers.Find(member.UserId);
    if (held && held->SessionId != member.SessionId) continue;  // he is here with a newer one
    const QString id = UtilityService::GetVelmoraNumericId(member.Username);
    sentPartyInviteDictionary.Remove(id);
    words.Remove(id);
    onlinePartyMembers.Remove(member.UserId);
    if (member.UserId == connection.GetNakamaUserId()) continue;
    leavedPartyMembers += member;
    others += PartyPlayer{member.Username, member.UserId};
  }
  if (!others.isEmpty()) Events()->CallReceivedLeaves(others);
}
