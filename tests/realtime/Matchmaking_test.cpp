/*
 * Checks what goes to the server when a player or a party looks for a match, and what the game
 * learns when one is found. The fixture prepares answers that come at once, so a test can wait for
 * a request and then read what was asked. Tickets carry a query, the cards and the uuids of the
 * party; the announcement brings such properties back, and they end up in FoundMatch. A full party
 * takes another way, through an rpc that gives it a match directly.
 */
#include "engine/GlobalVariables.h"
#include "realtime/RealtimeTest.h"

using testing::ElementsAre;

namespace {

UserSmallData Card(const QString& id) {
  UserSmallData card;
  card.uuid = "uuid" + id;
  card.velmoraNumericId = id;
  return card;
}

class MatchmakingTest : public RealtimeTest {
 protected:
  MatchmakingTest() {
    server.answers["match_join"] = JsonObject{{"match", JsonObject{{"match_id", "m1"}}}};
    for (const char* question : {"matchmaker_remove", "party_matchmaker_remove", "party_close"})
      server.answers[question] = JsonObject();
    server.answers["party_create"] = JsonObject{{"party", Party()}};
    server.answers["matchmaker_add"] = JsonObject{{"matchmaker_ticket", JsonObject{{"ticket", "ticket1"}}}};
    Connect();
    // One text for each FoundMatch: the parties as JSON, the difficulties if there are any, then
    // the card keys. A full party's match has no difficulties, so there the keys follow the
    // parties directly.
    events->FoundMatch.Add(&owner, [this](const auto& parties, const auto* difficulties, const auto& cards) {
      found += ToJsonText(parties) + (difficulties ? ToJsonText(*difficulties) : QString()) +
               cards.Keys().join(u',');
    });
  }
  JsonObject Party() const {
    const JsonObject self = FakeRealtimeServer::Presence("u42", "Tarnwick_42");
    return {{"party_id", "p1"}, {"max_size", 4}, {"self", self}, {"leader", self}};
  }

  QObject owner;
  QStringList found;
};

}  // namespace

TEST_F(MatchmakingTest, ASoloTicketMeetsItsLikeOnly) {
  // The 4 becomes min_count, the 3 the property arena and the 12 the arenaID in the query. The
  // second search names no difficulty, and then the query must not contain one either.
  QCoro::waitFor(nakama->FindMatchRequest(4, 3, 12, MatchDifficulty::Easy));
  QCoro::waitFor(nakama->FindMatchRequest(2, 3, 12));
  const QList<JsonNode> tickets = server.Asked("matchmaker_add");
  ASSERT_EQ(tickets.size(), 2);
  EXPECT_EQ(tickets[0]["query"].ToText(),
            "+properties.engine:E1 +properties.arenaID:12 +properties.gameplayVersion:57 "
            "+properties.difficulty:Easy");
  const JsonNode properties = tickets[0]["string_properties"];
  EXPECT_EQ(properties["party_data_42"].ToText(), R"({"leader_uuid":"uuid42","member_uuids":[]})");
  EXPECT_EQ(FromJsonText<UserSmallData>(properties["Tarnwick_42"].ToText()).velmoraNumericId, "42");
  EXPECT_EQ(properties["arena"].ToText(), "3");
  EXPECT_EQ(tickets[0]["min_count"].ToInt(), 4);
  EXPECT_FALSE(tickets[1]["query"].ToText().contains("difficulty"));
}

TEST_F(MatchmakingTest, APartysTicketNamesItsMembers) {
  EXPECT_TRUE(Fails(nakama->FindMatchPartyRequest(4, 3, 12, {})));
  QCoro::waitFor(nakama->CreateParty(4));
  // The leader's own card is among the members, but he must not appear in member_uuids: of uuid42
  // and uuid7 only uuid7 is left there.
  const Matchmaking::Cards members{{"Tarnwick_42", Card("42")}, {"Tarnwick_7", Card("7")}};
  QCoro::waitFor(nakama->FindMatchPartyRequest(4, 3, 12, members));
  const JsonNode ticket = server.Asked("party_matchmaker_add").value(0);
  EXPECT_EQ(ticket["party_id"].ToText(), "p1");
  EXPECT_EQ(ticket["string_properties"]["party_data_42"].ToText(),
            R"({"leader_uuid":"uuid42","member_uuids":["uuid7"]})");
  EXPECT_TRUE(ticket["string_properties"].ContainsKey("Tarnwick_7"));
}

TEST_F(MatchmakingTest, ATicketIsWithdrawnOnceAndByItsKind) {
  QCoro::waitFor(nakama->CreateParty(4));  // whose leader searches alone
  QCoro::waitFor(nakama->FindMatchRequest(4, 3, 12));
  QCoro::waitFor(nakama->CancelMatchmaking());
  QCoro::waitFor(nakama->CancelMatchmaking());
  EXPECT_EQ(server.Asked("matchmaker_remove").size(), 1);
  EXPECT_EQ(server.Asked("party_matchmaker_remove").size(), 0);

  const auto search = nakama->FindMatchRequest(4, 3, 12);
  // The cancellation must still withdraw the ticket once it is known, which brings the count from
  // 1 to 2.
  const auto cancel = nakama->CancelMatchmaking();  // before the ticket is there
  EXPECT_TRUE(Until([&] { return server.Asked("matchmaker_remove").size() == 2; }));
}

TEST_F(MatchmakingTest, ATicketThatCannotBeWithdrawnStillClosesTheParty) {
  QCoro::waitFor(nakama->CreateParty(4));
  QCoro::waitFor(nakama->FindMatchPartyRequest(4, 3, 12, {}));
  server.answers["party_matchmaker_remove"] = JsonObject{{"error", JsonObject{{"message", "gone"}}}};
  QCoro::waitFor(nakama->CancelMatchmaking());
  EXPECT_EQ(server.Asked("party_close").size(), 1);
  EXPECT_FALSE(nakama->GetParty());
}

TEST_F(MatchmakingTest, TellsWhomTheServerFound) {
  const auto user = [](const QString& id, const QString& party, const QString& difficulty, bool hasCard) {
    JsonObject properties{{"difficulty", difficulty}, {"party_data_7", party}};
    if (hasCard) properties.Add("Tarnwick_" + id, ToJsonText(Card(id)));
    return JsonObject{{"presence", FakeRealtimeServer::Presence("u" + id, "Tarnwick_" + id)},
                      {"string_properties", properties}};
  };
  const QString party = R"({"leader_uuid":"uuid7","member_uuids":["uuid8"]})";
  const JsonArray users{user("7", party, "Hard", true), user("8", party, "NOTHING", true),
                        user("42", "broken", "", false)};
  QCoro::waitFor(nakama->FindMatchRequest(4, 3, 12));
  server.Push("matchmaker_matched", JsonObject{{"ticket", "ticket1"}, {"token", "t"}, {"users", users}});
  ASSERT_TRUE(Until([&] { return !found.isEmpty(); }));
  // Players 7 and 8 carry the same party, which is listed once; a text that is no party still
  // gives an entry without members. "Hard" turns into 3, while "NOTHING" becomes null. Player 42
  // is listed although he brought no card.
  EXPECT_THAT(found, ElementsAre(R"({"uuid7":["uuid8"],"":[]})"
                                 R"({"Tarnwick_7":3,"Tarnwick_8":null,"Tarnwick_42":null})"
                                 "7,8,42"));
  // The number is that of the users found, 3, and not the 4 that were asked for.
  EXPECT_EQ(GlobalVariables::LastMatchPlayerNumber(), 3);
  EXPECT_EQ(server.Asked("match_join").value(0)["token"].ToText(), "t");
  EXPECT_EQ(QStringList(analytics->sent).filter("UserNameConflit:Tarnwick_42_Tarnwick42").size(), 1);
}

TEST_F(MatchmakingTest, AFullPartyGetsAMatchOfItsOwn) {
  // The answer is JSON within text twice over: payload is a text that holds an object, and its
  // message is a text that holds the match_id.
  server.answers["POST rpc/match_full_party"] =
      JsonObject{{"payload", R"({"success":true,"code":200,"message":"{\"match_id\":\"m1\"}"})"}};
  const Matchmaking::Cards cards{{"u42", Card("42")}, {"u7", Card("7")}};
  EXPECT_EQ(QCoro::waitFor(nakama->LeaderCreateMatch(2, 12, cards)), "m1");
  const auto wanted = JsonNode::ParseJsonString(server.Asked("POST rpc/match_full_party").value(0).ToText());
  // The cards came keyed by user id, u42 and u7, but are sent under Tarnwick_42 and Tarnwick_7.
  EXPECT_EQ(wanted["small_datas"].Members().Keys(), QStringList({"Tarnwick_42", "Tarnwick_7"}));
  EXPECT_EQ(wanted["party_data"].ToJsonString(), R"({"leader_uuid":"uuid42","member_uuids":["uuid7"]})");
  // A failed rpc gives an empty id instead of an exception.
  server.statuses["POST rpc/match_full_party"] = 500;
  EXPECT_EQ(QCoro::waitFor(nakama->LeaderCreateMatch(2, 12, cards)), "");

  QCoro::waitFor(nakama->CreateParty(2));
  // u7 leads this time, so uuid42 becomes the member. The party is then told with op code 501.
  QCoro::waitFor(nakama->PartyMemberJoinFullPartyMatch({{}, "m1", "u7", cards}));
  Settle();
  EXPECT_THAT(found, ElementsAre(R"({"uuid7":["uuid42"]}42,7)"));
  EXPECT_THAT(server.MatchStates("party_data_send"), ElementsAre("501 501"));
  EXPECT_EQ(GlobalVariables::LastMatchPlayerNumber(), 2);
}
