#include "localserver/LocalServer.h"
#include "realtime/RealtimeTest.h"
#include "realtime/SecondPlayer.h"

using testing::ElementsAre;

// The player and a friend, at the server that the game is played against at home.
class LocalChatTest : public RealtimeTest {
 protected:
  LocalChatTest() {
    configuration->NakamaConnection = {"http", "127.0.0.1", local.Port(), "defaultkey", 30000};
    Connect();
    events->ReceivedChatMessage.Add(&owner, [this](const ChannelMessage& message) { received += message; });
  }

  // Both write into the same channel; the player then edits the own message and removes it.
  void Chat(const QString& channelId) {
    const auto written = QCoro::waitFor(nakama->SendChatMessage(channelId, u"سلام \"سارا\""_qs));
    const JsonObject answer{{"channel_id", channelId},
                            {"content", ChatContent::Of(StickerChatDataType{2, {}}).ToText()}};
    QCoro::waitFor(sara.socket.Ask("channel_message_send", answer));
    ASSERT_TRUE(Until([&] { return received.size() == 2 && sara.messages.size() == 2; }));
    EXPECT_EQ(ChatContent::Read(sara.messages.first().Content).As<QString>(), u"سلام \"سارا\""_qs);
    EXPECT_EQ(ChatContent::Read(received.last().Content).As<StickerChatDataType>().stickerPackIndex, 2);

    QCoro::waitFor(nakama->UpdateChatmessage(channelId, written.MessageId, QString("hi")));
    EXPECT_THAT(Texts(channelId), ElementsAre("a sticker", "hi"));
    QCoro::waitFor(nakama->DeleteChatChannelMessage(channelId, written.MessageId));
    EXPECT_THAT(Texts(channelId), ElementsAre("a sticker"));
    ASSERT_TRUE(Until([&] { return sara.messages.size() == 4; }));
    EXPECT_EQ(sara.messages.at(2).Code, 1);
    EXPECT_EQ(sara.messages.at(3).Code, 2);
  }
  QStringList Texts(const QString& channelId) {  // newest first
    const auto page = QCoro::waitFor(nakama->ListChatChannelMessages(channelId, 50, false));
    QStringList texts;
    for (const ChannelMessage& message : page.value().Messages) {
      if (message.Code != 0) continue;
      const ChatContent content = ChatContent::Read(message.Content);
      texts += content.Holds<QString>() ? content.As<QString>() : "a sticker";
    }
    return texts;
  }

  LocalServer local;
  SecondPlayer sara{local.Port(), "Tarnwick_43"};
  QObject owner;
  QList<ChannelMessage> received;
};

// Whoever accepts a request sees at once what the friend does, and can talk to him.
TEST_F(LocalChatTest, FriendsChat) {
  QStringList listed;
  events->OnFriendDictionaryChanged.Add(&owner, [&](const QList<QString>& names) { listed += names; });
  QCoro::waitFor(nakama->Befriend(sara.session.UserId));
  Settle();
  EXPECT_TRUE(nakama->mutualFriendsDictionary.IsEmpty()) << "she was only asked";
  QCoro::waitFor(sara.client.AddFriendsAsync(sara.session, {nakama->GetNakamaUserId()}, {}));
  ASSERT_TRUE(Until([&] { return nakama->chatChannel.has_value(); }));
  EXPECT_TRUE(listed.contains("Tarnwick_43"));
  EXPECT_TRUE(account->GetDirectChatChannelPersistentData().Contains("Tarnwick_43"));
  nakama->openDirectChat = "Tarnwick_43";
  const auto channel = QCoro::waitFor(nakama->JoinDirectChatByUsername("Tarnwick_43"));
  ASSERT_TRUE(channel);
  EXPECT_EQ(sara.JoinChat(ChannelType::DirectMessage, nakama->GetNakamaUserId()).Id, channel->Id);
  Chat(channel->Id);
}

TEST_F(LocalChatTest, ClanMatesChat) {
  sara.Rpc("create_group", JsonObject{{"name", "Wolves"}, {"open", true}, {"max_count", 30}});
  const QString id = local.realtime().groups.Of(sara.session.UserId)->record.Id;
  QCoro::waitFor(nakama->Client()->GroupActionAsync(nakama->Session(), id, "join", {}));
  ASSERT_TRUE(QCoro::waitFor(nakama->HasGroup()));
  sara.JoinChat(ChannelType::Group, id);
  Settle();
  received.clear();  // who joined
  sara.messages.clear();
  Chat(nakama->groupChatChannelId);
}
