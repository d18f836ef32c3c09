#include "realtime/Matchmaking.h"

#include "engine/GlobalVariables.h"
#include "model/AccountManager.h"
#include "model/EventBroker.h"
#include "model/GameConfigurationManager.h"
#include "realtime/ServerRpcs.h"
#include "realtime/UserRecords.h"
#include "realtime/party/CreateFullPartyMatchData.h"
#include "realtime/social/FriendSuggestions.h"
#include "services/analytics/BIManager.h"
#include "services/texts/UtilityService.h"

namespace {

const QString partyProperty = QStringLiteral("party_data_");  // and the numeric id of the ticket's owner

std::shared_ptr<User> OwnUser() {
  return Account()->userModel;
}

// Only tickets of the same kind of client, arena and rules match.
QString Query(const JsonNode& properties) {
  QStringList terms;
  for (const char* name : {"engine", "arenaID", "gameplayVersion", "difficulty"})
    if (properties.ContainsKey(name))
      terms += QStringLiteral("+properties.%1:%2").arg(name, properties[name].ToText());
  return terms.join(u' ');
}

PartyMatchmakingData PartyOf(const QString& leaderUuid, const Matchmaking::Cards& members) {
  PartyMatchmakingData party{leaderUuid, {}};
  for (const auto& [key, card] : members)
    if (card.uuid != leaderUuid) party.MemberUUIDs += card.uuid;
  return party;
}

// What a matched player's ticket tells of it.
struct MatchedPlayer {
  UserSmallData card;
  PartyMatchmakingData party;
  std::optional<MatchDifficulty> difficulty;

  explicit MatchedPlayer(const MatchmakerUser& user) {
    const QString& username = user.Presence.Username;
    const bool hasCard = Guarded("a matched player's card", [&] {
      card = FromJsonText<UserSmallData>(user.StringProperties.At(username));
    });
    if (!hasCard) {
      card = UserRecords::PlaceholderCard(username);
      GlobalLogger::LogError("userSmallData is null " + username);
    }
    card.velmoraNumericId = UtilityService::GetVelmoraNumericId(username);  // a card may say anything
    party.LeaderUUID = card.uuid;
    for (const auto& property : user.StringProperties)
      if (property.first.startsWith(partyProperty))
        Guarded("a matched party", [&] { party = FromJsonText<PartyMatchmakingData>(property.second); });
    difficulty = EnumFromName<MatchDifficulty>(user.StringProperties.Get("difficulty"));
    if (difficulty == MatchDifficulty::NOTHING) difficulty.reset();
  }
};

void ReportMissingCard(const QString& username) {
  Analytics()->GameAnalyticsDesign("Nakama", "UserNameConflit",
                                   username + "_Tarnwick" + OwnUser()->velmoraNumericId);
}

}  // namespace

Matchmaking::Matchmaking(NakamaConnection& connection, MatchEntry& entry, Parties& parties)
    : connection(connection), entry(entry), parties(parties) {
  connection.OnNewSocket([this](NakamaSocket& socket, QObject* owner) {
    socket.ReceivedMatchmakerMatched.Add(owner, [this](const MatchmakerMatched& matched) {
      Launch("joining the match that was found", OnReceivedMatchmakerMatched(matched));
    });
  });
}

// Searching

JsonObject Matchmaking::Properties(int arenaType, int arenaID, const PartyMatchmakingData& party) const {
  const auto configuration = Configuration();
  return {{"engine", configuration->gameConfig->engineTag},
          {"arena", QString::number(arenaType)},
          {"arenaID", QString::number(arenaID)},
          {"gameplayVersion", QString::number(configuration->GameplayVersionCode)},
          {partyProperty + OwnUser()->velmoraNumericId, ToJsonText(party)}};
}

QCoro::Task<> Matchmaking::FindMatchRequest(int playerNumber, int arenaType, int arenaID,
                                            std::optional<MatchDifficulty> matchDifficulty) {
  if (!connection.IsConnected()) throw RealtimeError(0, "ERROR in FindMatch");
  const auto user = OwnUser();
  JsonObject properties = Properties(arenaType, arenaID, {user->uuid, {}});
  properties.Add(user->RealtimeName(), ToJsonText(user->GetUserSmallData()));
  if (matchDifficulty) properties.Add("difficulty", EnumName(*matchDifficulty));
  const JsonObject wanted{{"string_properties", properties}};
  co_await Search("matchmaker", wanted, playerNumber);
}

QCoro::Task<> Matchmaking::FindMatchPartyRequest(int playerNumber, int arenaType, int arenaID,
                                                 Cards userSmallDatas) {
  if (!connection.IsConnected() || !parties.GetParty()) throw RealtimeError(0, "ERROR in FindMatchParty");
  JsonObject properties = Properties(arenaType, arenaID, PartyOf(OwnUser()->uuid, userSmallDatas));
  for (const auto& [username, card] : userSmallDatas) properties[username] = ToJsonText(card);
  const JsonObject wanted{{"party_id", parties.GetPartyID()}, {"string_properties", properties}};
  co_await Search("party_matchmaker", wanted, playerNumber);
}

QCoro::Task<> Matchmaking::Search(QString kind, JsonObject wanted, int playerNumber) {
  GlobalLogger::Log(wanted["string_properties"].ToJsonString());
  wanted.Add("query", Query(wanted["string_properties"]));
  wanted.Add("min_count", playerNumber);
  wanted.Add("max_count", playerNumber);
  return entry.Search(kind, wanted);
}

QCoro::Task<> Matchmaking::CancelMatchmaking() {
  const auto self = connection.shared_from_this();
  const QString party = parties.GetPartyID();
  co_await Launch("giving up the search", entry.Withdraw());
  if (parties.GetPartyID() == party) co_await parties.CloseParty();
}

// Found by the server

QCoro::Task<> Matchmaking::OnReceivedMatchmakerMatched(MatchmakerMatched matched) {
  const auto self = connection.shared_from_this();
  const bool joined = co_await entry.Follow(matched);
  if (!joined) co_return;
  EventBroker::Parties matchedParties;
  EventBroker::Difficulties difficulties;
  Cards cards;
  for (const MatchmakerUser& user : matched.Users) {
    for (const QString& property : user.StringProperties.Keys())
      GlobalLogger::Log("user properties " + property);
    const MatchedPlayer player(user);
    if (!user.StringProperties.Contains(user.Presence.Username) &&
        user.Presence.UserId == connection.GetNakamaUserId())
      ReportMissingCard(user.Presence.Username);
    if (!matchedParties.Contains(player.party.LeaderUUID))
      matchedParties[player.party.LeaderUUID] = player.party.MemberUUIDs;
    difficulties[user.Presence.Username] = player.difficulty;
    cards[player.card.velmoraNumericId] = player.card;
    FriendSuggestions::AddSuggestionsFriend(player.card.velmoraNumericId, player.card);
  }
  GlobalVariables::SetLastMatchPlayerNumber(int(matched.Users.size()));
  Events()->CallFoundMatch(matchedParties, &difficulties, cards);
}

// Made for a party that fills it

QCoro::Task<QString> Matchmaking::LeaderCreateMatch(int playerCount, int arenaID, Cards smallDatas) {
  CreateFullPartyMatchData wanted{playerCount, {}, PartyOf(OwnUser()->uuid, smallDatas), arenaID};
  for (const auto& [key, card] : smallDatas) wanted.SmallDatas[card.RealtimeName()] = card;
  const auto answer = co_await Call(connection, CreateMatchFullPartyRpc, ToJson(wanted));
  if (answer) co_return answer.Message->MatchID;
  LogRefusal("Create full party match", answer.Code);
  co_return QStringLiteral("");
}

QCoro::Task<> Matchmaking::JoinFullPartyMatch(FullPartyMatchData made, bool tellsLeader) {
  const auto self = connection.shared_from_this();
  if (made.matchID.isEmpty()) co_return;  // none could be made
  const JsonObject match{{"match_id", made.matchID}};
  const bool joined = co_await entry.JoinMatch(match);
  if (!joined) co_return;

  entry.currentMatch->Presences += parties.onlinePartyMembers.Values();
  const Cards& members = made.partyMembers;
  const QString leader = members.Get(made.partyLeaderUserId).uuid;
  Cards cards;
  for (const auto& [userId, card] : members) cards[card.velmoraNumericId] = card;
  GlobalVariables::SetLastMatchPlayerNumber(members.Size());
  const EventBroker::Parties party{{leader, PartyOf(leader, members).MemberUUIDs}};
  Events()->CallFoundMatch(party, nullptr, cards);
  if (tellsLeader) parties.SendPartyOpCode(PartyOpCodes::FullPartyMatchJoined);
}

QCoro::Task<> Matchmaking::PartyLeaderJoinFullPartyMatch(FullPartyMatchData fullPartyMatchData) {
  return JoinFullPartyMatch(std::move(fullPartyMatchData), false);
}

QCoro::Task<> Matchmaking::PartyMemberJoinFullPartyMatch(FullPartyMatchData fullPartyMatchData) {
  return JoinFullPartyMatch(std::move(fullPartyMatchData), true);
}
