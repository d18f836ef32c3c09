#include "realtime/RealtimeTest.h"

using testing::ElementsAre;
using testing::IsEmpty;

namespace {

class ClanPartyInvitesTest : public RealtimeTest {
 protected:
  ClanPartyInvitesTest() {
    account->userModel->profileName = "Sara";
    account->userModel->level = 9;
    Connect();
  }
  void EnterClan() {
    nakama->group = RealtimeGroup();
    nakama->groupChatChannelId = "3.g1..";
  }
  void Send() { QCoro::waitFor(nakama->SendPartyInviteToGroup(match, PartyState::OpenTojoin, "p1")); }
  void Update(PartyState state) { QCoro::waitFor(nakama->UpdatePartyInviteToGroup(match, state, "p1")); }
  GroupPartyInviteData LastCard(const char* action) const {
    return ChatContent::Read(server.Asked(action).last()["content"].ToText()).As<GroupPartyInviteData>();
  }

  const MatchmakerData match{4, 500, Arena_Type::Arena_Tehran, 12};
};

}  // namespace

TEST_F(ClanPartyInvitesTest, OnlyAClanWhoseChatWasJoinedIsInvited) {
  Send();
  nakama->group = RealtimeGroup();
  Send();
  Update(PartyState::Full);
  EXPECT_THAT(server.Asked("channel_message_send"), IsEmpty());

  EnterClan();
  Update(PartyState::Full);  // a member's lobby, which posted nothing
  EXPECT_THAT(server.Asked("channel_message_update"), IsEmpty());
}

TEST_F(ClanPartyInvitesTest, ALobbyPostsOneMessageAndEditsIt) {
  EnterClan();
  Send();
  Send();
  EXPECT_EQ(server.Asked("channel_message_send").size(), 1);
  EXPECT_EQ(LastCard("channel_message_send").arenaId, 12);
  EXPECT_EQ(LastCard("channel_message_send").betAmount, 500);

  account->userModel->level = 10;
  Update(PartyState::MatchStarted);
  const JsonNode edit = server.Asked("channel_message_update").last();
  EXPECT_EQ(edit["message_id"].ToText(), nakama->currentPartyInviteMessageData->MessageId);
  EXPECT_EQ(LastCard("channel_message_update").partyState, PartyState::MatchStarted);
  EXPECT_EQ(LastCard("channel_message_update").level, 10);

  nakama->ResetPartyInviteToGroupMessage();
  Send();
  EXPECT_EQ(server.Asked("channel_message_send").size(), 2);
}

TEST_F(ClanPartyInvitesTest, ALateAnswerKeepsNoOtherLobbyFromInviting) {
  EnterClan();
  server.answers["channel_message_send"] = {};
  const auto sending = nakama->SendPartyInviteToGroup(match, PartyState::OpenTojoin, "p1");
  Until([this] { return !server.Asked("channel_message_send").isEmpty(); });
  nakama->ResetPartyInviteToGroupMessage();
  server.Answer("channel_message_send",
                JsonObject{{"channel_message_ack", JsonObject{{"message_id", "m1"}}}});
  Settle();
  EXPECT_FALSE(nakama->currentPartyInviteMessageData);
}
