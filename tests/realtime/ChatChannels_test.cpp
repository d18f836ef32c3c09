#include "realtime/RealtimeTest.h"

using testing::ElementsAre;

namespace {

class ChatChannelsTest : public RealtimeTest {
 protected:
  ChatChannelsTest() { Connect(); }

  void AnswerRpc(const char* id, int code, const QString& message) {
    const JsonObject answer{{"success", code == 200}, {"code", code}, {"message", message}};
    server.answers[QString("POST rpc/") + id] = JsonObject{{"payload", answer.ToJsonString()}};
  }
};

}  // namespace

TEST_F(ChatChannelsTest, WritesEditsAndRemovesAMessage) {
  const ChannelMessage written = QCoro::waitFor(nakama->SendChatMessage("4.a.b.", QString("hi")));
  EXPECT_EQ(server.Asked("channel_message_send").first().ToJsonString(),
            R"({"channel_id":"4.a.b.","content":"{\"TYPE\":\"String\",\"DATA\":\"\\\"hi\\\"\"}"})");
  EXPECT_EQ(written.MessageId, "a2da571d-8bcd-4184-992f-dba0dfe94159");

  QCoro::waitFor(nakama->UpdateChatmessage("4.a.b.", written.MessageId, QString("hello")));
  const JsonNode edit = server.Asked("channel_message_update").first();
  EXPECT_EQ(edit["message_id"].ToText(), written.MessageId);
  EXPECT_EQ(ChatContent::Read(edit["content"].ToText()).As<QString>(), "hello");

  QCoro::waitFor(nakama->DeleteChatChannelMessage("4.a.b.", written.MessageId));
  EXPECT_EQ(server.Asked("channel_message_remove").first()["message_id"].ToText(), written.MessageId);
}

TEST_F(ChatChannelsTest, ARefusedMessageFails) {
  const auto write = [](std::shared_ptr<NakamaManager> manager) -> QCoro::Task<> {
    co_await manager->SendChatMessage("4.a.b.", QString("hi"));
  };
  server.answers["channel_message_send"] = JsonObject{{"error", JsonObject{{"code", 3}, {"message", "no"}}}};
  EXPECT_TRUE(Fails(write(nakama)));
  nakama->ResetSocket();
  Until([this] { return !nakama->IsConnected(); });
  EXPECT_TRUE(Fails(write(nakama)));
}

TEST_F(ChatChannelsTest, ABrokenMessageKeepsNoOtherBack) {
  const JsonArray messages{JsonObject{{"message_id", "1"}, {"content", "{}"}, {"username", "Tarnwick_7"}},
                           JsonObject{{"message_id", "2"}, {"code", "x"}}, "3",
                           JsonObject{{"message_id", "4"}}};
  server.answers["GET channel/4.a.b."] = JsonObject{{"messages", messages}, {"next_cursor", "older"}};
  const auto page = QCoro::waitFor(nakama->ListChatChannelMessages("4.a.b.", 50, false));
  ASSERT_TRUE(page);
  QStringList ids;
  for (const ChannelMessage& message : page->Messages) ids += message.MessageId;
  EXPECT_THAT(ids, ElementsAre("1", "4"));
  EXPECT_EQ(page->NextCursor, "older");

  const auto last = QCoro::waitFor(nakama->FetchLastMessage("4.a.b."));
  ASSERT_TRUE(last);
  EXPECT_EQ(last->MessageId, "1");
  EXPECT_EQ(last->Username, "Tarnwick_7");
}

TEST_F(ChatChannelsTest, AChatThatCantBeReadIsNoEmptyChat) {
  server.statuses["GET channel/4.a.b."] = 404;
  EXPECT_FALSE(QCoro::waitFor(nakama->ListChatChannelMessages("4.a.b.", 50, false)));
  EXPECT_FALSE(QCoro::waitFor(nakama->FetchLastMessage("4.a.b.")));
  EXPECT_TRUE(QCoro::waitFor(nakama->FetchLastMessage("empty")).value().MessageId.isNull());
}

TEST_F(ChatChannelsTest, FetchesWhatTheClanPinned) {
  AnswerRpc("group_get_pin_messages", 200,
            R"([{"type":"GroupDonationRequestData","message_id":"m1","uuid":"u7","content":
                 {"id":"7","reroll_max_count":5,"donators":[{"small_data":{"level":"x"}},{"count":2}]}},
                {"type":"Other","content":"text"}])");
  const auto pinned = QCoro::waitFor(nakama->FetchPinedMessages()).value();
  ASSERT_EQ(pinned.size(), 1);
  EXPECT_EQ(pinned.first().userID, "u7");
  EXPECT_EQ(pinned.first().content.RerollMaxCount, 5);
  ASSERT_EQ(pinned.first().content.Donators.size(), 1);
  EXPECT_EQ(pinned.first().content.Donators.first().DonationsCount, 2);

  AnswerRpc("group_get_pin_messages", 403, "");
  EXPECT_FALSE(QCoro::waitFor(nakama->FetchPinedMessages()));
}

TEST_F(ChatChannelsTest, AsksAClosedClanToLetThePlayerIn) {
  AnswerRpc("send_join_request_message", 200, "");
  UserSmallData card;
  card.level = 9;
  QCoro::waitFor(nakama->SendGroupJoinRequest("3.g1..", GroupJoinRequestData{card, "u42"}));
  const JsonNode payload =
      JsonNode::ParseJsonString(server.Asked("POST rpc/send_join_request_message").first().ToText());
  EXPECT_EQ(payload["channel_id"].ToText(), "3.g1..");
  const ChatContent content = ChatContent::Read(payload["content"].ToJsonString());
  ASSERT_TRUE(content.Holds<GroupJoinRequestData>());
  EXPECT_EQ(content.As<GroupJoinRequestData>().userSmallData.level, 9);
}
