#include "PassTime.h"
#include "platform/Rows.h"
#include "realtime/RealtimeTest.h"

using testing::ElementsAre;

namespace {

class DirectChatsTest : public RealtimeTest {
 protected:
  DirectChatsTest() {
    Localization::Instance().Select(2);
    for (const QString& name : account->GetDirectChatChannelPersistentData().Keys())
      account->RemoveDirectChatChannelPersistentData(name);
    Connect();
  }

  void AddFriend(const QString& id, FriendStatus status = FriendStatus::Menu) {
    FriendData known;
    known.Friend.User.Id = "u" + id;
    known.Friend.User.Username = "Tarnwick_" + id;
    known.Friend.User.Metadata = R"({"user_small_data":{"profileName":"P)" + id + R"("}})";
    known.status = status;
    nakama->mutualFriendsDictionary[known.Friend.User.Username] = known;
  }
  void Store(const QString& username, const QString& channelId, const QString& lastSeenId = {}) {
    account->AddDirectChatChannelPersistentData(username, {ChannelType::DirectMessage, channelId, "a", "b"});
    account->UpdateDirectChatChannelPersistentData(username, username, "seen", lastSeenId);
  }
  void HoldsMessage(const QString& channelId, const QString& id, const QString& sender) {
    const JsonObject message{{"message_id", id}, {"username", sender}, {"content", "{}"}};
    server.answers["GET channel/" + channelId] = JsonObject{{"messages", JsonArray{message}}};
  }
  void Receive(const QString& sender, int code = 0) {
    server.Push("channel_message", JsonObject{{"username", sender}, {"code", code}, {"content", "{}"}});
    Settle();
  }
  // The texts of all notices since the last call.
  QStringList Toasts() {
    auto* toasts = ClientCoordinator::Instance().property("toasts").value<RowsModel*>();
    QStringList texts;
    for (int i = 0; i < toasts->rowCount(); ++i)
      texts += toasts->data(toasts->index(i), 0).value<QObject*>()->property("text").toString();
    Pass(5);
    return texts;
  }
  QStringList Joined() const {
    QStringList targets;
    for (const JsonNode& chat : server.Asked("channel_join")) targets += chat["target"].ToText();
    return targets;
  }
};

}  // namespace

TEST_F(DirectChatsTest, AFriendIsAnnouncedOnceUntilTheChatWasOpened) {
  AddFriend("7");
  Receive("Tarnwick_42");    // written on another device
  Receive("Tarnwick_8");     // no friend
  Receive("Tarnwick_7", 2);  // a message that was removed
  EXPECT_THAT(Toasts(), ElementsAre());
  Receive("Tarnwick_7");
  Receive("Tarnwick_7");
  EXPECT_THAT(Toasts(), ElementsAre(u"یه پیام از P7 داری"_qs));

  nakama->mutedNotificationNakamaUsernameList.removeAll("Tarnwick_7");
  nakama->openDirectChat = "Tarnwick_7";
  Receive("Tarnwick_7");
  EXPECT_THAT(Toasts(), ElementsAre());
  nakama->openDirectChat.clear();
  Localization::Instance().Select(0);
  Receive("Tarnwick_7");
  EXPECT_THAT(Toasts(), ElementsAre("New message from P7"));
}

TEST_F(DirectChatsTest, JoinsTheFriendsWhoAreThereAndForgetsFormerOnes) {
  AddFriend("7");
  AddFriend("8", FriendStatus::Offline);
  AddFriend("9", FriendStatus::OnlineMatch);
  Store("Tarnwick_7", "old", "m1");
  Store("Tarnwick_8", "c8");
  Store("Tarnwick_10", "c10");
  const auto& stored = account->GetDirectChatChannelPersistentData();
  QCoro::waitFor(nakama->JoinDirectChatAllMutualFriend());
  EXPECT_THAT(Joined(), ElementsAre("u7", "u9"));
  EXPECT_TRUE(stored.Contains("Tarnwick_10")) << "nobody has told who the friends are";
  QCoro::waitFor(nakama->GetFriendMutualList());
  nakama->ForgetFormerFriends();
  EXPECT_THAT(stored.Keys(), ElementsAre("Tarnwick_7", "Tarnwick_8", "Tarnwick_9"));
  EXPECT_EQ(stored.At("Tarnwick_7").channelId, nakama->chatChannel->Id);
  EXPECT_EQ(stored.At("Tarnwick_7").lastSeenMessageId, "m1");
}

TEST_F(DirectChatsTest, OnlyFriendsCanBeJoinedByName) {
  AddFriend("");
  nakama->mutualFriendsDictionary["Tarnwick_"].Friend.User.Id.clear();
  EXPECT_FALSE(QCoro::waitFor(nakama->JoinDirectChatByUsername("Tarnwick_7")));
  EXPECT_FALSE(QCoro::waitFor(nakama->JoinDirectChatByUsername("Tarnwick_")));
  EXPECT_THAT(Joined(), ElementsAre());
}

TEST_F(DirectChatsTest, TellsOnceOfMessagesThatWait) {
  AddFriend("7");
  AddFriend("8");
  AddFriend("9");
  Store("Tarnwick_6", "c6");  // whose account is gone
  Store("Tarnwick_7", "c7");
  Store("Tarnwick_8", "c8", "m8");
  Store("Tarnwick_9", "c9");
  HoldsMessage("c6", "m6", "Tarnwick_6");
  HoldsMessage("c7", "m7", "Tarnwick_7");
  HoldsMessage("c8", "m8", "Tarnwick_8");   // was seen
  HoldsMessage("c9", "m9", "Tarnwick_42");  // the player's own
  QCoro::waitFor(nakama->NotifyNotReadDirectMessage());
  EXPECT_THAT(Toasts(), ElementsAre(u"یه پیام از P7 داری"_qs));
  QCoro::waitFor(nakama->NotifyNotReadDirectMessage());
  EXPECT_THAT(Toasts(), ElementsAre());
}
