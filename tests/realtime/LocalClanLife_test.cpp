#include <gmock/gmock.h>

#include "realtime/LifeTest.h"
#include "realtime/social/ChatRecords.h"

// Clans of bots at the server that the game is played against at home.
class LocalClanLifeTest : public LifeTest {
 protected:
  explicit LocalClanLifeTest(server::BotLife life = server::BotLife::Answers) : LifeTest(life) {
    events->ReceivedChatMessage.Add(&owner, [this](const ChannelMessage& message) {
      if (message.Code == 0) heard += ChatContent::Read(message.Content).Type();
      if (message.Code == 1) updates += message.Content;
    });
  }
  RealtimeGroup Clan(const QString& name) { return QCoro::waitFor(nakama->SearchForGroups(name)).value(0); }

  QStringList heard, updates;
};

TEST_F(LocalClanLifeTest, MatesWelcomeAndHelpANewMember) {
  QCoro::waitFor(nakama->JoinGroup(Clan("Night Owls")));
  ASSERT_TRUE(StepUntil([&] { return heard.contains("String"); }));
  EXPECT_EQ(QCoro::waitFor(nakama->SendDonationRequest("Sara", "42")), 200);
  EXPECT_TRUE(StepUntil([&] { return !updates.isEmpty(); }));
}

TEST_F(LocalClanLifeTest, TheLeaderOfAClosedClanLetsPlayersIn) {
  QCoro::waitFor(nakama->JoinGroup(Clan("Falcons")));
  EXPECT_FALSE(QCoro::waitFor(nakama->HasGroup()));
  ASSERT_TRUE(StepUntil([&] { return local.realtime().groups.Of(nakama->GetNakamaUserId()) != nullptr; }));
  EXPECT_TRUE(QCoro::waitFor(nakama->HasGroup()));
}

TEST_F(LocalClanLifeTest, WhoStaysWithAClanBecomesAnElder) {
  QCoro::waitFor(nakama->JoinGroup(Clan("Night Owls")));
  const auto role = [&] {
    return local.realtime().groups.RoleOf(nakama->GroupId(), nakama->GetNakamaUserId());
  };
  EXPECT_TRUE(StepUntil([&] { return role() == GroupMemberStatus::Admin; }, 150));
}

TEST_F(LocalClanLifeTest, BotsAskToJoinThePlayersClanAndSpeakOnceTheyAreIn) {
  QCoro::waitFor(nakama->CreateGroup("Lanterns", "", "1", false, "2"));
  local.life().clanMates.SeekClanOf(nakama->GetNakamaUserId());
  ASSERT_TRUE(StepUntil([&] { return heard.contains("GroupJoinRequestData"); }));
  EXPECT_FALSE(heard.contains("String"));
  const QString bot = local.life().residents.At(0).userId;
  QCoro::waitFor(nakama->AcceptJoinRequestToGroup(bot, bot));
  EXPECT_TRUE(StepUntil([&] { return heard.contains("String"); }));
}

TEST_F(LocalClanLifeTest, AMatesInvitationEndsWithItsParty) {
  QCoro::waitFor(nakama->JoinGroup(Clan("Night Owls")));
  local.life().clanMates.TalkWithoutBeingAsked();
  ASSERT_TRUE(StepUntil([&] { return heard.contains("GroupPartyInviteData"); }, 1800));
  const auto hasEnded = [](const QString& update) {
    const ChatContent content = ChatContent::Read(update);
    return content.Holds<GroupPartyInviteData>() &&
           content.As<GroupPartyInviteData>().partyState == PartyState::MatchStarted;
  };
  EXPECT_TRUE(StepUntil([&] { return std::ranges::any_of(updates, hasEnded); }, 300));
}

TEST_F(LocalClanLifeTest, ClansComeInEverySize) {
  const RealtimeGroup full = Clan("ماه"), last = Clan("حیاط");
  EXPECT_EQ(full.EdgeCount, full.MaxCount);
  EXPECT_EQ(last.EdgeCount + 1, last.MaxCount);
  EXPECT_FALSE(Clan("Falcons").Open);
}

// With bots that come forward by themselves.
struct LivelyClansTest : LocalClanLifeTest {
  LivelyClansTest() : LocalClanLifeTest(server::BotLife::Lively) {}
};

TEST_F(LivelyClansTest, OnlyAMemberHearsWhichPlaceHisClanTook) {
  const auto isTold = [this] {
    const auto told = QCoro::waitFor(nakama->GetListOfNotifications(100, 100));
    return std::ranges::count(told, 300, &RealtimeNotification::Code) == 1;
  };
  EXPECT_FALSE(StepUntil(isTold, 120));
  QCoro::waitFor(nakama->JoinGroup(Clan("Night Owls")));
  EXPECT_TRUE(StepUntil(isTold, 120));
}
