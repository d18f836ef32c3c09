#include "realtime/TwoClientsTest.h"

using testing::UnorderedElementsAre;

class LocalClanTest : public TwoClientsTest {
 protected:
  GroupMemberStatus SarasRole() {
    QCoro::waitFor(sara->HasGroup());
    return sara->selfGroupState;
  }
};

TEST_F(LocalClanTest, AClanIsFoundJoinedLedAndLeft) {
  const JsonObject wolves{{"name", "Wolves"}, {"open", true}, {"max_count", 30}};
  QCoro::waitFor(nakama->Client()->CreateGroupAsync(nakama->Session(), wolves));
  ASSERT_TRUE(QCoro::waitFor(nakama->HasGroup()));
  EXPECT_EQ(nakama->selfGroupState, GroupMemberStatus::SuperAdmin);
  EXPECT_TRUE(QCoro::waitFor(sara->GroupNameExists("Wolves")));
  EXPECT_FALSE(QCoro::waitFor(sara->GroupNameExists("olv")));
  EXPECT_EQ(QCoro::waitFor(sara->SearchForGroups("wol")).size(), 1);
  const QList<RealtimeGroup> found = QCoro::waitFor(sara->SearchForGroups("olv"));
  ASSERT_EQ(found.size(), 1);

  QCoro::waitFor(sara->JoinGroup(found.first()));
  EXPECT_EQ(SarasRole(), GroupMemberStatus::Member);
  EXPECT_EQ(sara->groupChatChannelId, nakama->groupChatChannelId);
  EXPECT_THAT(QCoro::waitFor(nakama->GetOnlineGroupUsers(*nakama->group)),
              UnorderedElementsAre("Tarnwick_42", "Tarnwick_43"));

  const QString her = sara->GetNakamaUserId();
  EXPECT_TRUE(QCoro::waitFor(nakama->PromotePlayer(her)));
  EXPECT_EQ(SarasRole(), GroupMemberStatus::Admin);
  EXPECT_TRUE(QCoro::waitFor(nakama->DemotePlayer(her)));
  EXPECT_EQ(SarasRole(), GroupMemberStatus::Member);
  EXPECT_FALSE(QCoro::waitFor(nakama->AcceptJoinRequestToGroup(her, her)));  // she is in one
  EXPECT_TRUE(QCoro::waitFor(nakama->KickMember(her)));
  EXPECT_EQ(SarasRole(), GroupMemberStatus::None);

  EXPECT_FALSE(QCoro::waitFor(nakama->AcceptJoinRequestToGroup(her, nakama->GetNakamaUserId())));  // forged
  EXPECT_EQ(SarasRole(), GroupMemberStatus::None);
  local.realtime().groups.At(nakama->GroupId()).record.Open = false;
  QCoro::waitFor(sara->JoinGroup(local.realtime().groups.At(nakama->GroupId()).record));
  EXPECT_EQ(SarasRole(), GroupMemberStatus::None);
  EXPECT_TRUE(QCoro::waitFor(nakama->AcceptJoinRequestToGroup(her, her)));
  EXPECT_EQ(SarasRole(), GroupMemberStatus::Member);
  QCoro::waitFor(sara->LeaveGroup(sara->GroupId()));
  EXPECT_EQ(SarasRole(), GroupMemberStatus::None);

  QCoro::waitFor(nakama->DeleteGroup(nakama->GroupId()));
  EXPECT_FALSE(QCoro::waitFor(sara->GroupNameExists("Wolves")));
}

TEST_F(LocalClanTest, AClanIsFoundedThoughTheAnswerWasLost) {
  local.Disturb("v2/rpc/create_group", {.status = 504, .carriedOut = true});
  EXPECT_EQ(QCoro::waitFor(nakama->CreateGroup("100%", "", "0", true, "1")), GroupSettingOpsStatus::Success);
  EXPECT_EQ(nakama->selfGroupState, GroupMemberStatus::SuperAdmin);
  EXPECT_TRUE(QCoro::waitFor(sara->GroupNameExists("100%")));
  for (const char* other : {"1%", "1__%"})
    EXPECT_FALSE(QCoro::waitFor(sara->GroupNameExists(other))) << other;
}

TEST_F(LocalClanTest, OpenClansWithAFreePlaceAreSuggested) {
  const std::pair<bool, int> clans[] = {{true, 2}, {true, 1}, {false, 2}};  // open, and how many may join
  for (const auto& [open, size] : clans) {
    const QString name = QStringLiteral("%1 %2").arg(open ? "open" : "closed").arg(size);
    const JsonObject clan{{"name", name}, {"open", open}, {"max_count", size}};
    QCoro::waitFor(nakama->Client()->CreateGroupAsync(nakama->Session(), clan));
  }
  const QList<RealtimeGroup> suggested = QCoro::waitFor(sara->GetRandomGroups(30));
  ASSERT_EQ(suggested.size(), 1);
  EXPECT_EQ(suggested.first().Name, "open 2");
}
