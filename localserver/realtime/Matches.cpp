#include "localserver/realtime/Matches.h"

#include "realtime/party/CreateFullPartyMatchData.h"

namespace server {

static constexpr int matchNotFound = 4;  // the socket's own code

Matches::Matches(RealtimeHub& hub, Users& users, Accounts& accounts)
    : bots(users, accounts), hub(hub), users(users), accounts(accounts) {
  hub.On("match_join", [this](Connection& from, const JsonNode& content) {
    const QString id = content.Get("match_id").ToText();
    const RealtimeMatch joined = Admitting(id, from.presence.UserId).Join(from.presence);
    const PresenceEvent event{id, {}, {}, {from.presence}, {}};
    this->hub.PushNext(from.presence.UserId, "match_presence_event", ToWire(event));
    return JsonObject{{"match", ToWire(joined)}};
  });
  hub.On("match_leave", [this](Connection& from, const JsonNode& content) {
    if (Match* match = Find(content.Get("match_id").ToText())) match->Leave(from.presence.UserId);
    return JsonObject();
  });
  hub.On("match_data_send", [this](Connection& from, const JsonNode& content) {
    const auto state = FromJson<RealtimeState>(content);
    if (Match* match = Find(state.MatchId))
      match->Receive(from.presence, OpCodes{state.OpCode}, QString::fromUtf8(state.Bytes()));
    return JsonObject();
  });
  hub.Procedure("match_full_party", [this](const QString& userId, const JsonNode& payload) {
    return CreateForParty(userId, payload);
  });
  connect(&hub, &RealtimeHub::Disconnected, this, [this](const UserPresence& presence) {
    for (const auto& [id, match] : matches) match->Leave(presence.UserId);
  });
}

Match* Matches::Find(const QString& id) const {
  const auto found = matches.find(id);
  return found == matches.end() ? nullptr : found->second.get();
}

Match& Matches::Admitting(const QString& id, const QString& userId) const {
  Match* match = Find(id);
  if (!match || !match->Admits(userId)) throw RealtimeError(matchNotFound, "Match not found");
  return *match;
}

MatchPlayer Matches::Player(const QString& userId, const UserSmallData& card) const {
  MatchPlayer player;
  player.PlayerType = MatchPlayerType::User;
  player.UserID = userId;
  player.SmallData = card;
  player.SmallData.velmoraNumericId = users.At(userId).Username.section(u'_', 1);
  return player;
}

Match& Matches::Create(int arenaId, QList<MatchPlayer> players) {
  auto created = std::make_unique<Match>(hub, accounts, pace, arenaId, players);
  Match& match = *created;
  match.Finished.Add(this, [this, id = match.id] {
    auto finished = matches.extract(id);
    if (!finished.empty()) finished.mapped().release()->deleteLater();
  });
  matches[match.id] = std::move(created);
  return match;
}

JsonNode Matches::CreateForParty(const QString& userId, const JsonNode& payload) {
  const auto wanted = FromJson<CreateFullPartyMatchData>(payload);
  QList<MatchPlayer> players;
  for (const auto& [username, card] : wanted.SmallDatas)
    if (const RealtimeUser* user = users.Named(username)) players += Player(user->Id, card);
  const bool isOwn = std::any_of(players.begin(), players.end(),
                                 [&](const MatchPlayer& player) { return player.UserID == userId; });
  if ((wanted.PlayerCount != 2 && wanted.PlayerCount != 4) || players.size() != wanted.PlayerCount || !isOwn)
    throw Refused(Refusal::InvalidArgument, "The party doesn't fill a match.");
  return JsonObject{{"match_id", Create(int(wanted.ArenaID), players).id}};
}

}  // namespace server
