#include "localserver/realtime/Matches.h"

namespace server {

static constexpr int matchNotFound = 4;  // the socket's own code

Matches::Matches(RealtimeHub& hub, Users& users, Backend& backend)
    : bots(users, backend.accounts), hub(hub), users(users), backend(backend) {
  hub.On("match_join", [this](Connection& from, const JsonNode& content) {
    const QString id = content.Get("match_id").ToText();
    const UserPresence player = WithoutStatus(from.presence);
    const RealtimeMatch joined = Admitting(id, player.UserId).Join(player);
    const PresenceEvent event{id, {}, {}, {player}, {}};
    this->hub.PushNext(player, "match_presence_event", ToWire(event));
    return JsonObject{{"match", ToWire(joined)}};
  });
  hub.On("match_leave", [this](Connection& from, const JsonNode& content) {
    if (Match* match = Find(content.Get("match_id").ToText())) match->Leave(from.presence);
    return JsonObject();
  });
  hub.On("match_data_send", [this](Connection& from, const JsonNode& content) {
    const auto state = FromJson<RealtimeState>(content);
    if (Match* match = Find(state.MatchId))
      match->Receive(from.presence, OpCodes{state.OpCode}, QString::fromUtf8(state.Bytes()));
    return JsonObject();
  });
  hub.Procedure(
      "match_full_party",
      R"({"player_count": 0, "small_datas": {}, "party_data": {"leader_uuid": "", "member_uuids": [""]}, "arenaID": 0})",
      [this](const QString& userId, const JsonNode& payload) { return CreateForParty(userId, payload); });
  connect(&hub, &RealtimeHub::Disconnected, this, [this](const UserPresence& presence) {
    for (const auto& [id, match] : matches) match->Leave(presence);
  });
}

Match* Matches::Find(const QString& id) const {
  const auto found = matches.find(id);
  return found == matches.end() ? nullptr : found->second.get();
}

bool Matches::IsIn(const QString& id, int account) const {
  const Match* match = Find(id + ".nakama1");
  return match && match->HasSeatOf(account);
}

Match& Matches::Admitting(const QString& id, const QString& userId) const {
  Match* match = Find(id);
  if (!match || !match->Admits(userId)) throw RealtimeError(matchNotFound, "Match not found");
  return *match;
}

MatchSeat Matches::Player(const QString& userId, const JsonNode& card, int partySize) const {
  MatchSeat seat;
  seat.player.PlayerType = bots.Has(userId) ? MatchPlayerType::Bot : MatchPlayerType::User;
  seat.player.UserID = userId;
  seat.card = card;
  seat.partySize = partySize;
  seat.account = users.At(userId).Username.section(u'_', 1).toInt();
  return seat;
}

Match& Matches::Create(int arenaId, const QList<MatchSeat>& players) {
  auto created = std::make_unique<Match>(hub, backend, pace, arenaId, players);
  Match& match = *created;
  match.Finished.Add(this, [this, id = match.id] {
    auto finished = matches.extract(id);
    if (!finished.empty()) finished.mapped().release()->deleteLater();
  });
  match.Won.Add(this, [this](const MatchSeat& seat) { Won.Raise(seat); });
  matches[match.id] = std::move(created);
  return match;
}

UserSmallData Matches::CardOf(const QString& userId) const {
  const JsonNode metadata = JsonNode::ParseJsonString(users.At(userId).Metadata);
  return FromJson<UserSmallData>(metadata.Get("user_small_data"));
}

JsonNode Matches::CreateForParty(const QString& userId, const JsonNode& wanted) {
  const int count = wanted["player_count"].ToInt();
  QList<MatchSeat> players;
  for (const auto& [username, card] : wanted["small_datas"].Members())
    if (const RealtimeUser* user = users.Named(username)) players += Player(user->Id, card, count);
  const bool isOwn =
      std::ranges::any_of(players, [&](const MatchSeat& seat) { return seat.player.UserID == userId; });
  if ((count != 2 && count != 4) || players.size() != count || !isOwn)
    throw Refused(Refusal::InvalidArgument, "The party doesn't fill a match.");
  return JsonObject{{"match_id", Create(wanted["arenaID"].ToInt(), players).id}};
}

}  // namespace server
