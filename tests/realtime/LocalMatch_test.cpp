/*
 * Plays whole matches between the real client, scripted other players and server bots against a
 * LocalServer inside the test process. A start event opens the SeenTable and hands it to the
 * OnlineCommandInvoker, through which the client then takes part; tests compare what that table
 * and the other players saw with the server's own match state. StepUntil drives it all by letting
 * messages arrive, moving the GameClock to the next due moment and testing a condition. Handlers
 * have to be added before FindMatch, which returns when the match is already under way. The last
 * test does without a client and checks memory.
 */
#include <gmock/gmock.h>
#include <malloc.h>

#include "engine/OnlineCommandInvoker.h"
#include "localserver/LocalServer.h"
#include "platform/GameClock.h"
#include "realtime/OtherPlayer.h"

using enum OpCodes;
using enum PlayerGameID;
using testing::ElementsAre;

// Matches at the local server. Time jumps from one thing that is due to the next, once everybody has heard
// what there was to hear.
class LocalMatchTest : public RealtimeTest {
 protected:
  // The handlers are added before Connect, so no start can slip by unheard. Connect is checked
  // with EXPECT because gtest's ASSERT macros return from the function and can't be used in a
  // constructor.
  LocalMatchTest() {
    GlobalLogger::Level = LogLevel::Error;
    configuration->NakamaConnection = {"http", "127.0.0.1", local.Port(), "defaultkey", 30000};
    configuration->UseServerAuthoritativeReroll = true;
    events->StartMatch.Add(&owner, [this](const GameState& state) { Open(state); });
    events->PlayerSurrenderMatch.Add(&owner, [this](PlayerGameID seat) { table.KillPlayer(seat); });
    EXPECT_EQ(Connect(), ConnectCompleteStatus::OK);
  }

  // Serves both a first start and a return after a lost connection. The table gets its pieces
  // before the invoker gets the table.
  void Open(const GameState& state) {
    table.Show(state, nakama->GetNakamaUserId());
    ServiceLocator::Find<OnlineCommandInvoker>()->StartOnlineMatch(&table);
  }
  // The connection breaks, and is there again.
  void Rejoin() {
    server::Connection* connection = local.realtime().hub.Of(nakama->GetNakamaUserId());
    // The server's end is cut, and the client learns of it through the event loop. Hence the wait
    // before Connect, which would otherwise meet a client that still believes itself connected.
    connection->Cut();
    ASSERT_TRUE(Until([&] { return !nakama->IsConnected(); }));
    ASSERT_EQ(Connect(), ConnectCompleteStatus::OK);
    bool isBack = false;
    nakama->CheckActiveGame(
        [&](const GameState& state) {
          Open(state);
          isBack = true;
        },
        [] { FAIL() << "the match isn't found again"; });
    ASSERT_TRUE(Until([&] { return isBack; }));
  }

  // A WebSocket keeps its order, so the answer to a ping comes behind whatever the server had
  // already sent to that player. The second round is for what the first one set off.
  void HearAll() {
    for (int i = 0; i < 2; ++i) {
      Settle();
      for (const auto& player : others) player->Ask("ping", {});
    }
  }
  // The limit counts steps, not seconds. The condition is asked before each step and once more for
  // the result, so one that also records something must bear being called twice in the same state.
  bool StepUntil(const std::function<bool()>& holds, int limit = 20000) {
    HearAll();
    for (int i = 0; i < limit && !holds(); ++i) {
      // With nothing due, a second goes by, so that the loop can't stand still.
      GameClock::Instance().Advance(GameClock::Instance().UntilNext().value_or(1));
      HearAll();
    }
    return holds();
  }

  // The players are held by pointer, so a reference from an earlier Invite stays valid when the
  // vector grows.
  OtherPlayer& Invite(const char* id) {
    return *others.emplace_back(std::make_unique<OtherPlayer>(local.Port(), id));
  }
  // All search for the same, and sit at the table in the order in which they came.
  server::Match& FindMatch(int players) {
    // The arena stands both in the query and in the properties, so those who search for the same
    // number of players fit each other.
    const QString arena = players == 2 ? "1" : "40";
    for (const auto& player : others)
      player->Search(players, "+properties.engine:E1 +properties.arenaID:" + arena,
                     {{"engine", "E1"}, {"arenaID", arena}, {"gameplayVersion", "57"}});
    QCoro::waitFor(nakama->FindMatchRequest(players, 0, arena.toInt()));
    // Pieces on the table mean that the client has seen the start. The first running match is then
    // returned, so a test should have one at a time.
    EXPECT_TRUE(StepUntil([&] { return !table.pieces.empty(); }));
    return *Matches().Running().begin()->second;
  }
  server::Matches& Matches() { return local.realtime().matches; }

  // Declared before the other players and therefore destroyed after them: their sockets go while
  // the server is still there.
  LocalServer local;
  QObject owner;
  SeenTable table;
  std::vector<std::unique_ptr<OtherPlayer>> others;
};

TEST_F(LocalMatchTest, OnePlayerFindsAMatchWithBots) {
  OrderedMap<QString, UserSmallData> found;
  // The cards are copied out, since the event comes in the middle of FindMatch and they are looked
  // at after it.
  events->FoundMatch.Add(&owner, [&](const auto&, const auto*, const auto& cards) { found = cards; });
  server::Match& match = FindMatch(4);
  EXPECT_EQ(found.Size(), 4);
  EXPECT_EQ(found.Get("42").uuid, "uuid42");
  EXPECT_EQ(match.id, nakama->CurrentMatchId());
  EXPECT_THAT(match.id.toStdString(), testing::EndsWith(".nakama1"));
}

TEST_F(LocalMatchTest, TwoPlayersAndTwoBotsPlayToTheEndThoughTheirSocketsAreCut) {
  OtherPlayer& other = Invite("7");
  const server::Match& match = FindMatch(4);
  // Holds both players' view against the server's after every step. It returns false once anything
  // has failed, which ends the stepping at the first difference instead of reporting it thousands
  // of times.
  const auto agree = [&] {
    const SeenPieces pieces = PiecesOf(match.State());
    EXPECT_EQ(table.pieces, pieces);
    EXPECT_EQ(other.pieces, pieces);
    return !HasFailure();
  };
  for (const int turns : {40, 200, 300}) {
    // Counted in messages that the other player hears: the first cut comes after 40 more, the next
    // after 200 more, the last after 300 more, so that they fall at different stages of the game.
    const auto until = other.heard.size() + turns;
    ASSERT_TRUE(StepUntil([&] { return !agree() || other.heard.size() >= until; }));
    Rejoin();
    // The client is back before the other player's turn to be cut, so the two absences don't
    // overlap.
    local.realtime().hub.Of(other.UserId())->Cut();
    ASSERT_TRUE(Until([&] { return !other.socket->IsConnected(); }));
    other.Rejoin();
  }
  QString ranking;
  // The raw text is kept, so that it can be compared letter for letter with what the other player
  // got.
  nakama->Socket()->ReceivedMatchState.Add(&owner, [&](const RealtimeState& state) {
    if (OpCodes{state.OpCode} == MatchFinished) ranking = QString::fromUtf8(state.Bytes());
  });
  ASSERT_TRUE(StepUntil([&] { return table.winner || !agree(); }));
  EXPECT_EQ(ranking, other.LastHeard(MatchFinished));
  EXPECT_EQ(FromJsonText<MatchFinishedMessage>(ranking).PlayerRankings.Get(int(*table.winner)), 1);
  // A finished match is forgotten on both sides: the client has nothing left to rejoin, and the
  // server no longer runs it.
  EXPECT_EQ(nakama->GetLastMatchId(), "");
  EXPECT_TRUE(Matches().Running().empty());
}

// After three time-outs the game itself would take over.
TEST_F(LocalMatchTest, TheServerPlaysForWhoDoesNotAnswer) {
  FindMatch(2).Game().gameProcessor.dice.Roll = [] { return 3; };  // there is nothing to move
  table.answers = false;
  // Measured on the game's clock. Real time would say nothing here, because StepUntil jumps over
  // the waiting.
  const auto now = [] { return GameClock::Instance().Now(GameClock::Pace::Real); };
  const auto timeOf = [&](const auto& holds) {
    const double start = now();
    EXPECT_TRUE(StepUntil(holds));
    return now() - start;
  };
  ASSERT_TRUE(StepUntil([&] { return table.timeOuts == 1; }));
  // Waits for the turn to leave the player and come back, so that the measurement starts with a
  // fresh turn and not somewhere within one.
  StepUntil([&] { return table.turn != table.self; });
  StepUntil([&] { return table.turn == table.self; });
  // A player who is connected but silent has about six and a half seconds from the start of the
  // turn to the time-out.
  EXPECT_NEAR(timeOf([&] { return table.timeOuts == 2; }), 6.5, 0.1);

  local.realtime().hub.Of(nakama->GetNakamaUserId())->Cut();
  const server::Match& match = *Matches().Running().begin()->second;
  // Once the socket is cut the table hears nothing more, so the turn is read from the server's
  // state.
  const auto turn = [&] { return PlayerGameID(match.State().CurrentPlayerData.PlayerGameId); };
  StepUntil([&] { return turn() != table.self; });
  StepUntil([&] { return turn() == table.self; });
  // For a player who is gone the server rolls within two seconds instead of waiting out the full
  // time.
  EXPECT_LT(timeOf([&] { return !match.State().CurrentPlayerData.RolledDices.isEmpty(); }), 2);
}

TEST_F(LocalMatchTest, RerollsCostATokenAndThenMoreAndMoreGems) {
  // A reference into the server's own account, so later reads show what the server has charged.
  std::map<QString, qint64>& wallet = local.backend().accounts.OfGuest("velmora-42", "")->wallet;
  wallet["TokenReroll"] = 1;
  wallet["Gem"] = 20;
  FindMatch(2).Game().gameProcessor.dice.Roll = [] { return 3; };  // nobody gets out
  table.buysRerolls = true;
  QList<qint64> gems{20};
  // The condition doubles as a recorder: it notes each new balance between steps until the turn
  // passes on. The comparison with the last entry keeps repeated calls from adding the same
  // balance again.
  StepUntil([&] {
    if (gems.last() != wallet["Gem"]) gems += wallet["Gem"];
    return table.turn == Player_Two;
  });
  EXPECT_EQ(wallet["TokenReroll"], 0);
  // The token pays for the first re-roll. Then the gems go down by 2, 5 and 7: 20, 18, 13, 6. Six
  // gems don't cover ten, so the turn ends there.
  EXPECT_THAT(gems, ElementsAre(20, 18, 13, 6));  // the next one would cost ten
}

TEST_F(LocalMatchTest, WhoeverStaysTakesThePrizeOfWhoGaveUp) {
  const PlayerAccount& account = *local.backend().accounts.OfGuest("velmora-42", "");
  OtherPlayer& other = Invite("7");
  FindMatch(2);
  // An account begins with 2000 coins, and the seat costs 100. The prize of 180 makes it 2080, a
  // gain of 80 over the start.
  EXPECT_EQ(account.wallet.at("Coin"), 1900);
  other.Send(Surrender, other.UserId());
  ASSERT_TRUE(StepUntil([&] { return table.winner.has_value(); }));
  EXPECT_EQ(table.winner, table.self);
  // The surrender event has reached KillPlayer, which took the pieces off the table.
  EXPECT_FALSE(table.pieces.contains(other.seat));
  EXPECT_EQ(account.wallet.at("Coin"), 2080);
  EXPECT_EQ(account.won, 1);
}

TEST_F(LocalMatchTest, ACancelledMatchCostsNothing) {
  const PlayerAccount& account = *local.backend().accounts.OfGuest("velmora-42", "");
  // Cancelled on the server's side; the client learns of it as of any other end, through the
  // table's winner.
  FindMatch(2).Cancel();
  ASSERT_TRUE(StepUntil([&] { return table.winner.has_value(); }));
  // The 100 coins for the seat are back, and the match doesn't count as played.
  EXPECT_EQ(account.wallet.at("Coin"), 2000);
  EXPECT_EQ(account.played, 0);
  EXPECT_TRUE(Matches().Running().empty());
}

TEST_F(LocalMatchTest, AMajorityMakesTheMatchAQuickOne) {
  OtherPlayer& other = Invite("7");
  const server::Match& match = FindMatch(4);
  QList<VoteData> votes;
  events->VotingDataChanged.Add(&owner, [&](const VoteData& vote) { votes += vote; });
  nakama->SendVotingStart(table.self);
  // Starting the vote counts as a vote in favour, and two bots add theirs. That makes three of
  // four, yet the vote stays open for the last player.
  ASSERT_TRUE(StepUntil([&] { return votes.size() == 3; }));  // the bots are for it
  EXPECT_EQ(votes.last().VotingState, MatchVoteState::VotingStarted);
  // If this counted, it would stand two against two once the other player has opposed as well. The
  // result in favour shows that the first vote holds.
  nakama->SendVote(table.self, VoteType::Oppose);  // too late to change one's mind
  other.Send(CastVote, VoteSendMessage{PlayerGameID(other.seat), VoteType::Oppose});
  ASSERT_TRUE(StepUntil([&] { return votes.last().VotingState == MatchVoteState::VotingFinished; }));
  EXPECT_EQ(votes.last().Result, VoteType::Favor);
  EXPECT_EQ(match.State().MatchConfig.piecesRequiredToWinMatch, 2);
}

// Whatever one player sends, the others play on, and hear only what he may say.
TEST_F(LocalMatchTest, NobodySpeaksOrPlaysForAnother) {
  OtherPlayer& other = Invite("7");
  const server::Match& match = FindMatch(2);
  other.answers = false;
  // Seen from the scripted player, who does the misbehaving: own is his seat, foreign that of the
  // client.
  const PlayerGameID own{other.seat}, foreign = table.self;
  const LiveReactionsData chat(own, 1, ChatNumber(1));
  // The false message goes first. Both travel on one socket in order, so when the honest one has
  // come back, the false one has been dealt with too.
  other.Send(Chat, LiveReactionsData(foreign, 1, ChatNumber(1)));
  other.Send(Chat, chat);
  HearAll();
  EXPECT_EQ(other.heard.filter("32 ").size(), 1);
  EXPECT_EQ(other.LastHeard(Chat), ToJsonText(chat));

  // The table stops answering during the other's turn. The client's next turn therefore begins
  // with no dice rolled, and any roll found later would have to come from the messages below.
  StepUntil([&] { return table.turn == own; });
  table.answers = false;
  StepUntil([&] { return table.turn == foreign; });
  const SeenPieces before = PiecesOf(match.State());
  // Seventeen codes with eight payloads each make 136 messages: broken JSON, wrong types, a seat
  // of -7, moves of pieces and dice that make no sense. HearAll doesn't advance the clock, so no
  // time-out can change the state meanwhile.
  for (const qint64 opCode : {0, 1, 4, 5, 9, 10, 11, 12, 13, 21, 30, 50, 51, 300, 1000, 1001, 77777})
    for (const char* payload : {"", "{", "[]", "null", R"({"player_game_id":0})", R"({"player_game_id":-7})",
                                R"({"player_game_id":0,"selected_move":{"9":{"dice_value":60}}})",
                                R"({"player_game_id":0,"selected_move":{"0":null},"vote_type":8})"})
      other.Send(OpCodes{opCode}, QString(payload));
  HearAll();
  EXPECT_EQ(PiecesOf(match.State()), before);
  EXPECT_TRUE(match.State().CurrentPlayerData.RolledDices.isEmpty());
  // Both answer again, and the match has to reach its end: nothing may have got stuck.
  table.answers = other.answers = true;
  EXPECT_TRUE(StepUntil([&] { return table.winner.has_value(); }));
}

TEST_F(LocalMatchTest, APartySearchesTogetherOrFillsAMatchOfItsOwn) {
  OtherPlayer& other = Invite("7");
  QCoro::waitFor(nakama->CreateParty(2));
  other.Ask("party_join", {{"party_id", nakama->GetPartyID()}});
  HearAll();
  EXPECT_TRUE(nakama->IsPartyFull());
  OtherPlayer& third = Invite("8");
  // The party's id is taken by value, because a coroutine may still need it after its caller's
  // temporary is gone.
  const auto join = [](NakamaSocket& socket, QString party) -> QCoro::Task<> {
    const JsonObject wanted{{"party_id", party}};
    co_await socket.Ask("party_join", wanted);
  };
  EXPECT_TRUE(Fails(join(*third.socket, nakama->GetPartyID()))) << "the party is full";

  Matchmaking::Cards cards;
  for (const char* id : {"42", "7"}) {
    UserSmallData& card = cards[QStringLiteral("Tarnwick_%1").arg(id)];
    card.uuid = QStringLiteral("uuid%1").arg(id);
    card.velmoraNumericId = id;
  }
  QCoro::waitFor(nakama->FindMatchPartyRequest(4, 0, 40, cards));
  ASSERT_TRUE(StepUntil([&] { return !table.pieces.empty() && !other.pieces.empty(); }));
  EXPECT_EQ(other.matchId, nakama->CurrentMatchId());

  // A match made without the matchmaker: the leader gets its id and passes it on, and both join by
  // it.
  const QString made = QCoro::waitFor(nakama->LeaderCreateMatch(2, 1, cards));
  FullPartyMatchData full;
  full.matchID = made;
  full.partyLeaderUserId = nakama->GetNakamaUserId();
  full.partyMembers = {{full.partyLeaderUserId, cards["Tarnwick_42"]}, {other.UserId(), cards["Tarnwick_7"]}};
  other.Join(made);
  // Cleared so that the pieces seen next can't be those of the earlier match.
  table.pieces.clear();
  QCoro::waitFor(nakama->PartyLeaderJoinFullPartyMatch(full));
  ASSERT_TRUE(StepUntil([&] { return table.pieces.size() == 2; }));
  EXPECT_EQ(other.pieces, table.pieces);
}

TEST_F(LocalMatchTest, OnlyAPartysOwnSearchEndsWhenItChanges) {
  OtherPlayer& other = Invite("7");
  other.Search(2, "", {});
  QCoro::waitFor(nakama->CreateParty(4));
  QCoro::waitFor(nakama->FindMatchPartyRequest(4, 0, 40, {}));
  // One search is the other player's own, the other belongs to the party. Joining changes the
  // party and withdraws its search, while his own goes on: two become one.
  EXPECT_EQ(local.realtime().matchmaker.Waiting(), 2);
  other.Ask("party_join", {{"party_id", nakama->GetPartyID()}});
  EXPECT_EQ(local.realtime().matchmaker.Waiting(), 1);
}

TEST_F(LocalMatchTest, CardsTravelAsTheyCame) {
  // Valid JSON whose fields have types that a card doesn't expect. It has to pass through
  // unchanged.
  const JsonObject odd{{"level", "high"}, {"currentAvatar", JsonArray()}};
  OtherPlayer &other = Invite("7"), &third = Invite("8");
  other.Search(2, "", {{"Tarnwick_7", odd.ToJsonString()}});
  // This card breaks off in the middle. It is left out of the start message, but the match begins
  // all the same.
  third.Search(2, "", {{"Tarnwick_8", "{\"level\":"}});
  ASSERT_TRUE(StepUntil([&] { return !other.LastHeard(MatchStart).isEmpty(); }));
  // The raw message is read, since a typed card could hide what was changed on the way.
  const JsonNode players = JsonNode::ParseJsonString(other.LastHeard(MatchStart))["players_by_user_id"];
  EXPECT_EQ(players[other.UserId()]["small_data"].ToJsonString(), odd.ToJsonString());
  EXPECT_FALSE(players[third.UserId()]["small_data"]);
}

// No socket and no screen: the referee alone, and all that is made and let go for a match.
TEST(LocalMatches, AThousandMatchesBetweenBotsLeaveNothingBehind) {
  GlobalLogger::Level = LogLevel::Error;
  GameClock& clock = GameClock::Instance();
  LocalServer local;
  server::Matches& matches = local.realtime().matches;
  QList<size_t> memory;
  for (int round = 0; round < 10; ++round) {
    for (int i = 0; i < 100; ++i) {
      QList<server::MatchSeat> players;
      // Every third match has two seats, the others four: 34 and 66 of each hundred, spread over
      // the arenas 40 to 43.
      for (int seat = 0; seat < (i % 3 == 0 ? 2 : 4); ++seat) players += matches.bots.Next();
      matches.Create(40 + i % 4, players);
    }
    int steps = 0;
    for (; !matches.Running().empty() && steps < 200'000; ++steps)
      clock.Advance(clock.UntilNext().value_or(1));
    ASSERT_TRUE(matches.Running().empty()) << matches.Running().size() << " matches are stuck";
    // Qt destroys objects given to deleteLater when their event is handled. No event loop runs
    // here, so without this they would still count as memory in use.
    QCoreApplication::sendPostedEvents(nullptr, QEvent::DeferredDelete);
    memory += mallinfo2().uordblks;
  }
  // The first two rounds may fill whatever is kept for good. The eight after them, 800 matches,
  // may add less than 200,000 bytes, which is 250 a match.
  EXPECT_LT(memory.last(), memory[1] + 200'000) << testing::PrintToString(memory);
}
