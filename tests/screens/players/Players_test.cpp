#include "frame/popups/Popup_SmoothMessage.h"
#include "screens/clan/settings/Popup_InspectGroup.h"
#include "screens/players/Popup_KickGroupMember.h"
#include "screens/players/Popup_ProfileInspector.h"
#include "screens/players/Popup_RemoveFriend.h"
#include "screens/players/Popup_Report.h"
#include "tests/app/OnlineFixture.h"

// The player looks at others, who are the server's own.
struct PlayersTest : OnlineFixture {
  using Status = FriendStatusPresenter::FriendStatus;

  PlayersTest() { coordinator.CloseAllPopup(); }

  server::MatchSeat Other(int number) { return server.realtime().matches.bots.At(number); }
  QString Own() { return Realtime()->GetNakamaUserId(); }
  server::Friends& Friendships() { return server.realtime().friends; }

  Popup_ProfileInspector* Open(const QString& id, bool publicProfile = false) {
    auto* card = coordinator.OpenPopup<Popup_ProfileInspector>(true);
    card->Setup(id, publicProfile, 0);
    return card;
  }
  Popup_ProfileInspector* Look(int number, bool publicProfile = false) {
    auto* card = Open(QString::number(Other(number).account), publicProfile);
    EXPECT_TRUE(Until([&] { return card->ready.value(); }));
    return card;
  }
  int OpenPopups() { return coordinator.property("popups").value<RowsModel*>()->rowCount(); }

  // A clan of the player's, with others in it.
  QString clan;
  void ShareClan(GroupMemberStatus own, const QList<GroupMemberStatus>& others) {
    auto& groups = server.realtime().groups;
    clan = groups.Create(Other(90).player.UserID, JsonObject{{"name", "Lanterns"}}).record.Id;
    groups.Enlist(Own(), clan, own);
    for (int number = 0; number < others.size(); ++number)
      groups.Enlist(Other(number).player.UserID, clan, others[number]);
    Launch("the clan", Enter());
    ASSERT_TRUE(Until([&] { return Realtime()->selfGroupState == own; }));
  }
  static QCoro::Task<> Enter() {
    const auto realtime = Realtime();
    co_await realtime->HasGroup();
  }
};

TEST_F(PlayersTest, ACardTellsWhoSomebodyIs) {
  const PlayerAccount& other = *server.backend().accounts.Numbered(Other(3).account);
  Popup_ProfileInspector* card = Look(3);
  EXPECT_EQ(card->profileUI.nameText.value(), other.profileName);
  EXPECT_EQ(card->profileUI.profileIDText.value(), other.velmoraId);
  EXPECT_EQ(card->profileUI.level, other.Level());
  EXPECT_EQ(card->informationUI.gamesPlayedText.value(), QString::number(other.played));
  EXPECT_FALSE(card->clan.hasGroup);
  EXPECT_TRUE(card->reportSection);
  EXPECT_FALSE(Look(3, true)->reportSection) << "on a public card";
  card = Open(Account()->userModel->velmoraNumericId);
  ASSERT_TRUE(Until([&] { return card->ready.value(); }));
  EXPECT_FALSE(card->reportSection) << "on the own card";
  EXPECT_EQ(card->profileUI.friendUIStatus.status, -1);
}

TEST_F(PlayersTest, ACardThatCannotComeCloses) {
  for (const char* id : {"", "../lucky_wheel/2/spin"}) {
    server.seen.clear();
    Open(id);
    EXPECT_EQ(OpenPopups(), 0);
    Pass(0.5);
    EXPECT_EQ(server.CountSeen("api/player/") + server.CountSeen("api/lucky"), 0) << id;
  }
  Open("999999");
  EXPECT_TRUE(Until([&] { return OpenPopups() == 0; })) << "nobody has this number";
  server.Disturb(QStringLiteral("api/player/%1/").arg(Other(3).account), {.status = 500});
  Open(QString::number(Other(3).account));
  EXPECT_EQ(OpenPopups(), 1);
  EXPECT_TRUE(Until([&] { return OpenPopups() == 0; }));
}

TEST_F(PlayersTest, AFriendsSignTellsHowFarAFriendshipIs) {
  const auto id = [&](int number) { return Other(number).player.UserID; };
  Friendships().Add(Own(), id(1));
  Friendships().Add(id(2), Own());
  Friendships().Unite(Own(), id(3));
  Friendships().Block(Own(), id(4));
  const Status expected[] = {Status::NotFriend, Status::Pending, Status::NotFriend, Status::MutualFriend,
                             Status::NotFriend};
  for (int number = 0; number < 5; ++number) {
    UserDataProfileUI& player = Look(number)->profileUI;
    EXPECT_TRUE(Until([&] { return player.friendUIStatus.status == int(expected[number]); })) << number;
    EXPECT_EQ(player.removeFriendButton, expected[number] == Status::MutualFriend);
  }
  UserDataProfileUI& shown = Look(3, true)->profileUI;
  Pass(0.5);
  EXPECT_FALSE(shown.removeFriendButton) << "on a public card";
}

TEST_F(PlayersTest, TheSignsOfAMatchsPlayersAskOnceForAll) {
  Friendships().Unite(Own(), Other(2).player.UserID);
  server.seen.clear();
  std::array<FriendStatusPresenter, 3> signs;
  for (int number = 1; number <= 3; ++number)
    signs[size_t(number - 1)].Setup(QString::number(Other(number).account));
  ASSERT_TRUE(Until([&] { return signs[2].status == int(Status::NotFriend); }));
  EXPECT_EQ(signs[0].status, int(Status::NotFriend));
  EXPECT_EQ(signs[1].status, int(Status::MutualFriend));
  EXPECT_EQ(server.CountSeen("v2/friend"), 1);
}

TEST_F(PlayersTest, WhoeverIsAskedIsShownAsAsked) {
  FriendStatusPresenter sign;
  sign.Setup(QString::number(Other(1).account));
  sign.Setup(QString::number(Other(2).account));  // the answer about the first one comes too late
  ASSERT_TRUE(Until([&] { return sign.status == int(Status::NotFriend); }));
  sign.OnSendFriendRequestClick();
  EXPECT_TRUE(Until([&] { return sign.status == int(Status::Pending); }));
  EXPECT_EQ(Friendships().StateOf(Own(), Other(2).player.UserID), FriendState::InvitationSent);
  EXPECT_FALSE(Friendships().StateOf(Own(), Other(1).player.UserID));
}

// Also one that the client hasn't heard of yet.
TEST_F(PlayersTest, AFriendshipEndsAtTheServerAndWithItEveryPopup) {
  const QString other = Other(3).player.UserID;
  Friendships().Unite(Own(), other);
  UserDataProfileUI& player = Look(3)->profileUI;
  ASSERT_TRUE(Until([&] { return player.removeFriendButton.value(); }));
  player.OpenRemoveFriendPopup();
  Shown<Popup_RemoveFriend>()->OnYesButton();
  EXPECT_TRUE(Until([&] { return OpenPopups() == 0; }));
  EXPECT_FALSE(Friendships().StateOf(Own(), other));
}

TEST_F(PlayersTest, OnlyWhoLeadsAClanActsOnItsMembers) {
  using enum GroupMemberStatus;
  ShareClan(SuperAdmin, {Member, Admin, SuperAdmin});
  const struct {
    GroupMemberStatus own;
    const char* offered[3];  // to do with a member, an assistant, a leader
  } table[] = {
      {SuperAdmin, {"promote kick", "demote kick", ""}}, {Admin, {"kick", "", ""}}, {Member, {"", "", ""}}};
  for (const auto& [own, offered] : table) {
    Realtime()->selfGroupState = own;
    for (int number = 0; number < 3; ++number) {
      const Popup_ProfileInspector* card = Look(number);
      QStringList offers;
      if (card->promoteActionButton) offers += "promote";
      if (card->demoteActionButton) offers += "demote";
      if (card->kickActionButton) offers += "kick";
      EXPECT_EQ(offers.join(' '), offered[number]) << int(own) << " looks at " << number;
    }
  }
  Realtime()->selfGroupState = SuperAdmin;
  EXPECT_FALSE(Look(0, true)->kickActionButton) << "on a public card";
}

TEST_F(PlayersTest, WhatIsDoneToAMemberLeavesOnlyTheClanOpen) {
  using enum GroupMemberStatus;
  ShareClan(SuperAdmin, {Member, Member});
  const auto role = [&](int number) {
    return server.realtime().groups.RoleOf(clan, Other(number).player.UserID);
  };
  Realtime()->GroupStorageStatistics.MaxElders = 0;
  Popup_ProfileInspector* card = Look(0);
  card->OnPromoteAction();
  ASSERT_TRUE(Until([&] { return Shown<Popup_SmoothMessage>(); })) << "there are assistants enough";
  EXPECT_FALSE(card->isActing);
  EXPECT_EQ(role(0), Member);

  Realtime()->GroupStorageStatistics.MaxElders = 2;
  card->OnPromoteAction();
  card->OnPromoteAction();  // a second one would make him a leader
  ASSERT_TRUE(Until([&] { return Shown<Popup_InspectGroup>(); }));
  EXPECT_EQ(OpenPopups(), 1);
  EXPECT_EQ(role(0), Admin);

  Look(1)->AskToKick();
  EXPECT_EQ(role(1), Member) << "until it is confirmed";
  Shown<Popup_KickGroupMember>()->OnKickMember();
  ASSERT_TRUE(Until([&] { return OpenPopups() == 1 && Shown<Popup_InspectGroup>(); }));
  EXPECT_EQ(role(1), None);
}

TEST_F(PlayersTest, AReportLeavesTheCardOpen) {
  Popup_ProfileInspector* card = Look(3);
  card->ReportButton();
  Shown<Popup_Report>()->SendButtonClicked();
  EXPECT_TRUE(Shown<Popup_SmoothMessage>());
  Pass(3);
  EXPECT_EQ(Shown<Popup_ProfileInspector>(), card);
}
