#include <gmock/gmock.h>

#include "match/Panel_OnlineLudoGame.h"
#include "screens/home/Panel_Main.h"
#include "screens/matchmaking/Panel_MatchMaking.h"
#include "screens/notifications/Popup_Notifications.h"
#include "screens/party/Panel_Party.h"
#include "screens/party/Popup_PartyExit.h"
#include "services/texts/Amounts.h"
#include "services/texts/UtilityService.h"
#include "tests/app/OnlineFixture.h"
#include "tests/screens/party/Guest.h"

// Friends come and go while the player's party searches: its ticket speaks for all who are in it, and one
// that fills the table alone is never matched.
struct LateFriends : OnlineFixture {
  server::Matchmaker& matchmaker = server.realtime().matchmaker;
  Guest ali{server.Port(), "9043"}, sara{server.Port(), "9044"}, omid{server.Port(), "9045"};

  LateFriends() {
    Account()->userModel->level = 30;
    matchmaker.patience = 100;  // nobody else searches
  }
  Panel_Party* Lobby() { return coordinator.PanelAtDepth<Panel_Party>(1); }
  bool AtTable() { return coordinator.PanelIsUp<Panel_OnlineLudoGame>(); }
  bool IsSearching() {
    return Until([&] { return matchmaker.Waiting() == 1; });
  }
  void StartWith(int places, const std::vector<Guest*>& guests) {
    coordinator.OpenPanel<Panel_Party>(false)->Setup(
        {places, 100, Arena_Type::Arena_Tehran, places == 2 ? 1 : 40}, PartyMemberState::Leader);
    Lobby()->InviteFriends();
    ASSERT_TRUE(Until([&] { return Shown<Popup>(); }));
    coordinator.CloseAllPopup();
    for (Guest* guest : guests) {
      guest->Join(Realtime()->GetPartyID());
      Pass(1);
      guest->GetReady();
      Pass(1);
    }
    ASSERT_TRUE(Until([&] { return Lobby()->startAvailable.value(); }));
    Lobby()->OnStartMatchButton();
  }
  // Into the match that was made for the party.
  void Enter(const std::vector<Guest*>& guests) {
    const auto told = [&] { return guests.back()->LastHeard(PartyOpCodes::FullPartyMatchCreated); };
    ASSERT_TRUE(Until([&] { return !told().isEmpty(); }));
    const auto made = FromJsonText<FullPartyMatchData>(told());
    for (Guest* guest : guests) guest->Ask("match_join", {{"match_id", made.matchID}});
    guests.back()->Say(PartyOpCodes::FullPartyMatchJoined, "501");
  }
  static void OpenParty(Guest& host) {
    host.party = host.Ask("party_create", {{"open", true}, {"max_size", 4}})["party"]["party_id"].ToText();
  }
  void AcceptFrom(const Guest& host, double after = 3) {
    Pass(after);
    Account()->userModel->level = 30;  // the profile was asked for again
    PartyInviteData invitation;
    invitation.partyId = host.party;
    invitation.arenaId = 40;
    invitation.senderUserSmallData.velmoraNumericId = host.id;
    Realtime()->OnAcceptPartyInvite(invitation);
  }
  bool SitsWith(const Guest& host) {
    return Until([&] { return Lobby() && Realtime()->GetPartyID() == host.party; }, 120);
  }
};

TEST_F(LateFriends, WhoLooksInAndGoesLeavesTheSearchRunning) {
  StartWith(4, {&ali});
  ASSERT_TRUE(IsSearching());
  sara.Join(ali.party);
  Pass(2);
  EXPECT_EQ(matchmaker.Waiting(), 0) << "she hasn't said yes";
  EXPECT_EQ(sara.LastHeard(PartyOpCodes::ReadyStatusAlert), "1") << "nobody has told her of the search";
  sara.Leave();
  EXPECT_TRUE(IsSearching());
  EXPECT_TRUE(coordinator.PanelIsUp<Panel_MatchMaking>());
}

TEST_F(LateFriends, ARequestThatWasHeldBackDoesNotSpeakForWhoCameMeanwhile) {
  const auto configuration = Configuration();
  configuration->DelayedMatchMakingAvailable = true;
  configuration->MinMatchMakingDelay = configuration->MaxMatchMakingDelay = 5;
  StartWith(4, {&ali});
  Pass(3);
  sara.Join(ali.party);
  Pass(6);
  EXPECT_EQ(matchmaker.Waiting(), 0);
  sara.Leave();
  EXPECT_TRUE(IsSearching());
}

TEST_F(LateFriends, TheFourthFillsTheTable) {
  StartWith(4, {&ali, &sara});
  ASSERT_TRUE(IsSearching());
  omid.Join(ali.party);
  Pass(2);
  omid.GetReady();
  Enter({&ali, &sara, &omid});
  EXPECT_TRUE(Until([&] { return AtTable(); }, 40));
}

TEST_F(LateFriends, WhoCannotDecideKeepsNobodyWaiting) {
  StartWith(4, {&ali});
  ASSERT_TRUE(IsSearching());
  sara.Join(ali.party);
  const auto isPutOut = [&] { return !sara.LastHeard(PartyOpCodes::LeaderKickedMember).isEmpty(); };
  Pass(8);
  EXPECT_FALSE(isPutOut());
  ASSERT_TRUE(Until(isPutOut, 5));
  EXPECT_TRUE(IsSearching()) << "though she stays";
}

TEST_F(LateFriends, AFoundMatchIsNotLeftForAnInvitation) {
  ali.party = ali.Ask("party_create", {{"open", true}, {"max_size", 4}})["party"]["party_id"].ToText();
  matchmaker.patience = 3;
  Configuration()->MMRData.State = MMRState::Inactive;
  const auto coins = [] { return Account()->wallet->GetCurrency(CurrencyType::Coin); };
  coordinator.OpenPanel<Panel_MatchMaking>(false)->Setup({4, 100, Arena_Type::Arena_Tehran, 40});
  ASSERT_TRUE(Until([&, before = coins()] { return coins() < before; }, 30));  // found, and paid
  PartyInviteData invitation;
  invitation.partyId = ali.party;
  invitation.arenaId = 40;
  invitation.senderUserSmallData.velmoraNumericId = ali.id;
  Realtime()->OnAcceptPartyInvite(invitation);
  EXPECT_TRUE(Until([&] { return AtTable(); }, 20));
}

TEST_F(LateFriends, AMatchThatBeginsTooLateIsGivenUp) {
  Connection()->Hold("match_data");
  StartWith(2, {&ali});
  Enter({&ali});
  ASSERT_TRUE(Until([&] { return Lobby() && Lobby()->matchFoundCurtain.value(); }));
  ASSERT_TRUE(Until([&] { return !Lobby()->matchFoundCurtain; }, 30));
  coordinator.CloseAllPopup();
  Lobby()->Close();
  if (auto* exit = Shown<Popup_PartyExit>()) exit->LeavePartyButton();
  Pass(5);
  Connection()->Release();
  Pass(10);
  EXPECT_TRUE(AtHome());
  EXPECT_TRUE(Realtime()->GetLastMatchId().isEmpty()) << "it goes on without him";
}

// The other player is away, and his name doesn't come.
TEST_F(LateFriends, ALostNameDoesNotCostTheTable) {
  StartWith(2, {&ali});
  Enter({&ali});
  ASSERT_TRUE(Until([&] { return AtTable(); }));
  Pass(8);
  ali.socket.Close();
  Pass(2);
  server.Disturb("v2/user?ids=" + ali.session.UserId, {.delay = 60'000, .times = 1});
  const QPointer before = coordinator.PanelAtDepth<Panel>(1);
  Connection()->Cut();
  ASSERT_TRUE(Until([&] { return !before; }, 20));
  EXPECT_TRUE(Until([&] { return AtTable(); }, 10));
}

// The notice and the lobby say what the arena costs, not what the sender says.
TEST_F(LateFriends, AnInvitationCannotLieAboutItsPrice) {
  PlayerAccount& player = *server.backend().accounts.Numbered(Account()->Id().toInt());
  player.wallet["Coin"] = 50'000;
  player.xp = 2000;
  ASSERT_TRUE(QCoro::waitFor(coordinator.UpdateProfileData()));
  const JsonNode made = ali.Ask("party_create", {{"open", true}, {"max_size", 4}});
  const JsonObject content{
      {"party_id", made["party"]["party_id"].ToText()},
      {"sender_small_data", JsonObject{{"velmoraNumericId", "9043"}, {"profileName", "Ali"}}},
      {"arena_type", 0},
      {"bet_amount", 100},
      {"arena_id", 43}};
  ali.Rpc("send_party_invite",
          JsonObject{{"sender", ali.session.UserId}, {"target_username", OwnName()}, {"content", content}});
  ASSERT_TRUE(Until([&] { return !Realtime()->receivedPartyInviteDictionary.IsEmpty(); }));
  auto* notices = coordinator.OpenPopup<Popup_Notifications>(true);
  notices->Setup({});
  ASSERT_TRUE(Until([&] { return notices->invitations.size() == 1; }));
  const qint64 price = Configuration()->ArenaById(4, 43).entryFee;
  ASSERT_EQ(price, 10'000);
  EXPECT_EQ(notices->invitations.at(0)->betAmount.value(), AmountText(price));
  notices->invitations.at(0)->AcceptButton();
  ASSERT_TRUE(Until([&] { return Lobby(); }));
  EXPECT_EQ(Lobby()->matchMakerData.betAmount, price);
}

// The match was joined again, its state doesn't come: home. From then on a friend invites.
TEST_F(LateFriends, AfterARejoinWithoutAnswerAFriendsInvitationLeadsIntoTheLobby) {
  matchmaker.patience = 1;
  Launch("searching", Realtime()->FindMatchRequest(4, 0, 40));
  ASSERT_TRUE(Until([&] { return !Realtime()->gameState.PlayerByGameID.IsEmpty(); }));
  Pass(3);
  const QPointer<server::Connection> before = Connection();
  Connection()->Cut();
  ASSERT_TRUE(Until([&] { return Connection() && Connection() != before; }));
  Connection()->Hold("match_data");
  ASSERT_TRUE(Until([&] { return Shown<Popup_TarnwickError>(); }, 60));
  EXPECT_TRUE(ShowsError(TarnwickErrorType::RejoinFail));
  EXPECT_TRUE(AtHome());
  Pass(1);
  for (const auto& [id, match] : server.realtime().matches.Running())
    EXPECT_FALSE(match->IsPlayedBy(Realtime()->GetNakamaUserId())) << "the others wait for his turns";
  coordinator.CloseAllPopup();
  OpenParty(ali);
  AcceptFrom(ali);
  EXPECT_TRUE(SitsWith(ali));
}

// The party's match didn't begin, its lobby stands again, and another friend invites.
TEST_F(LateFriends, AfterAMatchThatDidNotBeginAFriendsInvitationIsHeard) {
  StartWith(2, {&ali});
  Connection()->Hold("match_data");
  Enter({&ali});
  ASSERT_TRUE(Until([&] { return Lobby() && Lobby()->matchFoundCurtain.value(); }));
  ASSERT_TRUE(Until([&] { return !Lobby()->matchFoundCurtain; }, 30));
  coordinator.CloseAllPopup();
  OpenParty(sara);
  AcceptFrom(sara);
  EXPECT_TRUE(SitsWith(sara));
}

// The search would begin while the server still answers whether the party lets him in.
TEST_F(LateFriends, WhoAcceptsAnInvitationInTheFirstMomentOfHisSearchSearchesNoMore) {
  matchmaker.patience = 3;
  OpenParty(ali);
  for (const QString& party : {QString("ended.nakama1"), ali.party}) {
    ali.party = party;
    coordinator.OpenPanel<Panel_MatchMaking>(false)->Setup({4, 100, Arena_Type::Arena_Tehran, 40});
    Connection()->Hold("cid");
    AcceptFrom(ali, Panel_MatchMaking::AfterCurtainStartTime - 0.2);
    Pass(0.5);
    Connection()->Release();
    Pass(15);
    EXPECT_TRUE(server.realtime().matches.Running().empty()) << party.toStdString();
    coordinator.CloseAllPopup();
  }
  EXPECT_TRUE(Lobby());
}

// His yes crosses the message that puts him out: the search takes him along.
TEST_F(LateFriends, WhoSaysYesInTheLastMomentPlays) {
  OpenParty(ali);
  AcceptFrom(ali);
  ASSERT_TRUE(SitsWith(ali));
  ali.Say(PartyOpCodes::ReadyStatusAlert, "1");
  ASSERT_TRUE(Until([&] { return Lobby()->searchNotice.value(); }));
  Pass(1);
  Lobby()->OnReadyButton();
  ASSERT_TRUE(Lobby()->selfReadyStatus);
  ali.Say(PartyOpCodes::LeaderKickedMember, '"' + OwnName() + '"');
  ASSERT_TRUE(Until([&] { return !ali.LastHeard(PartyOpCodes::ReadyStatus).isEmpty(); }, 60));
  ali.Say(PartyOpCodes::StartMatchMaker, MatchmakerData(4, 100, Arena_Type::Arena_Tehran, 40).ToString());
  EXPECT_TRUE(Until([&] { return coordinator.PanelIsUp<Panel_MatchMaking>(); }));
}

// The fourth place is taken by a game that neither says yes nor goes.
TEST_F(LateFriends, WhoStaysAllTheSameIsRemovedAndTheOthersGoOn) {
  StartWith(4, {&ali, &omid});
  ASSERT_TRUE(Until([&] { return matchmaker.Waiting() == 1; }));
  sara.Join(ali.party);
  EXPECT_TRUE(Until([&] { return server.realtime().parties.PartiesOf(sara.session.UserId).isEmpty(); }, 30));
  EXPECT_TRUE(Until([&] { return matchmaker.Waiting() == 1; }));
  EXPECT_EQ(Realtime()->onlinePartyMembers.Size(), 3);
}

// A friend comes late, and his network is silent: he neither says yes nor hears that he is put out.
TEST_F(LateFriends, WhoNeverSaidYesPaysForNoMatch) {
  matchmaker.patience = 6;
  Account()->userModel->level = 30;
  StartWith(4, {&ali});
  ASSERT_TRUE(Until([&] { return matchmaker.Waiting() == 1; }));
  sara.Join(ali.party);
  ASSERT_TRUE(Until([&] { return AtTable() || !server.realtime().matches.Running().empty(); }, 60));
  Pass(30);
  for (const auto& [key, match] : server.realtime().matches.Running())
    EXPECT_FALSE(match->State().PlayerByUserID.Contains(sara.session.UserId)) << "a seat, and its price";
}

// The arena that he has touched and the friend's party let him in at the same moment.
TEST_F(LateFriends, AnArenaDoesNotOpenInPlaceOfAFriendsLobby) {
  for (int turns = 0; turns < 4; ++turns) {
    coordinator.OpenHome();
    OpenParty(ali);
    auto* home = coordinator.PanelAtDepth<Panel_Main>(1);
    home->OnOnlineButtonClick(4);
    Connection()->Hold("cid");
    AcceptFrom(ali);
    Pass(0.3);
    server.Disturb("api/match/", {.isHeldBack = true});
    home->arenas.picker.SelectCell(0);
    Pass(0.3);
    Connection()->Release();
    for (int turn = 0; turn < turns; ++turn) QCoreApplication::processEvents();
    server.Calm();
    Pass(4);
    EXPECT_TRUE(Lobby() && Lobby()->isMember) << turns;
  }
}
