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
        owner, [](const PartyTicket& ticket) { LogCallback("OnReceivedPartyMatchmakerTicket", ticket); });
    socket.ReceivedPartyPresence.Add(owner,
                                     [this](const PresenceEvent& event) { OnReceivedPartyPresence(event); });
    socket.Closed.Add(owner, [this] { Forget(); });  // the server knows it no more
  });
}

bool Parties::IsPartyLeader() const {
  return connection.IsConnected() && (!party || party->Self.UserId == party->Leader.UserId);
}

void Parties::Hold(const RealtimeParty& newParty) {
  if (newParty.PartyId != GetPartyID()) Forget();
  party = newParty;
  for (const UserPresence& member : party->Presences) onlinePartyMembers[member.UserId] = member;
}

void Parties::Forget() {
  party.reset();
  onlinePartyMembers.Clear();
  joinedPartyMembers.clear();
  leavedPartyMembers.clear();
  sentPartyInviteDictionary.Clear();
}

QCoro::Task<> Parties::CreateParty(int maxPlayers) {
  if (!connection.IsConnected()) co_return;
  const auto self = connection.shared_from_this();
  const JsonObject wanted{{"open", true}, {"max_size", maxPlayers}};
  const JsonNode answer = co_await connection.Socket()->Ask("party_create", wanted);
  Hold(FromJson<RealtimeParty>(answer["party"]));
  GlobalLogger::Log(
      QStringLiteral("CreateParty id %1 leader %2 .").arg(party->PartyId, party->Leader.Username));
}

QCoro::Task<> Parties::LeaveParty() {
  if (!connection.IsConnected() || !party) co_return;
  const auto self = connection.shared_from_this();
  PrintParty();
  const QString id = party->PartyId;
  const JsonObject left{{"party_id", id}};
  co_await connection.Socket()->Ask("party_leave", left);
  if (GetPartyID() == id) Forget();
}

// It is forgotten first: the server tells of the end before it answers.
QCoro::Task<> Parties::CloseParty() {
  if (!connection.IsConnected() || !party) co_return;
  const JsonObject closed{{"party_id", party->PartyId}};
  const QString message = IsPartyLeader() ? "party_close" : "party_leave";
  PrintParty();
  Forget();
  try {
    co_await connection.Socket()->Ask(message, closed);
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
  Hold(received);
  LogCallback("OnReceivedParty", received);
  PrintParty();
}

void Parties::OnReceivedPartyClose(const PartyTicket& closed) {
  GlobalLogger::Log("[Party Callbacks] :: OnReceivedPartyClose : " + closed.PartyId);
  if (!party || closed.PartyId != party->PartyId) return;
  const bool wasLeader = IsPartyLeader();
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
  if (!IsFromItsSender(message, *party))
    return GlobalLogger::LogWarning("Dropped a party message that another member sent");
  Events()->CallReceivedPartyData(PartyOpCodes(message.OpCode), message.Bytes());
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
    others += PartyPlayer{member.Username, member.UserId};
  }
  if (!others.isEmpty()) Events()->CallReceivedJoins(others);
}

void Parties::RemoveMembers(const Presences& leaves) {
  QList<PartyPlayer> others;
  for (const UserPresence& member : leaves) {
    const UserPresence* held = onlinePartyMembers.Find(member.UserId);
    if (held && held->SessionId != member.SessionId) continue;  // he is here with a newer one
    sentPartyInviteDictionary.Remove(UtilityService::GetVelmoraNumericId(member.Username));
    onlinePartyMembers.Remove(member.UserId);
    if (member.UserId == connection.GetNakamaUserId()) continue;
    leavedPartyMembers += member;
    others += PartyPlayer{member.Username, member.UserId};
  }
  if (!others.isEmpty()) Events()->CallReceivedLeaves(others);
}
