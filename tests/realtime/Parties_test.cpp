/*
 * Checks the life of a party from joining to its end, and which party messages the game may hear.
 * Enter asks to join and then pushes the party as the server would, with player 7 as leader and
 * the own player u42 as member. Later events go through Tell, which settles before the next check,
 * while the fixture notes the op codes and the names of those who joined. The members, the sent
 * invitations and the agreed match are state inside nakama, which the tests change and read back.
 */
#include "engine/GlobalVariables.h"
#include "model/ProgressionManager.h"
#include "realtime/RealtimeTest.h"
#include "realtime/party/PartyPlayer.h"

using testing::ElementsAre;
using testing::IsEmpty;

namespace {

JsonObject Ali() {
  return FakeRealtimeServer::Presence("u7", "Tarnwick_7");
}

class PartiesTest : public RealtimeTest {
 protected:
  PartiesTest() {
    for (const char* done : {"party_join", "party_leave", "party_close", "party_matchmaker_remove"})
      server.answers[done] = JsonObject();
    Connect();
    events->ReceivedPartyData.Add(&owner, [this](PartyOpCodes code, const auto&) { data += int(code); });
    events->ReceivedJoins.Add(&owner, [this](const auto& players) { joined += players.first().Username; });
  }
  // The party of player 7 and the own one.
  void Enter(const QString& id = "p1.nakama1") {
    QCoro::waitFor(nakama->EnterParty(id));
    const JsonObject self = FakeRealtimeServer::Presence("u42", "Tarnwick_42");
    server.Push("party", JsonObject{{"party_id", id},
                                    {"max_size", 2},
                                    {"self", self},
                                    {"leader", Ali()},
                                    {"presences", JsonArray{Ali(), self}}});
    Settle();
  }
  void Tell(const char* event, const JsonObject& content) {
    server.Push(event, content);
    Settle();
  }

  QObject owner;
  QList<int> data;
  QStringList joined;
};

}  // namespace

TEST_F(PartiesTest, MembersComeAndGo) {
  EXPECT_TRUE(nakama->IsPartyLeader());
  Enter();
  EXPECT_FALSE(nakama->IsPartyLeader());
  EXPECT_TRUE(nakama->IsPartyFull());
  nakama->sentPartyInviteDictionary["8"] = {};
  const JsonObject sara = FakeRealtimeServer::Presence("u8", "Tarnwick_8");
  const JsonObject self = FakeRealtimeServer::Presence("u42", "Tarnwick_42");
  Tell("party_presence_event", {{"party_id", "p1.nakama1"}, {"joins", JsonArray{self, sara}}});
  Tell("party_presence_event", {{"party_id", "another"}, {"joins", JsonArray{Ali()}}});
  // Of the two joins only player 8 is reported, as the own player is no newcomer, and the event of
  // another party is ignored. Three are online: 7, 42 and 8.
  EXPECT_THAT(joined, ElementsAre("Tarnwick_8"));
  EXPECT_EQ(nakama->joinedPartyMembers.size(), 1);
  EXPECT_EQ(nakama->onlinePartyMembers.Size(), 3);
  Tell("party_presence_event", {{"party_id", "p1.nakama1"}, {"leaves", JsonArray{sara}}});
  EXPECT_EQ(nakama->leavedPartyMembers.size(), 1);
  EXPECT_TRUE(nakama->sentPartyInviteDictionary.IsEmpty());
  Tell("party_leader", {{"party_id", "p1.nakama1"}, {"presence", self}});
  EXPECT_TRUE(nakama->IsPartyLeader());
}

// The old session of a member who changed his network leaves late.
TEST_F(PartiesTest, AMemberStaysWhoIsBackBeforeHeLeft) {
  Enter();
  QStringList left;
  events->ReceivedLeaves.Add(&owner, [&](const auto& players) { left += players.first().Username; });
  JsonObject newer = Ali();
  // The same player under a new session counts as gone and back at once, which gives one leave and
  // one join. The later leave names the old session and must change nothing, or the party would
  // lose somebody who is there.
  newer.Add("session_id", "s2");
  Tell("party_presence_event", {{"party_id", "p1.nakama1"}, {"joins", JsonArray{newer}}});
  EXPECT_THAT(left, ElementsAre("Tarnwick_7")) << "he isn't ready any more";
  EXPECT_THAT(joined, ElementsAre("Tarnwick_7"));
  Tell("party_presence_event", {{"party_id", "p1.nakama1"}, {"leaves", JsonArray{Ali()}}});
  EXPECT_EQ(left.size(), 1);
  EXPECT_TRUE(nakama->IsPartyFull());
}

// Whoever was there before the player is counted, too; and the server may tell twice that somebody came.
TEST_F(PartiesTest, AMemberIsUndecidedUntilHeSaysYes) {
  Enter();
  // Player 7 sent no join event, so his waiting time has to run from the own entry; 3 on the clock
  // gives more than 2.
  GameClock::Instance().Advance(3);
  EXPECT_GT(nakama->UndecidedFor("Tarnwick_7"), 2);
  server.PushPartyData(5, R"("7")", Ali());
  Settle();
  // A repeated join with the same session must not undo the yes.
  Tell("party_presence_event", {{"party_id", "p1.nakama1"}, {"joins", JsonArray{Ali()}}});
  EXPECT_TRUE(nakama->IsReady("Tarnwick_7"));
  EXPECT_EQ(nakama->UndecidedFor("Tarnwick_7"), 0);
}

TEST_F(PartiesTest, NothingIsLeftOfAPartyThatEnded) {
  // Party, members and invitations have to go together, whether the server closes the party, the
  // player leaves or closes it, or the socket breaks. When another party takes its place, the
  // invitations alone are checked, since there is a new party by then.
  const auto isForgotten = [this] {
    return !nakama->GetParty() && nakama->onlinePartyMembers.IsEmpty() &&
           nakama->sentPartyInviteDictionary.IsEmpty();
  };
  Enter();
  Tell("party_close", {{"party_id", "another"}});
  EXPECT_FALSE(isForgotten());
  Tell("party_close", {{"party_id", "p1.nakama1"}});
  EXPECT_TRUE(isForgotten());

  Enter();
  nakama->sentPartyInviteDictionary["8"] = {};
  QCoro::waitFor(nakama->LeaveParty());
  EXPECT_TRUE(isForgotten());

  Enter();
  nakama->sentPartyInviteDictionary["8"] = {};
  Enter("p2");
  EXPECT_TRUE(nakama->sentPartyInviteDictionary.IsEmpty());
  // Even a refused request must not hold the player in the party.
  server.answers["party_leave"] = JsonObject{{"error", JsonObject{{"message", "gone"}}}};
  QCoro::waitFor(nakama->CloseParty());
  EXPECT_TRUE(isForgotten());

  Enter();
  server.socket->abort();
  EXPECT_TRUE(Until(isForgotten));
}

TEST_F(PartiesTest, MessagesComeFromWhomTheyMust) {
  const JsonObject sara = FakeRealtimeServer::Presence("u8", "Tarnwick_8");
  const struct {
    int opCode;
    const char* payload;  // as player 7, who leads, would send it
  } cases[] = {{1, "{}"},
               {4, R"({"velmroaNumericId":"7","msg":"hi"})"},
               {5, R"("7")"},
               {6, R"("7")"},
               {7, "7"},
               {9, R"({"id":"7","blockedList":""})"},
               {301, R"("7")"},
               {500, "{}"},
               {600, R"("Tarnwick_42")"}};
  Enter();
  // Op codes 1 and 500 count only for a player who agreed to that match; the default data fits the
  // empty contents sent here.
  nakama->agreed = MatchmakerData();
  for (const auto& [opCode, payload] : cases) {
    data.clear();
    // The same content from player 8, who isn't in this party, must be dropped; from 7 it gets
    // through.
    server.PushPartyData(opCode, payload, sara);
    Settle();
    EXPECT_THAT(data, IsEmpty()) << opCode;
    server.PushPartyData(opCode, payload, Ali());
    Settle();
    EXPECT_THAT(data, ElementsAre(opCode));
  }
  nakama->KickPartyPlayer("Tarnwick_8");
  nakama->SendPartyOpCode(PartyOpCodes::FullPartyMatchJoined);
  Settle();
  // A kick carries the username as JSON text, hence the quotes; 501 carries its own number.
  EXPECT_THAT(server.MatchStates("party_data_send"), ElementsAre(R"(600 "Tarnwick_8")", "501 501"));
}

TEST_F(PartiesTest, NobodyIsLedIntoAnotherMatchThanHeSaidYesTo) {
  const struct {
    int opCode;
    const char* payload;
    bool counts;
  } cases[] = {{1, R"({"playerNumber":4,"arenaID":40})", true},
               {1, R"({"playerNumber":4,"arenaID":43})", false},
               {1, R"({"playerNumber":2,"arenaID":40})", false},
               {500, R"({"matchmakerData":{"playerNumber":4,"arenaID":40}})", true},
               {500, R"({"matchmakerData":{"playerNumber":4,"arenaID":43}})", false},
               {501, "501", false}};  // the host's own
  Enter();
  for (const bool isReady : {false, true}) {
    // Before he agrees nothing counts. Afterwards player number and arena must both fit 4 and 40:
    // arena 43 fails, and so does player number 2.
    nakama->agreed = isReady ? std::optional(MatchmakerData(4, 100, {}, 40)) : std::nullopt;
    for (const auto& [opCode, payload, counts] : cases) {
      data.clear();
      server.PushPartyData(opCode, payload, Ali());
      Settle();
      EXPECT_EQ(data.size(), isReady && counts) << opCode << payload;
    }
  }
}

// Two invitations are accepted one after the other, and the server is slow.
TEST_F(PartiesTest, TheLatestWishCounts) {
  server.answers["party_join"] = JsonNode();
  // The second wish waits for the answer to the first, so there is one party_join at first.
  const auto first = nakama->JoinParty("p1"), second = nakama->JoinParty("p2");
  ASSERT_TRUE(Until([&] { return server.Asked("party_join").size() == 1; }));
  // Has to come before the answer for p1, because the join of p2 follows it and needs an answer at
  // once.
  server.answers["party_join"] = JsonObject();
  server.Answer("party_join", JsonObject());
  ASSERT_TRUE(Until([&] { return nakama->GetPartyID() == "p2"; }));
  Settle();
  EXPECT_EQ(QCoro::waitFor(nakama->JoinParty("p2")), JoinPartyStatus::Ok);
  EXPECT_EQ(server.Asked("party_leave").value(0)["party_id"].ToText(), "p1");
  Tell("party", {{"party_id", "p1"}, {"self", Ali()}, {"leader", Ali()}});  // it comes late
  // p2 is joined but hasn't been described yet, and the late news of p1, already left, must not
  // take its place.
  EXPECT_FALSE(nakama->GetParty());
}

TEST_F(PartiesTest, TellsWhyAPartyCannotBeJoined) {
  // The reason is read from the server's text; one that isn't known becomes UnCaught_Error.
  const struct {
    const char* message;
    JoinPartyStatus status;
  } cases[] = {{"Error joining party: Party Full", JoinPartyStatus::PartyFull_Error},
               {"Error joining party: party not found", JoinPartyStatus::PartyNotFound_Error},
               {"Invalid party ID", JoinPartyStatus::InvalidPartyId_Error},
               {"else", JoinPartyStatus::UnCaught_Error}};
  for (const auto& [message, status] : cases) {
    server.answers["party_join"] = JsonObject{{"error", JsonObject{{"message", message}}}};
    EXPECT_EQ(QCoro::waitFor(nakama->JoinParty("p2")), status) << message;
  }
}

TEST_F(PartiesTest, AnInvitationCountsWhenItWasSent) {
  const PartyInvitePayload invite{"Tarnwick_7", "p1", {}, Arena_Type::Arena_Yazd, 500, 12};
  QCoro::waitFor(nakama->SendPartyIdInvite(invite));  // no answer that can be read
  EXPECT_TRUE(nakama->sentPartyInviteDictionary.IsEmpty());
  server.answers["POST rpc/send_party_invite"] =
      JsonObject{{"payload", R"({"success":true,"code":200,"message":""})"}};
  QCoro::waitFor(nakama->SendPartyIdInvite(invite));
  // The invitation is kept under the numeric id, 7 for Tarnwick_7, and only after the successful
  // answer.
  EXPECT_EQ(nakama->sentPartyInviteDictionary.Keys(), QStringList("7"));
  const auto sent = JsonNode::ParseJsonString(server.Asked("POST rpc/send_party_invite").value(0).ToText());
  EXPECT_EQ(sent["target_username"].ToText(), "Tarnwick_7");
  EXPECT_EQ(sent["content"]["arena_id"].ToInt(), 12);
}

TEST_F(PartiesTest, WhoAcceptsAnInvitationEntersItsLobbyAndArena) {
  ServiceLocator::Register(std::make_shared<ProgressionManager>(ProgressionManager::LoadProgressions()));
  account->userModel->level = 30;
  configuration->ArenaItemsFourPlayer.resize(3);
  // Id 12 lies at index 2 of the arenas for four, which is why 2 is expected as the current index
  // and 4 as the number of players.
  configuration->ArenaItemsFourPlayer[2].id = 12;

  Enter();
  PartyInviteData invitation;
  invitation.partyId = "p2";
  invitation.notificationId = "n1";
  invitation.arenaId = 12;
  nakama->OnAcceptPartyInvite(invitation);
  ASSERT_TRUE(Until([&] { return !flows->lobbies.isEmpty(); }));
  EXPECT_EQ(server.Asked("party_leave").size(), 1);  // the party before
  // The join at index 0 is that of the party before, from Enter.
  EXPECT_EQ(server.Asked("party_join").value(1)["party_id"].ToText(), "p2");
  EXPECT_EQ(server.Asked("DELETE notification").size(), 1);
  EXPECT_EQ(FromJsonText<MatchmakerData>(flows->lobbies[0]).playerNumber, 4);
  EXPECT_EQ(GlobalVariables::CurrentArenaIndex(), 2);
}
