#include "localserver/realtime/Parties.h"

#include <QUuid>

namespace server {

Parties::Parties(RealtimeHub& hub, Matchmaker& matchmaker) : hub(hub), matchmaker(matchmaker) {
  hub.On("party_create", [this](Connection& from, const JsonNode& content) {
    return Create(WithoutStatus(from.presence), content.Get("max_size").ToInt());
  });
  hub.On("party_join", [this](Connection& from, const JsonNode& content) {
    Join(WithoutStatus(from.presence), content.Get("party_id").ToText());
    return JsonObject();
  });
  hub.On("party_leave", [this](Connection& from, const JsonNode& content) {
    Leave(from.presence.SessionId, Of(from.presence, content).id);
    return JsonObject();
  });
  hub.On("party_close", [this](Connection& from, const JsonNode& content) {
    Close(LedBy(from.presence, content));
    return JsonObject();
  });
  hub.On("party_promote", [this](Connection& from, const JsonNode& content) {
    Promote(LedBy(from.presence, content), FromJson<UserPresence>(content.Get("presence")));
    return JsonObject();
  });
  hub.On("party_remove", [this](Connection& from, const JsonNode& content) {
    const Party& party = LedBy(from.presence, content);
    const UserPresence* removed = party.Member(content.Get("presence").Get("session_id").ToText());
    if (!removed || removed->SessionId == from.presence.SessionId)
      throw Refused(Refusal::InvalidArgument, "Invalid presence");
    const UserPresence member = *removed;
    Leave(member.SessionId, party.id);
    this->hub.Push(member, "party_close", JsonObject{{"party_id", content.Get("party_id")}});
    return JsonObject();
  });
  hub.On("party_data_send", [this](Connection& from, const JsonNode& content) {
    const JsonObject message{{"party_id", content.Get("party_id")},
                             {"presence", ToWire(WithoutStatus(from.presence))},
                             {"op_code", content.Get("op_code")},
                             {"data", content.Get("data")}};
    TellOthers(Of(from.presence, content), from.presence.SessionId, "party_data", message);
    return JsonObject();
  });
  hub.On("party_matchmaker_add", [this](Connection& from, const JsonNode& content) {
    return Search(LedBy(from.presence, content), content);
  });
  hub.On("party_matchmaker_remove", [this](Connection& from, const JsonNode& content) {
    Party& party = LedBy(from.presence, content);
    this->matchmaker.Remove(content.Get("ticket").ToText(), party.id);
    return JsonObject();
  });
  connect(&hub, &RealtimeHub::Disconnected, this, [this](const UserPresence& presence) {
    QStringList left;
    for (const auto& [id, party] : parties)
      if (party.Member(presence.SessionId)) left += id;
    for (const QString& id : left) Leave(presence.SessionId, id);
  });
}

QStringList Parties::PartiesOf(const QString& userId) const {
  QStringList ids;
  for (const auto& [id, party] : parties)
    for (const UserPresence& member : party.members)
      if (member.UserId == userId) ids += id;
  return ids;
}

const UserPresence* Parties::Party::Member(const QString& session) const {
  const auto found = std::ranges::find(members, session, &UserPresence::SessionId);
  return found == members.end() ? nullptr : &*found;
}

Parties::Party& Parties::Of(const UserPresence& member, const JsonNode& content) {
  const auto found = parties.find(content.Get("party_id").ToText());
  if (found == parties.end() || !found->second.Member(member.SessionId))
    throw Refused(Refusal::InvalidArgument, "Party not found");
  return found->second;
}

Parties::Party& Parties::LedBy(const UserPresence& member, const JsonNode& content) {
  Party& party = Of(member, content);
  if (party.leader.SessionId != member.SessionId) throw Refused(Refusal::InvalidArgument, "Not party leader");
  return party;
}

void Parties::TellOthers(const Party& party, const QString& session, const QString& name,
                         const JsonNode& content) const {
  for (const UserPresence& member : party.members)
    if (member.SessionId != session) hub.Push(member, name, content);
}

static JsonNode Joins(const QString& party, const UserPresence& member) {
  return ToWire(PresenceEvent{{}, party, {}, {member}, {}});
}

JsonNode Parties::Create(const UserPresence& leader, int maxSize) {
  if (maxSize < 1 || maxSize > 256) throw Refused(Refusal::InvalidArgument, "Invalid party size");
  const QString id = QUuid::createUuid().toString(QUuid::WithoutBraces) + ".nakama1";
  const Party& party = parties[id] = {id, maxSize, {leader}, leader};
  hub.PushNext(leader, "party_presence_event", Joins(id, leader));
  return JsonObject{{"party", ToWire(party.SeenBy(leader))}};
}

void Parties::Join(const UserPresence& member, const QString& id) {
  const auto found = parties.find(id);
  if (found == parties.end()) throw Refused(Refusal::InvalidArgument, "Error joining party: party not found");
  Party& party = found->second;
  if (party.Member(member.SessionId)) return;
  if (party.members.size() >= party.maxSize)
    throw Refused(Refusal::InvalidArgument, "Error joining party: party full");
  matchmaker.RemoveAllOf(id);  // a ticket speaks for those who were there when it was drawn
  party.members += member;
  TellOthers(party, member.SessionId, "party_presence_event", Joins(id, member));
  hub.PushNext(member, "party", ToWire(party.SeenBy(member)));
  hub.PushNext(member, "party_presence_event", Joins(id, member));
}

void Parties::Leave(const QString& session, QString id) {
  Party& party = parties[id];
  const UserPresence left = *party.Member(session);
  matchmaker.RemoveAllOf(id);
  party.members.removeIf([&](const UserPresence& member) { return member.SessionId == session; });
  if (party.members.isEmpty()) {
    parties.erase(id);
    return;
  }
  TellOthers(party, session, "party_presence_event", ToWire(PresenceEvent{{}, id, {}, {}, {left}}));
  if (party.leader.SessionId == session) Promote(party, party.members.first());
}

void Parties::Close(Party& party) {
  matchmaker.RemoveAllOf(party.id);
  TellOthers(party, "", "party_close", JsonObject{{"party_id", party.id}});
  parties.erase(parties.find(party.id));
}

void Parties::Promote(Party& party, const UserPresence& member) {
  const UserPresence* promoted = party.Member(member.SessionId);
  if (!promoted) throw Refused(Refusal::InvalidArgument, "Invalid presence");
  party.leader = *promoted;
  TellOthers(party, "", "party_leader", ToWire(PartyLeader{party.id, party.leader}));
}

// Searching

// The ticket speaks for all who are in the party, ready or not.
JsonNode Parties::Search(Party& party, const JsonNode& content) {
  const PartyTicket ticket{party.id, matchmaker.Add(party.members, party.id, content)};
  TellOthers(party, party.leader.SessionId, "party_matchmaker_ticket", ToWire(ticket));
  return JsonObject{{"party_matchmaker_ticket", ToWire(ticket)}};
}

}  // namespace server
