/*
 * Checks how a search for a match turns into entering one, above all when cancelling, searching
 * again and the server's messages cross each other. The fixture leaves the questions about tickets
 * and joining unanswered, so that a test decides when each answer arrives. Searches and
 * cancellations are launched without waiting for them, and the helpers then play the server's part
 * step by step. What the game is told ends up in a journal, which the tests compare with the
 * questions the server was asked.
 */
#include "realtime/RealtimeTest.h"

using testing::ElementsAre;
using testing::IsEmpty;

namespace {

// The server names the tickets "1", "2", ..., and the match of each "m1", "m2", ...
class MatchEntryTest : public RealtimeTest {
 protected:
  MatchEntryTest() {
    nakama->SetLastMatchId("");
    // An empty node keeps the server silent on these questions; they stay open until a test calls
    // server.Answer.
    for (const char* silent : {"matchmaker_add", "matchmaker_remove", "match_join"})
      server.answers[silent] = JsonNode();
    Connect();
    events->FoundMatch.Add(&owner, [this](const auto&...) { journal += "found"; });
    events->FoundMatchLost.Add(&owner, [this] { journal += "lost"; });
    events->StartMatch.Add(&owner, [this](const auto&) { journal += "start"; });
  }

  void Search() { Launch("searching", nakama->FindMatchRequest(4, 3, 12)); }
  void Cancel() { Launch("cancelling", nakama->CancelMatchmaking()); }
  bool IsAsked(const char* question, int times) {
    return Until([&] { return server.Asked(question).size() == times; });
  }
  void NameTicket(const char* id) {
    // Counts the searches named so far: the second call waits until matchmaker_add was asked
    // twice, so it can't answer before the new question is there.
    ASSERT_TRUE(IsAsked("matchmaker_add", ++tickets));
    server.Answer("matchmaker_add", JsonObject{{"matchmaker_ticket", JsonObject{{"ticket", id}}}});
    Settle();
  }
  void LetTicketGo() {
    server.Answer("matchmaker_remove", JsonObject());
    Settle();
  }
  void Announce(const QString& ticket) {
    server.Push("matchmaker_matched",
                JsonObject{{"ticket", ticket}, {"match_id", "m" + ticket}, {"users", JsonArray()}});
    Settle();
  }
  void LetIn(const QString& match) {
    server.Answer("match_join", JsonObject{{"match", JsonObject{{"match_id", match}}}});
    Settle();
  }
  void Tell(int opCode, const QString& match, const QString& payload = "{}") {
    server.Push("match_data", JsonObject{{"match_id", match},
                                         {"op_code", QString::number(opCode)},
                                         {"data", QString::fromLatin1(payload.toUtf8().toBase64())}});
    Settle();
  }
  QStringList Surrendered() const {
    QStringList matches;
    for (const JsonNode& sent : server.Asked("match_data_send"))
      if (sent["op_code"].ToText() == "115") matches += sent["match_id"].ToText();
    return matches;
  }

  QObject owner;
  QStringList journal;
  int tickets = 0;
};

}  // namespace

TEST_F(MatchEntryTest, AWiderSearchWaitsUntilTheFirstTicketIsGone) {
  Search();
  NameTicket("1");
  // The second search must first ask for the removal of ticket 1. Until that is answered one
  // matchmaker_add stands, and two afterwards.
  Search();
  ASSERT_TRUE(IsAsked("matchmaker_remove", 1));
  Settle();
  EXPECT_EQ(server.Asked("matchmaker_add").size(), 1);
  LetTicketGo();
  EXPECT_EQ(server.Asked("matchmaker_add").size(), 2);
}

TEST_F(MatchEntryTest, AMatchThatWasFoundGoesBeforeAWiderSearch) {
  Search();
  NameTicket("1");
  Search();
  ASSERT_TRUE(IsAsked("matchmaker_remove", 1));
  Announce("1");
  // The removal fails because the ticket has already become match m1. Neither the search that
  // waited for it nor the one after it may then ask for a new ticket.
  server.Answer("matchmaker_remove", JsonObject{{"error", JsonObject{{"message", "Ticket not found"}}}});
  Settle();
  Search();
  LetIn("m1");
  EXPECT_THAT(journal, ElementsAre("found"));
  EXPECT_EQ(server.Asked("matchmaker_add").size(), 1);
}

// The server may refuse to remove a ticket before it announces that ticket's match.
TEST_F(MatchEntryTest, ALateMatchTakesThePlaceOfTheWiderSearch) {
  Search();
  NameTicket("1");
  Search();
  ASSERT_TRUE(IsAsked("matchmaker_remove", 1));
  server.Answer("matchmaker_remove", JsonObject{{"error", JsonObject{{"message", "Ticket not found"}}}});
  NameTicket("2");
  // The wider search already holds ticket 2 when the match of ticket 1 arrives. Ticket 2 has to be
  // withdrawn first, hence no match_join yet; its own match m2, announced later, is not joined.
  Announce("1");
  ASSERT_TRUE(IsAsked("matchmaker_remove", 2));
  EXPECT_EQ(server.Asked("match_join").size(), 0);
  LetTicketGo();
  LetIn("m1");
  Announce("2");
  EXPECT_THAT(journal, ElementsAre("found"));
  EXPECT_EQ(server.Asked("match_join").size(), 1);
}

TEST_F(MatchEntryTest, WhatASearchFindsThatWasGivenUpIsNotJoined) {
  Search();
  NameTicket("1");
  Cancel();
  Announce("1");
  LetTicketGo();
  Search();
  // The match arrives while its ticket is still unknown, so it has to be kept until NameTicket
  // shows that it belongs to the current search. m1 belongs to the cancelled one.
  Announce("2");  // before the ticket's own answer
  NameTicket("2");
  EXPECT_EQ(server.Asked("match_join").value(0)["match_id"].ToText(), "m2");
  EXPECT_EQ(server.Asked("match_join").size(), 1);
}

// The player goes back while the server lets him in.
TEST_F(MatchEntryTest, AMatchThatIsNoLongerWantedIsLeftAgain) {
  Search();
  NameTicket("1");
  Announce("1");
  Cancel();
  Search();
  // Once m1 lets the player in he surrenders it, and match_leave is expected after the clock has
  // moved on by 1. The start message for m1 no longer reaches the game, while the new search goes
  // on as the second matchmaker_add.
  LetIn("m1");
  EXPECT_THAT(Surrendered(), ElementsAre("m1"));
  EXPECT_EQ(nakama->GetLastMatchId(), "");
  Tell(1, "m1", R"({"players_by_game_id":{"0":{"player_game_id":0,"user_id":"u42"}}})");
  EXPECT_THAT(journal, IsEmpty());
  EXPECT_EQ(server.Asked("matchmaker_add").size(), 2);
  GameClock::Instance().Advance(1);
  EXPECT_TRUE(IsAsked("match_leave", 1));
}

TEST_F(MatchEntryTest, AFoundMatchThatDoesNotComeIsLostAndForgotten) {
  Search();
  NameTicket("1");
  Announce("1");
  EXPECT_EQ(nakama->GetLastMatchId(), "m1") << "whoever is cut off now finds it again";
  server.Answer("match_join", JsonObject{{"error", JsonObject{{"message", "Match not found"}}}});
  Settle();
  EXPECT_EQ(nakama->GetLastMatchId(), "");
  Search();
  NameTicket("2");
  Announce("2");
  LetIn("m2");
  // The message for m1 must leave m2 alone. The first "lost" came from the refused join, the
  // second comes from the message for m2.
  Tell(1001, "m1");
  Tell(1001, "m2");
  EXPECT_EQ(nakama->GetLastMatchId(), "");
  EXPECT_THAT(journal, ElementsAre("lost", "found", "lost"));
}

TEST_F(MatchEntryTest, APartysMembersFollowItsLeadersTicket) {
  const JsonObject self = FakeRealtimeServer::Presence("u42", "Tarnwick_42");
  const JsonObject leader = FakeRealtimeServer::Presence("u7", "Tarnwick_7");
  server.answers["party_join"] = JsonObject();
  QCoro::waitFor(nakama->EnterParty("p1"));
  nakama->agreed = MatchmakerData();
  server.Push("party", JsonObject{{"party_id", "p1"},
                                  {"max_size", 4},
                                  {"self", self},
                                  {"leader", leader},
                                  {"presences", JsonArray{leader, self}}});
  Announce("1");
  server.Push("party_matchmaker_ticket", JsonObject{{"party_id", "p1"}, {"ticket", "2"}});
  Announce("2");
  LetIn("m2");
  EXPECT_EQ(server.Asked("match_join").size(), 1);
  EXPECT_THAT(journal, ElementsAre("found"));
}

// A party from before may still stand, with what the player agreed to there.
TEST_F(MatchEntryTest, OnlyAPartysMatchMustBeTheOneThatWasAgreed) {
  nakama->agreed = MatchmakerData(4, 100, Arena_Type::Arena_Tehran, 40);
  for (const auto& [ticket, party] : {std::pair("1", "p1"), std::pair("2", "")}) {
    Search();
    // In the first round no ticket exists. In the second the match was passed over, so ticket 1
    // still has to be removed before the new search can ask.
    if (tickets > 0 && IsAsked("matchmaker_remove", tickets)) LetTicketGo();
    NameTicket(ticket);
    // Arena 12 isn't the agreed 40, so the match with party p1 is passed over. The one without a
    // party is joined although it names the same arena.
    const JsonObject self{{"party_id", party}, {"string_properties", JsonObject{{"arenaID", "12"}}}};
    server.Push("matchmaker_matched",
                JsonObject{{"ticket", ticket}, {"match_id", "m"}, {"users", JsonArray()}, {"self", self}});
    Settle();
  }
  LetIn("m");
  EXPECT_EQ(server.Asked("match_join").size(), 1);
  EXPECT_THAT(journal, ElementsAre("found"));
}
