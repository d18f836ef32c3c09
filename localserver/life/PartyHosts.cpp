/*
 * Lets bots lead parties of their own. Invite opens a party and notifies the player; presence
 * events and ready messages then keep members and ready up to date, until StartWhenReady sends a
 * full party straight into a match or a smaller one to the matchmaker. The map parties holds at
 * most one party for each leader. Timers keep the party's id and not a pointer, and ask Of again,
 * because the party may have been closed or replaced by then.
 */
#include "localserver/life/PartyHosts.h"

#include "model/GameConfig.h"

namespace server {

PartyHosts::PartyHosts(Residents& residents, PartyGuests& guests, Matches& matches,
                       Notifications& notifications)
    : PartyTalk(residents), guests(guests), matches(matches), notifications(notifications) {
  residents.On("party_presence_event", [this](Resident& bot, const JsonNode& content) {
    Hear(bot, FromJson<PresenceEvent>(content));
  });
  residents.On("party_data", [this](Resident& bot, const JsonNode& content) {
    Hear(bot, FromJson<RealtimeState>(content));
  });
  residents.On("matchmaker_matched", [this](Resident& bot, const JsonNode&) {
    // The search is over: newcomers are no longer hurried by Await, and a repeated ready message
    // can start the next one.
    if (const auto own = parties.find(bot.userId); own != parties.end()) own->second.hasStarted = false;
  });
}

// Null when the bot leads no party or a different one. The pointer is valid until Close erases the
// entry.
PartyHosts::Party* PartyHosts::Of(const Resident& bot, const QString& partyId) {
  const auto own = parties.find(bot.userId);
  return own != parties.end() && own->second.id == partyId ? &own->second : nullptr;
}

// Inviting

QString PartyHosts::Open(Resident& bot, int arenaId) {
  const Arenas::Arena& arena = *Arenas::Numbered(arenaId);
  // Otherwise the new entry would replace the old one while that party stayed open.
  if (const auto earlier = parties.find(bot.userId); earlier != parties.end()) Close(bot, earlier->second.id);
  const JsonNode answer = residents.Say(bot, "party_create", {{"open", true}, {"max_size", arena.players}});
  if (!answer) return {};
  const auto party = FromJson<RealtimeParty>(answer["party"]);
  parties[bot.userId] = {party.PartyId, arenaId, {{bot.userId, party.Self}}, {}, false};
  // The leader is a member from the start, so a size of 1 means that he is alone.
  residents.Later(90, 90, [this, &bot, id = party.PartyId] {
    if (const Party* own = Of(bot, id); own && own->members.Size() == 1) Close(bot, id);  // nobody came
  });
  return party.PartyId;
}

JsonObject PartyHosts::Invitation(const UserSmallData& host, const QString& partyId,
                                  const Arenas::Arena& arena) {
  return {{"party_id", partyId},
          {"sender_small_data", ToJson(host)},
          {"arena_type", arena.index},
          {"bet_amount", arena.fee},
          {"arena_id", arena.id}};
}

void PartyHosts::Invite(Resident& bot, const QString& userId, int arenaId) {
  if (guests.IsBusy(bot)) return;
  const QString partyId = Open(bot, arenaId);
  if (partyId.isEmpty()) return;
  const JsonObject invitation = Invitation(residents.CardOf(bot), partyId, *Arenas::Numbered(arenaId));
  notifications.Send(userId, 100, "Party Invite", invitation, bot.userId);
}

// Waiting together

void PartyHosts::Hear(Resident& bot, const PresenceEvent& event) {
  Party* party = Of(bot, event.PartyId);
  if (!party) return;
  for (const UserPresence& member : event.Leaves) {
    party->members.Remove(member.UserId);
    // The part after the first underscore is the numeric id that ready holds: name_123 gives 123.
    // It must go with the member, or the count in StartWhenReady would be too high.
    party->ready.removeAll(member.Username.section(u'_', 1));
  }
  for (const UserPresence& member : event.Joins) {
    party->members[member.UserId] = member;
    // If bots were greeted, too, the friend that Welcome brings would set off another welcome.
    if (!residents.Has(member.UserId)) Welcome(bot, party->id);
    if (party->hasStarted) Await(bot, party->id, member);
  }
  const bool onlyBots =
      std::ranges::all_of(party->members, [this](const auto& member) { return residents.Has(member.first); });
  // Joins alone don't close a party: until a player comes, there are only bots in it.
  if (event.Leaves.isEmpty()) return;
  if (onlyBots) return Close(bot, event.PartyId);
  if (party->hasStarted) StartWhenReady(bot, event.PartyId);  // its ticket has just ended
}

// The others search already, and the next ticket speaks for him, too.
void PartyHosts::Await(Resident& bot, const QString& partyId, const UserPresence& newcomer) {
  Tell(bot, partyId, PartyOpCodes::ReadyStatusAlert, PartyOpCodes::StartMatchMaker);
  // Who isn't ready after this delay is told to go; he stays in members until his leave event
  // arrives.
  residents.Later(10, 10, [this, &bot, partyId, newcomer] {
    const Party* party = Of(bot, partyId);
    if (party && party->members.Contains(newcomer.UserId) && !party->IsReady(newcomer))
      Tell(bot, partyId, PartyOpCodes::LeaderKickedMember, newcomer.Username);
  });
}

// In a party of four the leader brings a friend.
void PartyHosts::Welcome(Resident& bot, const QString& partyId) {
  residents.Later(1, 2, [this, &bot, partyId] {
    if (Of(bot, partyId)) Chat(bot, partyId, "خوش آمدی!");
  });
  residents.Later(15, 15, [this, &bot, partyId] { Remind(bot, partyId); });
  if (Arenas::Numbered(Of(bot, partyId)->arenaId)->players == 4)
    residents.Later(4, 7, [this, &bot, partyId] {
      // The friend is the bot with the next number, and after the last one comes 0. Join does
      // nothing when that bot is in the party already.
      if (Of(bot, partyId)) guests.Join(residents.At((bot.number + 1) % Bots::Count()), partyId);
    });
}

void PartyHosts::Remind(Resident& bot, const QString& partyId) {
  const Party* party = Of(bot, partyId);
  if (!party || party->hasStarted) return;
  Tell(bot, partyId, PartyOpCodes::ReadyStatusAlert);
  residents.Later(15, 15, [this, &bot, partyId] { Remind(bot, partyId); });
}

void PartyHosts::Hear(Resident& bot, const RealtimeState& message) {
  Party* party = Of(bot, message.PartyId);
  const auto opCode = PartyOpCodes(message.OpCode);
  if (!party || (opCode != PartyOpCodes::ReadyStatus && opCode != PartyOpCodes::NotReadyStatus)) return;
  const QString who = FromJsonText<QString>(QString::fromUtf8(message.Bytes()));
  // Removing before adding keeps each id in ready once, as the count needs. No removal means that
  // this member wasn't ready before; while a search runs, just such news leads to another start.
  const bool isNews = party->ready.removeAll(who) == 0;
  if (opCode == PartyOpCodes::NotReadyStatus) return;
  party->ready += who;
  if (isNews || !party->hasStarted)
    residents.Later(2.5, 4, [this, &bot, id = party->id] { StartWhenReady(bot, id); });
}

// Into the match

void PartyHosts::StartWhenReady(Resident& bot, const QString& partyId) {
  Party* party = Of(bot, partyId);
  if (!party || party->members.Size() < 2) return;
  // The leader isn't in ready, hence the 1: with 3 members, 2 ready ones suffice (2 + 1 = 3), and
  // 1 does not.
  if (party->ready.size() + 1 < party->members.Size()) return;
  party->hasStarted = true;
  residents.SetStatus(bot, "OnlineMatch");
  if (party->members.Size() == Arenas::Numbered(party->arenaId)->players)
    FillMatch(bot, *party);
  else
    Search(bot, *party);
}

MatchmakerData PartyHosts::DataOf(const Resident& bot, const Party& party) const {
  const Arenas::Arena& arena = *Arenas::Numbered(party.arenaId);
  MatchmakerData data(arena.players, arena.fee, Arena_Type(arena.index), arena.id);
  data.SetAsPartyMatchmaker({}, bot.username);
  for (const auto& [userId, member] : party.members)
    if (userId == bot.userId || party.IsReady(member))
      data.partyMembers[member.Username] = matches.CardOf(userId);
  return data;
}

void PartyHosts::FillMatch(Resident& bot, Party& party) {
  const MatchmakerData data = DataOf(bot, party);
  QList<MatchSeat> seats;
  FullPartyMatchData made{data, {}, bot.userId, {}};
  made.matchmakerData.partyMembers.Clear();  // a message has its limit
  // Each card is looked up by username, so every member must be in data, which holds when all are
  // ready. The message lists them by user id instead.
  for (const auto& [userId, member] : party.members) {
    const UserSmallData& card = data.partyMembers.At(member.Username);
    seats += matches.Player(userId, ToJson(card), party.members.Size());
    made.partyMembers[userId] = card;
  }
  made.matchID = matches.Create(party.arenaId, seats).id;
  Tell(bot, party.id, PartyOpCodes::FullPartyMatchCreated, made);
}

void PartyHosts::Search(Resident& bot, Party& party) {
  const MatchmakerData data = DataOf(bot, party);
  Tell(bot, party.id, PartyOpCodes::StartMatchMaker, data);
  const QString engine = GameConfig::Load().engineTag, arena = QString::number(party.arenaId);
  JsonObject properties{
      {"engine", engine}, {"arena", QString::number(int(data.arena_Type))}, {"arenaID", arena}};
  for (const auto& [username, card] : data.partyMembers) properties[username] = ToJsonText(card);
  // Equal minimum and maximum ask for exactly the arena's number of players. With engine e and
  // arena 40 the query is +properties.engine:e +properties.arenaID:40.
  residents.Say(bot, "party_matchmaker_add",
                {{"party_id", party.id},
                 {"query", QStringLiteral("+properties.engine:%1 +properties.arenaID:%2").arg(engine, arena)},
                 {"min_count", data.playerNumber},
                 {"max_count", data.playerNumber},
                 {"string_properties", properties}});
}

void PartyHosts::Close(Resident& bot, QString partyId) {
  // Erased before the message goes out, so events that come after it find no party through Of.
  parties.erase(bot.userId);
  residents.Say(bot, "party_close", {{"party_id", partyId}});
  residents.SetStatus(bot, "Menu");
}

}  // namespace server
