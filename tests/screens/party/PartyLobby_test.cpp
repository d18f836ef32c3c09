#include <gmock/gmock.h>

#include "screens/home/Popup_OfflineOptions.h"
#include "screens/matchmaking/Panel_MatchMaking.h"
#include "screens/party/Panel_Party.h"
#include "screens/party/PartyEntry.h"
#include "screens/party/Popup_KickPartyPlayer.h"
#include "tests/app/OnlineFixture.h"
#include "tests/screens/party/Guest.h"

using testing::ElementsAre;
using testing::IsEmpty;

struct PartyLobbyTest : OnlineFixture {
  static constexpr const char* cards = "v2/user";
  Guest ali{server.Port(), "9043"}, sara{server.Port(), "9044"};
  QPointer<Panel_Party> lobby;

  void Open(int players, PartyMemberState role = PartyMemberState::Leader) {
    lobby = coordinator.OpenPanel<Panel_Party>(false);
    lobby->Setup({players, 100, Arena_Type::Arena_Tehran, players == 2 ? 1 : 40}, role);
  }
  void Invite() {
    lobby->InviteFriends();
    ASSERT_TRUE(Until([&] { return Shown<Popup>(); }));
    coordinator.CloseAllPopup();
  }
  PartyUIItem* Seat(int index) {
    auto* seats = lobby->property("partyUIItemList").value<RowsModel*>();
    return qobject_cast<PartyUIItem*>(seats->data(seats->index(index), 0).value<QObject*>());
  }
  QStringList Others() {
    QStringList ids;
    for (int i = 1; i < lobby->property("partyUIItemList").value<RowsModel*>()->rowCount(); ++i)
      ids += Seat(i)->taken ? Seat(i)->velmoraNumericId : "-";
    return ids;
  }
  bool Sit(const QStringList& ids) {
    return Until([&] { return Others() == ids; });
  }
  // Ali and the player are ready.
  void StartWithAli() {
    Invite();
    ali.Join(Realtime()->GetPartyID());
    ASSERT_TRUE(Until([&] { return Seat(1)->taken.value(); }));
    ali.GetReady();
    ASSERT_TRUE(Until([&] { return lobby->startAvailable.value(); }));
    lobby->OnStartMatchButton();
  }
  QStringList Searching() {  // as Ali heard last
    return FromJsonText<MatchmakerData>(ali.LastHeard(PartyOpCodes::StartMatchMaker)).partyMembers.Keys();
  }
  void AcceptFrom(const Guest& host) {
    Account()->userModel->level = 30;
    PartyInviteData invitation;
    invitation.partyId = host.party;
    invitation.arenaId = 40;
    Realtime()->OnAcceptPartyInvite(invitation);
  }
  // Ali leads, and the player has joined him.
  void Visit() {
    ali.party = ali.Ask("party_create", {{"open", true}, {"max_size", 4}})["party"]["party_id"].ToText();
    Launch("joining",
           [](QString party) -> QCoro::Task<> { co_await Realtime()->JoinParty(party); }(ali.party));
    ASSERT_TRUE(Until([] { return Realtime()->GetParty().has_value(); }));
    Open(4, PartyMemberState::Member);
    ASSERT_TRUE(Sit({ali.id, "-", "-"}));
  }
};

TEST_F(PartyLobbyTest, TwoTouchesMakeOneParty) {
  Open(4);
  lobby->InviteFriends();
  lobby->InviteFriends();
  ASSERT_TRUE(Until([&] { return Shown<Popup>(); }));
  const QString party = Realtime()->GetPartyID();
  Pass(1);
  EXPECT_EQ(Realtime()->GetPartyID(), party);
  EXPECT_EQ(coordinator.property("popups").value<RowsModel*>()->rowCount(), 1);
}

TEST_F(PartyLobbyTest, APartyThatNobodyWaitsForEnds) {
  Open(4);
  lobby->InviteFriends();
  lobby->Close();
  Pass(2);
  EXPECT_FALSE(Realtime()->GetParty());
  EXPECT_FALSE(Shown<Popup>());
}

// Ali has left before his card came, and Sara sits where he would have sat.
TEST_F(PartyLobbyTest, SeatsFollowWhoIsThereWhateverComesLate) {
  Open(4);
  Invite();
  server.seen.clear();
  server.Disturb(cards, {.delay = 200});
  ali.Join(Realtime()->GetPartyID());
  ASSERT_TRUE(Until([&] { return server.CountSeen(cards) > 0; }));
  EXPECT_FALSE(lobby->startAvailable);
  ali.Leave();
  sara.Join(ali.party);
  sara.GetReady();  // before she has her seat
  EXPECT_TRUE(Sit({sara.id, "-", "-"}));
  EXPECT_TRUE(Until([&] { return lobby->startAvailable.value(); }));
  Pass(10);
  EXPECT_THAT(Others(), ElementsAre(sara.id, "-", "-"));

  ali.Join(ali.party);
  EXPECT_TRUE(Sit({sara.id, ali.id, "-"}));
  EXPECT_FALSE(lobby->startAvailable);
  EXPECT_TRUE(Seat(1)->kickButton && !Seat(1)->addGroup);
  sara.Leave();
  EXPECT_TRUE(Sit({ali.id, "-", "-"}));
  EXPECT_TRUE(Seat(2)->addGroup);
}

TEST_F(PartyLobbyTest, APartyThatFillsTheTableGetsItsOwnMatch) {
  Open(2);
  Invite();
  ali.Join(Realtime()->GetPartyID());
  ASSERT_TRUE(Sit({ali.id}));
  lobby->OnStartMatchButton();
  EXPECT_TRUE(lobby->startRefusedNotice);
  EXPECT_TRUE(Until([&] { return ali.heard.contains("7 7"); }));
  ali.GetReady();
  ASSERT_TRUE(Until([&] { return lobby->startAvailable.value(); }));

  server.Disturb("v2/rpc/match_full_party", {.status = 500, .body = "{}"});
  lobby->OnStartMatchButton();
  EXPECT_FALSE(lobby->buttonsShown);
  ASSERT_TRUE(Until([&] { return lobby->buttonsShown.value(); })) << "none could be made";
  EXPECT_TRUE(Shown<Popup>());
  ASSERT_TRUE(Until([&] { return !ali.LastHeard(PartyOpCodes::FullPartyMatchCreated).isEmpty(); }));
  coordinator.CloseAllPopup();

  ali.heard.clear();
  lobby->OnStartMatchButton();
  ASSERT_TRUE(Until([&] { return !ali.LastHeard(PartyOpCodes::FullPartyMatchCreated).isEmpty(); }));
  const auto created = FromJsonText<FullPartyMatchData>(ali.LastHeard(PartyOpCodes::FullPartyMatchCreated));
  EXPECT_EQ(created.partyMembers.Size(), 2);
  ali.Ask("match_join", {{"match_id", created.matchID}});
  ali.Say(PartyOpCodes::FullPartyMatchJoined, "501");
  ali.Say(PartyOpCodes::FullPartyMatchJoined, "501");
  ASSERT_TRUE(Until([&] { return coordinator.PanelIsUp<Panel_OnlineLudoGame>(); }));
}

TEST_F(PartyLobbyTest, ASmallerPartySearchesTogether) {
  Open(4);
  Invite();
  ali.Join(Realtime()->GetPartyID());
  ASSERT_TRUE(Sit({ali.id, "-", "-"}));
  ali.GetReady();
  ASSERT_TRUE(Until([&] { return lobby->startAvailable.value(); }));
  lobby->OnStartMatchButton();
  ASSERT_TRUE(Until([&] { return coordinator.PanelIsUp<Panel_MatchMaking>(); }));
  ASSERT_TRUE(Until([&] { return !ali.LastHeard(PartyOpCodes::StartMatchMaker).isEmpty(); }));
  const auto told = JsonNode::ParseJsonString(ali.LastHeard(PartyOpCodes::StartMatchMaker));
  EXPECT_FALSE(told["isLeader"].ToBool());
  EXPECT_TRUE(told["isParty"].ToBool());
  const auto members = FromJson<MatchmakerData>(told).partyMembers;
  EXPECT_THAT(members.Keys(), ElementsAre(OwnName(), "Tarnwick_" + ali.id));
}

// Whoever is ready tells a newcomer at once, perhaps before his lobby stands.
TEST_F(PartyLobbyTest, WhatIsSaidOnTheWayIntoTheLobbyIsHeard) {
  ali.party = ali.Ask("party_create", {{"open", true}, {"max_size", 4}})["party"]["party_id"].ToText();
  sara.Join(ali.party);
  sara.socket.ReceivedPartyPresence.Add(&sara.socket, [this](const PresenceEvent&) { sara.GetReady(); });
  server.Disturb("v2/notification", {.delay = 100});
  Account()->userModel->level = 30;
  PartyInviteData invitation;
  invitation.partyId = ali.party;
  invitation.notificationId = "n1";
  invitation.arenaId = 40;
  Launch("accepting an invitation", [](PartyInviteData data) -> QCoro::Task<> {
    co_await PartyEntry::Accept(data, PartyEntry::Caller::Toast);
  }(invitation));
  ASSERT_TRUE(Until([&] { return coordinator.PanelIsUp<Panel_Party>(); }));
  lobby = coordinator.PanelAtDepth<Panel_Party>(1);
  ASSERT_TRUE(Sit({ali.id, sara.id, "-"}));
  EXPECT_TRUE(Seat(2)->ready);
}

// "Not ready" overtakes the list that "ready" waits for.
TEST_F(PartyLobbyTest, WhoThinksBetterOfItIsNotReady) {
  Visit();
  EXPECT_TRUE(Seat(1)->leaderMark && Seat(1)->ready);
  ali.heard.clear();
  server.Disturb("v2/friend", {.delay = 100});
  lobby->OnReadyButton();
  lobby->OnReadyButton();
  Pass(10);
  EXPECT_EQ(ali.heard.size(), 1);
  EXPECT_FALSE(ali.LastHeard(PartyOpCodes::NotReadyStatus).isEmpty());
  lobby->OnReadyButton();
  EXPECT_TRUE(Until([&] { return !ali.LastHeard(PartyOpCodes::ReadyStatus).isEmpty(); }));
  EXPECT_TRUE(ali.heard.value(1).startsWith("9 "));
}

TEST_F(PartyLobbyTest, WhoIsRemovedLeavesEvenWhenNobodyCanBeLookedUp) {
  Visit();
  server.Disturb(cards, {.status = 500, .body = "{}", .times = 100});
  ali.Say(PartyOpCodes::LeaderKickedMember, "\"Tarnwick_" + sara.id + '"');
  Pass(1);
  EXPECT_TRUE(lobby);
  ali.Say(PartyOpCodes::LeaderKickedMember, '"' + OwnName() + '"');
  EXPECT_TRUE(Until([&] { return AtHome(); }));
  EXPECT_FALSE(Realtime()->GetParty());
}

// Cut off, say. The server makes another member the leader, whose lobby can't start a match.
TEST_F(PartyLobbyTest, NobodyWaitsForAHostWhoIsGone) {
  Visit();
  sara.Join(ali.party);
  ASSERT_TRUE(Sit({ali.id, sara.id, "-"}));
  ali.Leave();
  EXPECT_TRUE(Until([&] { return AtHome(); }));
  EXPECT_FALSE(Realtime()->GetParty());
}

TEST_F(PartyLobbyTest, ALineIsSentOnceForEachEdit) {
  const auto write = [this](const QString& text) {
    lobby->OnMsgEdited();
    lobby->OnSendMsgEndEdit(text);
    lobby->OnSendMsgEndEdit(text);  // the line loses the focus
  };
  Visit();
  ali.heard.clear();
  write("  ");
  write(QString(49, 'x'));
  EXPECT_TRUE(Seat(0)->chatText.value().startsWith("!!! "));
  Pass(1);
  EXPECT_THAT(ali.heard, IsEmpty());
  write(QString(48, 'x'));
  Pass(1);
  EXPECT_EQ(ali.heard.size(), 1);
  ali.Say(PartyOpCodes::SendMessage, R"({"velmroaNumericId":"9043","msg":"hi"})");
  EXPECT_TRUE(Until([&] { return Seat(1)->chatText.value() == "hi"; }));
}

TEST_F(PartyLobbyTest, TheSearchGoesOnAndTakesAlongWhoComesLateAndIsReady) {
  auto& matchmaker = server.realtime().matchmaker;
  matchmaker.patience = 100;
  Open(4);
  StartWithAli();
  ASSERT_TRUE(Until([&] { return matchmaker.Waiting() == 1; }));
  sara.Join(ali.party);  // which ends the party's ticket
  Pass(2);
  EXPECT_THAT(Searching(), ElementsAre(OwnName(), "Tarnwick_9043"));
  sara.GetReady();
  EXPECT_TRUE(Until([&] { return Searching().size() == 3; }));
  EXPECT_TRUE(Until([&] { return matchmaker.Waiting() == 1; }));
}

TEST_F(PartyLobbyTest, WhoComesLateSeesTheSearchAndFollowsItOnceHeIsReady) {
  Visit();
  EXPECT_FALSE(lobby->searchNotice);
  ali.Ask("party_matchmaker_add",
          {{"party_id", ali.party}, {"min_count", 4}, {"max_count", 4}, {"string_properties", JsonObject()}});
  EXPECT_TRUE(Until([&] { return lobby->searchNotice.value(); }));
  MatchmakerData search(4, 100, Arena_Type::Arena_Tehran, 40);
  ali.Say(PartyOpCodes::StartMatchMaker, search.ToString());
  Pass(1);
  ASSERT_TRUE(coordinator.PanelIsUp<Panel_Party>());
  lobby->OnReadyButton();
  EXPECT_FALSE(lobby->searchNotice);
  ali.Say(PartyOpCodes::StartMatchMaker, search.ToString());
  EXPECT_TRUE(Until([&] { return coordinator.PanelIsUp<Panel_MatchMaking>(); }));
}

TEST_F(PartyLobbyTest, WhoSearchesAloneLeavesNoPartyBehind) {
  Open(4);
  Invite();
  const QString party = Realtime()->GetPartyID();
  lobby->OnStartMatchButton();
  EXPECT_TRUE(coordinator.PanelIsUp<Panel_MatchMaking>());
  EXPECT_TRUE(
      Until([&] { return server.realtime().parties.PartiesOf(Realtime()->GetNakamaUserId()).isEmpty(); }));
}

// First nobody comes into the match that was made, then it doesn't begin.
TEST_F(PartyLobbyTest, AMatchThatNobodyEntersOrThatDoesNotBeginLeavesAWayOut) {
  Open(2);
  StartWithAli();
  ASSERT_TRUE(Until([&] { return !ali.LastHeard(PartyOpCodes::FullPartyMatchCreated).isEmpty(); }));
  EXPECT_FALSE(lobby->buttonsShown);
  EXPECT_TRUE(Until([&] { return lobby->buttonsShown.value(); }));
  coordinator.CloseAllPopup();
  lobby->OnStartMatchButton();
  ASSERT_TRUE(Until([&] { return ali.heard.filter(QRegularExpression("^500 ")).size() == 2; }));
  Connection()->Hold("match_data");
  ali.Say(PartyOpCodes::FullPartyMatchJoined, "501");
  ASSERT_TRUE(Until([&] { return lobby->matchFoundCurtain.value(); }));
  EXPECT_TRUE(Until([&] { return !lobby->matchFoundCurtain; }));
}

TEST_F(PartyLobbyTest, TheLatestInvitationLeadsIntoTheOnlyParty) {
  for (Guest* host : {&ali, &sara}) {
    host->party = host->Ask("party_create", {{"open", true}, {"max_size", 4}})["party"]["party_id"].ToText();
    AcceptFrom(*host);
  }
  const auto parties = [this] { return server.realtime().parties.PartiesOf(Realtime()->GetNakamaUserId()); };
  ASSERT_TRUE(Until([&] { return coordinator.PanelIsUp<Panel_Party>(); }));
  lobby = coordinator.PanelAtDepth<Panel_Party>(1);
  ASSERT_TRUE(Sit({sara.id, "-", "-"}));
  EXPECT_THAT(parties(), ElementsAre(sara.party));
  lobby->OnReadyButton();
  AcceptFrom(sara);
  Pass(2);
  EXPECT_TRUE(lobby && lobby->selfReadyStatus);
}

TEST_F(PartyLobbyTest, NobodyIsCalledAwayFromAMatch) {
  ali.party = ali.Ask("party_create", {{"open", true}, {"max_size", 4}})["party"]["party_id"].ToText();
  server.Disturb("api/match/type", {.delay = 100});
  AcceptFrom(ali);
  coordinator.CreateToastMsg("from before");
  coordinator.OpenPopup<Popup_OfflineOptions>(true)->Setup();
  Shown<Popup_OfflineOptions>()->OnClickPlayBtn();
  EXPECT_EQ(coordinator.property("toasts").value<RowsModel*>()->rowCount(), 0);
  Pass(10);
  AcceptFrom(ali);
  Pass(2);
  EXPECT_TRUE(coordinator.IsInMatch());
  EXPECT_FALSE(Realtime()->GetParty());
}
