#include "realtime/RealtimeTest.h"

using testing::ElementsAre;
using testing::IsEmpty;
using testing::UnorderedElementsAre;
using Status = GroupSettingOpsStatus;

class ClansTest : public RealtimeTest {
 protected:
  ClansTest() {
    Connect();
    // The recorded answer names another clan.
    server.answers["channel_join"] = JsonObject{{"channel", JsonObject{{"id", "3.c1.."}}}};
  }

  static JsonObject Clan(const char* id, bool open = true) {
    return {{"id", id},
            {"name", id},
            {"open", open},
            {"metadata", R"({"max_elders":1,"current_level_threshold":7,"next_level_threshold":9000,)"
                         R"("group_level_info":{"level":4,"xp":8}})"}};
  }
  static JsonObject Membership(const char* id, int state) { return {{"group", Clan(id)}, {"state", state}}; }
  static JsonObject Member(const char* id, const JsonNode& state, bool online = true) {
    return {{"user", JsonObject{{"id", id}, {"username", QString("Tarnwick_") + id}, {"online", online}}},
            {"state", state}};
  }
  void IsIn(const JsonArray& memberships) {
    server.answers["GET user/u42/group"] = JsonObject{{"user_groups", memberships}};
  }
  void EnterClan(int state = 0) {
    IsIn({Membership("c1", state)});
    ASSERT_TRUE(QCoro::waitFor(nakama->HasGroup()));
  }
  void Answer(const char* id, int code) {
    const JsonObject reply{{"success", code == 200}, {"code", code}, {"message", ""}};
    server.answers[QStringLiteral("POST rpc/%1").arg(id)] = JsonObject{{"payload", reply.ToJsonString()}};
  }
  JsonNode Payload(const char* id) const {
    const auto asked = server.Asked(QStringLiteral("POST rpc/%1").arg(id));
    return asked.isEmpty() ? JsonNode() : JsonNode::ParseJsonString(asked.last().ToText());
  }
  Status Create() { return QCoro::waitFor(nakama->CreateGroup("Wolves", "We howl", "3", true, "7")); }
  Status Update() { return QCoro::waitFor(nakama->UpdateGroup("Wolves", "We howl", "3", false, "7")); }
  static QStringList Names(const QList<RealtimeGroup>& clans) {
    QStringList names;
    for (const RealtimeGroup& clan : clans) names += clan.Name;
    return names;
  }
};

TEST(GroupStorageStatisticsTest, WhatFollowsABrokenMemberKeepsItsDefault) {
  const struct {
    const char* metadata;
    std::array<qint64, 6> read;  // elders, both thresholds, level, experience, donations
  } cases[] = {{"", {2, 0, 8000, 1, 0, 1}},
               {"{}", {2, 0, 8000, 1, 0, 1}},
               {R"({"max_elders":"3","current_level_threshold":8000,"next_level_threshold":"5000000000",
           "group_level_info":{"level":"7","xp":4999999999},"group_statistics":{"max_donation_capacity":5}})",
                {3, 8000, 5000000000, 7, 4999999999, 5}},
               {R"({"max_elders":3,"current_level_threshold":1,"next_level_threshold":2,
           "group_level_info":{"level":7,"xp":1}})",
                {3, 1, 2, 7, 1, 1}},
               {R"({"max_elders":3,"current_level_threshold":1,"next_level_threshold":2,
           "group_level_info":{"level":7},"group_statistics":{"max_donation_capacity":5}})",
                {3, 1, 2, 7, 0, 1}},
               {R"({"max_elders":"many","group_level_info":{"level":7,"xp":1}})", {2, 0, 8000, 1, 0, 1}}};
  for (const auto& [metadata, read] : cases) {
    RealtimeGroup clan;
    clan.Metadata = metadata;
    const GroupStorageStatistics is(clan);
    EXPECT_THAT(read, ElementsAre(is.MaxElders, is.CurrentLevelThreshold, is.NextLevelThreshold, is.Level,
                                  is.Xp, is.DonationCapacity))
        << metadata;
  }
}

TEST_F(ClansTest, TheOwnClanIsTheFirstThatAcceptedThePlayer) {
  server.answers["GET user/u42/group"] =
      JsonObject{{"user_groups", JsonArray{Membership("asked", 3)}}, {"cursor", "p2"}};
  server.answers["GET user/u42/group after p2"] =
      JsonObject{{"user_groups", JsonArray{"broken", Membership("c1", 1), Membership("c2", 0)}}};
  EXPECT_TRUE(QCoro::waitFor(nakama->HasGroup()));
  EXPECT_EQ(nakama->GroupId(), "c1");
  EXPECT_EQ(nakama->groupChatChannelId, "3.c1..");
  EXPECT_EQ(nakama->selfGroupState, GroupMemberStatus::Admin);
  EXPECT_EQ(nakama->GroupStorageStatistics.Level, 4);
  EXPECT_EQ(nakama->GroupStorageStatistics.NextLevelThreshold, 9000);

  IsIn({Membership("asked", 3)});
  EXPECT_FALSE(QCoro::waitFor(nakama->HasGroup()));
  EXPECT_FALSE(nakama->group);
  EXPECT_TRUE(nakama->groupChatChannelId.isNull());
  EXPECT_EQ(nakama->selfGroupState, GroupMemberStatus::None);
}

TEST_F(ClansTest, AClanIsFoundedOnlyByTheServersWord) {
  EXPECT_EQ(Create(), Status::NakamaRPCError);  // no answer, and no clan
  Answer("create_group", 500);
  EXPECT_EQ(Create(), Status::NakamaRPCError);
  Answer("create_group", 200);
  EXPECT_EQ(Create(), Status::Success);
  EXPECT_EQ(Payload("create_group").ToJsonString(),
            R"({"owner_id":"u42","name":"Wolves","description":"We howl","location":"3","open":true,)"
            R"("avatar_url":"7","max_count":30})");

  QCoro::waitFor(nakama->CreateGroup("Wolves", {}, "3", true, "7"));
  EXPECT_TRUE(Payload("create_group")["description"].IsText()) << "nothing written";

  server.asked.clear();
  server.answers["GET group"] = JsonObject{{"groups", JsonArray{Clan("Wolves")}}};
  EXPECT_EQ(Create(), Status::NameConflict);
  server.answers["GET group"] = JsonObject();
  IsIn({Membership("c1", 2)});
  EXPECT_EQ(Create(), Status::AlreadyHasGroup);
  EXPECT_THAT(server.Asked("POST rpc/create_group"), IsEmpty());
}

TEST_F(ClansTest, AnEditKeepsTheClansLevel) {
  EXPECT_EQ(Update(), Status::NakamaRPCError);  // of no clan
  EXPECT_FALSE(Payload("update_group"));
  EnterClan();
  nakama->group->Metadata = R"({"max_elders":1,"group_level_info":{"level":4}})";
  Answer("update_group", 200);
  EXPECT_EQ(Update(), Status::Success);
  // What follows a missing key is left out.
  EXPECT_EQ(Payload("update_group")["metadata"].ToJsonString(),
            R"({"group_level_info":{"level":4},"max_elders":1})");
  nakama->group->Metadata = "no JSON";
  Answer("update_group", 403);
  EXPECT_EQ(Update(), Status::NakamaRPCError);
  EXPECT_EQ(Payload("update_group")["metadata"].ToJsonString(), "{}");
}

TEST_F(ClansTest, AnOpenClanIsJoinedAndAClosedOneAsked) {
  RealtimeGroup open = FromJson<RealtimeGroup>(Clan("c1")),
                closed = FromJson<RealtimeGroup>(Clan("c2", false));
  server.statuses["POST group/c1/join"] = 400;  // it is full
  EXPECT_TRUE(Fails(nakama->JoinGroup(open)));
  EXPECT_FALSE(nakama->group);

  Answer("send_join_request_message", 403);
  EXPECT_TRUE(Fails(nakama->JoinGroup(closed)));
  Answer("send_join_request_message", 200);
  QCoro::waitFor(nakama->JoinGroup(closed));
  EXPECT_FALSE(nakama->group);
  const JsonNode request = Payload("send_join_request_message");
  EXPECT_EQ(request["channel_id"].ToText(), "3.c2..");
  EXPECT_EQ(request["content"]["TYPE"].ToText(), "GroupJoinRequestData");
  EXPECT_EQ(JsonNode::ParseJsonString(request["content"]["DATA"].ToText())["nakamaUserId"].ToText(), "u42");

  server.statuses.Clear();
  QCoro::waitFor(nakama->JoinGroup(open));
  EXPECT_EQ(nakama->GroupId(), "c1");
  EXPECT_EQ(nakama->selfGroupState, GroupMemberStatus::Member);

  nakama->MainDonationStack = {9, "request", 5, 4, true, 1};
  server.statuses["POST group/c1/leave"] = 500;
  EXPECT_TRUE(Fails(nakama->LeaveGroup("c1")));
  EXPECT_TRUE(nakama->group && nakama->ActiveRequestAvailible());
  server.statuses.Clear();
  QCoro::waitFor(nakama->LeaveGroup("c1"));
  EXPECT_FALSE(nakama->group || nakama->ActiveRequestAvailible());
  EXPECT_EQ(nakama->GetCooldownExpirationDate(), 9);
}

TEST_F(ClansTest, SuggestionsComeFromThreePagesAndNameEachClanOnce) {
  const auto page = [](const char* one, const char* another, const char* next) {
    return JsonObject{{"groups", JsonArray{Clan(one), Clan(another)}}, {"cursor", next}};
  };
  server.answers["GET group"] = page("a", "b", "p2");
  server.answers["GET group after p2"] = page("b", "c", "p3");
  server.answers["GET group after p3"] = page("d", "a", "p4");
  server.answers["GET group after p4"] = page("e", "f", "");
  EXPECT_THAT(Names(QCoro::waitFor(nakama->GetRandomGroups(30))), UnorderedElementsAre("a", "b", "c", "d"));
  EXPECT_EQ(server.Asked("GET group").value(0).ToJsonString(),
            R"({"limit":"100","members":"29","open":"true"})");
  EXPECT_EQ(QCoro::waitFor(nakama->GetRandomGroups(2)).size(), 2);

  server.asked.clear();
  EXPECT_THAT(Names(QCoro::waitFor(nakama->SearchForGroups(u"50% گرگ & co"_qs))), ElementsAre("a", "b"));
  EXPECT_EQ(server.Asked("GET group").value(0)["name"].ToText(), u"%50\\% گرگ & co%"_qs);
}

TEST_F(ClansTest, OneMemberThatCantBeReadDoesntHideTheOthers) {
  EnterClan();
  server.answers["GET group/c1/user"] = JsonObject{
      {"group_users", JsonArray{Member("7", 1), Member("8", "?"), Member("9", 3)}}, {"cursor", "p2"}};
  server.answers["GET group/c1/user after p2"] =
      JsonObject{{"group_users", JsonArray{Member("u42", 2), Member("10", 2, false)}}};
  EXPECT_EQ(QCoro::waitFor(nakama->GetGroupMembersList("c1", GroupMemberStatus::None)).size(), 4);
  EXPECT_THAT(QCoro::waitFor(nakama->GetOnlineGroupUsers(*nakama->group)),
              ElementsAre("Tarnwick_7", "Tarnwick_u42"));
  EXPECT_EQ(nakama->selfGroupState, GroupMemberStatus::Member);
}

TEST_F(ClansTest, AClanHasOnlySoManyElders) {
  EnterClan();
  server.answers["GET group/c1/user"] = JsonObject{{"group_users", JsonArray{Member("7", 1)}}};
  EXPECT_FALSE(QCoro::waitFor(nakama->PromotePlayer("u8")));
  EXPECT_THAT(server.Asked("POST group/c1/promote"), IsEmpty());
  server.answers["GET group/c1/user"] = JsonObject();
  EXPECT_TRUE(QCoro::waitFor(nakama->PromotePlayer("u8")));
  EXPECT_EQ(server.Asked("GET group/c1/user").last()["state"].ToText(), "1");
  EXPECT_EQ(server.Asked("POST group/c1/promote").value(0)["user_ids"].ToText(), "u8");

  server.answers["GET user/u8/group"] = JsonObject{{"user_groups", JsonArray{Membership("c2", 2)}}};
  EXPECT_FALSE(QCoro::waitFor(nakama->AcceptJoinRequestToGroup("u8", "u8")));
  server.answers["GET user/u8/group"] = JsonObject();
  EXPECT_TRUE(QCoro::waitFor(nakama->AcceptJoinRequestToGroup("u8", "u8"))) << "not every server lists him";
  server.answers["GET group/c1/user"] = JsonObject{{"group_users", JsonArray{Member("7", 2)}}};
  EXPECT_FALSE(QCoro::waitFor(nakama->AcceptJoinRequestToGroup("u8", "7"))) << "a member wrote it";
  server.answers["GET group/c1/user"] = JsonObject{{"group_users", JsonArray{Member("u8", 3)}}};
  EXPECT_TRUE(QCoro::waitFor(nakama->AcceptJoinRequestToGroup("u8", "u8")));
  EXPECT_EQ(server.Asked("POST group/c1/add").size(), 2);
}

TEST_F(ClansTest, WithoutAClanNothingIsAskedOfIt) {
  EXPECT_FALSE(QCoro::waitFor(nakama->PromotePlayer("u8")));
  EXPECT_FALSE(QCoro::waitFor(nakama->DemotePlayer("u8")));
  EXPECT_FALSE(QCoro::waitFor(nakama->KickMember("u8")));
  EXPECT_FALSE(QCoro::waitFor(nakama->AcceptJoinRequestToGroup("u8", "u8")));
  EXPECT_FALSE(QCoro::waitFor(nakama->CheckForNotSeenGroupChatChannelMessage()));
  for (const auto& question : server.asked) EXPECT_FALSE(question.name.startsWith("POST group"));
}

TEST_F(ClansTest, TheMembersLearnThatTheirClanGoes) {
  EnterClan();
  Answer("send_group_notification", 200);
  QCoro::waitFor(nakama->DeleteGroup("c1"));
  EXPECT_EQ(Payload("send_group_notification")["code"].ToInt(), 66);
  EXPECT_EQ(server.asked.last().name, "DELETE group/c1");
  EXPECT_FALSE(nakama->group);
}
