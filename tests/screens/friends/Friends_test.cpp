#include <gmock/gmock.h>

#include "screens/friends/FriendsPage.h"
#include "screens/friends/Panel_AddFriend.h"
#include "screens/friends/chat/Panel_DirectChat.h"
#include "screens/home/Panel_Main.h"
#include "screens/notifications/Popup_Notifications.h"
#include "services/texts/DrawnText.h"
#include "tests/realtime/RealtimeTest.h"

using testing::ElementsAre;

// Player 42 and his friends, each with a chat in the channel "c" and his number.
class FriendScreens : public RealtimeTest {
 protected:
  FriendScreens() {
    Localization::Instance().Select(0);
    for (const QString& name : account->GetDirectChatChannelPersistentData().Keys())
      account->RemoveDirectChatChannelPersistentData(name);
    Connect();
  }
  ~FriendScreens() override {
    Coordinator().CloseAllPopup();
    Coordinator().CloseAllPanels();
  }

  void AddFriend(const QString& id, FriendStatus status) {
    FriendData known;
    known.Friend.User.Id = "u" + id;
    known.Friend.User.Username = "Tarnwick_" + id;
    known.Friend.User.Metadata = "{}";
    known.status = status;
    nakama->mutualFriendsDictionary[known.Friend.User.Username] = known;
  }
  static JsonObject Said(const QString& messageId, const QString& by, const QString& content) {
    return {{"message_id", messageId}, {"username", "Tarnwick_" + by}, {"content", content}};
  }
  static QString Words(const QString& text) { return ChatContent::Of(text).ToText(); }
  void HasChat(const QString& id, const QString& lastSeenId, const JsonArray& messages) {
    const QString name = "Tarnwick_" + id;
    account->AddDirectChatChannelPersistentData(name, {ChannelType::DirectMessage, "c" + id, "a", "b"});
    account->UpdateDirectChatChannelPersistentData(name, name, "", lastSeenId);
    server.answers["GET channel/c" + id] = JsonObject{{"messages", messages}};
  }
  void Receive(const QString& channelId, JsonObject message, int code = 0) {
    message.Add("channel_id", channelId);
    message.Add("code", code);
    server.Push("channel_message", message);
    Settle();
  }
  // Player 9 asks for friendship.
  Popup_Notifications* OpenRequest() {
    const JsonObject user{{"id", "u9"}, {"username", "Tarnwick_9"}, {"metadata", "{}"}};
    const JsonObject request{{"user", user}, {"state", 2}};
    server.answers["GET friend"] = JsonObject{{"friends", JsonArray{request}}};
    server.answers["GET user"] = JsonObject{{"users", JsonArray{user}}};
    auto* popup = Coordinator().OpenPopup<Popup_Notifications>(false);
    popup->Setup({});
    return popup;
  }
  // Friends by number, with a mark for what wasn't read.
  static QStringList Shown(const Rows<FriendItemPresenter>& rows) {
    QStringList shown;
    for (int i = 0; i < rows.size(); ++i)
      shown += rows.at(i)->velmoraNumericId + (rows.at(i)->unread.value() ? "!" : "");
    return shown;
  }
};

TEST_F(FriendScreens, WhoIsThereAndWhoWroteStandAbove) {
  AddFriend("1", FriendStatus::Offline);
  AddFriend("2", FriendStatus::Offline);
  AddFriend("3", FriendStatus::Menu);
  AddFriend("4", FriendStatus::OnlineMatch);
  AddFriend("5", FriendStatus::Menu);
  HasChat("2", "", JsonArray{Said("m2", "2", Words("Hello"))});
  HasChat("3", "m3", JsonArray{Said("m3", "3", Words("Hello"))});
  HasChat("4", "", JsonArray{Said("m4", "42", Words("Hello"))});  // the player's own words
  FriendsPage page;
  FriendSection& section = page.friendSection;
  section.Setup();
  ASSERT_TRUE(Until([&] { return !section.loading; }));
  EXPECT_THAT(Shown(section.friends), ElementsAre("4", "3", "2!", "1", "5"));
  EXPECT_TRUE(section.friendsText.value().endsWith(": (5 / 100)"));

  Coordinator().OpenPanel<Panel_Main>(false);
  HasChat("3", "m3", JsonArray{Said("m5", "3", Words("<color=red>Are you there?"))});
  Receive("c3", Said("m5", "3", Words("<color=red>Are you there?")));
  ASSERT_TRUE(Until([&] { return section.friends.at(0)->unread.value(); }));
  EXPECT_TRUE(section.friends.at(0)->messageText.value().endsWith("Are you there?"));
  EXPECT_FALSE(DrawnText::HasTags(section.friends.at(0)->messageText)) << "a friend's words stay words";
  nakama->ForgetFriend("Tarnwick_4");
  EXPECT_THAT(Shown(section.friends), ElementsAre("3!", "2!", "1", "5"));
  EXPECT_TRUE(section.friendsText.value().endsWith(": (4 / 100)"));
}

// The answer that is on its way may be older.
TEST_F(FriendScreens, WhatIsSaidWhileAListLoadsIsLookedUpAgain) {
  AddFriend("3", FriendStatus::Menu);
  HasChat("3", "", JsonArray{Said("m3", "3", Words("Hello"))});
  Coordinator().OpenPanel<Panel_Main>(false);
  FriendsPage page;
  page.messagesSection.Setup();
  ChannelMessage message;
  message.ChannelId = "c3";
  events->CallReceivedChatMessage(message);
  EXPECT_TRUE(Until([&] { return server.Asked("GET channel/c3").size() == 2; }));
}

TEST_F(FriendScreens, AMessageAsksForItsOwnChatOnly) {
  for (int id = 100; id < 200; ++id) {
    AddFriend(QString::number(id), FriendStatus::Menu);
    HasChat(QString::number(id), "", JsonArray{Said("m1", QString::number(id), Words("Hello"))});
  }
  Coordinator().OpenPanel<Panel_Main>(false);
  FriendsPage page;
  page.friendSection.Setup();
  ASSERT_TRUE(Until([&] { return !page.friendSection.loading; }));
  page.messagesSection.Setup();
  Settle();
  EXPECT_EQ(page.messagesSection.messages.size(), 100);
  server.asked.clear();
  HasChat("150", "", JsonArray{Said("m2", "150", Words("And?"))});
  Receive("c150", Said("m2", "150", Words("And?")));
  EXPECT_TRUE(Until([&] { return page.messagesSection.messages.at(0)->velmoraNumericId == "150"; }));
  EXPECT_EQ(page.friendSection.friends.at(0)->messageText.value(), "And?");
  QStringList asked;
  for (const auto& question : server.asked)
    if (question.name != "ping") asked += question.name;
  EXPECT_THAT(asked, ElementsAre("GET channel/c150"));
}

// What was seen last stands there meanwhile.
TEST_F(FriendScreens, AChatThatTheServerDoesNotTellOfStaysListed) {
  AddFriend("3", FriendStatus::Menu);
  HasChat("3", "m1", JsonArray{Said("m2", "3", Words("New"))});
  account->UpdateDirectChatChannelPersistentData("Tarnwick_3", "Tarnwick_3", Words("Old"), "m1");
  server.statuses["GET channel/c3"] = 503;
  FriendsPage page;
  page.messagesSection.Setup();
  ASSERT_TRUE(Until([&] { return !page.messagesSection.loading; }));
  EXPECT_THAT(Shown(page.messagesSection.messages), ElementsAre("3"));
  server.statuses.Clear();
  page.messagesSection.Setup();
  EXPECT_TRUE(Until([&] { return page.messagesSection.unread.value(); }));
  EXPECT_EQ(page.messagesSection.messages.at(0)->messageText.value(), "New...");
}

TEST_F(FriendScreens, AChatThatCannotBeHadSaysSoUntilItCan) {
  AddFriend("7", FriendStatus::Menu);
  HasChat("7", "", JsonArray{Said("m1", "7", Words("One"))});
  server.answers["channel_join"] = JsonObject{{"error", JsonObject{{"code", 3}, {"message", "no"}}}};
  server.statuses["GET channel/c7"] = 503;
  Panel_DirectChat::Open("Tarnwick_7");
  auto* panel = Coordinator().PanelAtDepth<Panel_DirectChat>(1);
  EXPECT_TRUE(Until([&] { return panel->failed.value(); })) << "not joined";
  server.answers["channel_join"] = JsonObject{{"channel", JsonObject{{"id", "c7"}}}};
  panel->TryAgain();
  ASSERT_TRUE(Until([&] { return panel->failed.value() && !panel->loading; })) << "not read";
  server.statuses.Clear();
  panel->TryAgain();
  EXPECT_TRUE(Until([&] { return panel->chatViewManager.messages.size() == 1; }));
  EXPECT_FALSE(panel->failed);
}

TEST_F(FriendScreens, APreviewNeedsWords) {
  EXPECT_EQ(GetMessageFromJson(Words("01234567890"), true), "0123456789...");
  EXPECT_EQ(GetMessageFromJson(Words("ab"), true), "ab...");
  EXPECT_EQ(GetMessageFromJson(Words("01234567890")), "01234567890");
  for (const char* broken : {"x", "{}", R"({"TYPE":"Poll","DATA":"1"})"})
    EXPECT_EQ(GetMessageFromJson(broken, true), "") << broken;
}

// A broken message costs nothing, and words to another friend don't show up here.
TEST_F(FriendScreens, AChatShowsWhatTheTwoSaid) {
  AddFriend("7", FriendStatus::Menu);
  HasChat("7", "",
          JsonArray{Said("m3", "7", Words("Two")), Said("m2", "7", "x"), Said("m1", "42", Words("One"))});
  auto* panel = Coordinator().OpenPanel<Panel_DirectChat>(false);
  RealtimeChannel channel;
  channel.Id = "c7";
  panel->Setup(channel, "Tarnwick_7");
  ASSERT_TRUE(Until([&] { return !panel->loading; }));
  Receive("c7", Said("m4", "42", Words("Three")));
  Receive("c7", Said("m4", "42", Words("Three")));  // twice
  Receive("c8", Said("m5", "42", Words("Secret")));
  Receive("c7", Said("m1", "42", ""), 2);
  const auto& seen = account->GetDirectChatChannelPersistentData().At("Tarnwick_7").lastSeenMessageId;
  EXPECT_TRUE(Until([&] { return seen == "m3"; })) << "the newest that remains at the server";
  QStringList shown;
  const auto& messages = panel->chatViewManager.messages;
  for (int i = 0; i < messages.size(); ++i) shown += messages.at(i)->messageText;
  EXPECT_THAT(shown, ElementsAre("Three", "Two"));
  EXPECT_TRUE(messages.at(0)->mine);
  EXPECT_EQ(nakama->openDirectChat, "Tarnwick_7");
  Coordinator().CloseAllPanels();
  EXPECT_EQ(nakama->openDirectChat, "");
}

// The server names the second in which a message was written, and keeps no order within one.
TEST_F(FriendScreens, OnlyWhatIsNewerThanTheSeenMessageIsUnread) {
  AddFriend("7", FriendStatus::Menu);
  const auto said = [](const char* id, const char* second) {
    JsonObject message = Said(id, "7", Words("Hello"));
    message.Add("create_time", QStringLiteral("2026-03-01T10:00:%1Z").arg(second));
    return message;
  };
  const JsonObject seen = said("seen", "07");
  HasChat("7", "", JsonArray{seen});
  RealtimeChannel channel;
  channel.Id = "c7";
  auto* panel = Coordinator().OpenPanel<Panel_DirectChat>(false);
  panel->Setup(channel, "Tarnwick_7");
  ASSERT_TRUE(Until([&] { return !panel->loading; }));
  Coordinator().CloseAllPanels();

  const std::tuple<const char*, JsonArray, bool> chats[] = {
      {"the seen one was taken back", {said("older", "06")}, false},
      {"the later of two in one second was taken back", {said("other", "07"), said("older", "06")}, false},
      {"something came within the same second", {said("new", "07"), seen}, true},
      {"something came later", {said("new", "08"), seen}, true},
      {"the seen one was taken back, and something came", {said("new", "08"), said("older", "06")}, true}};
  for (const auto& [what, messages, isUnread] : chats) {
    server.answers["GET channel/c7"] = JsonObject{{"messages", messages}};
    FriendsPage page;
    page.messagesSection.Setup();
    ASSERT_TRUE(Until([&] { return !page.messagesSection.loading; }));
    EXPECT_EQ(page.messagesSection.unread.value(), isUnread) << what;
  }
}

// While the chat can't be had, more than a page is said.
TEST_F(FriendScreens, WhatCameBeforeTheFirstPageIsNotItsNewest) {
  AddFriend("7", FriendStatus::Menu);
  HasChat("7", "", JsonArray{Said("m3", "7", Words("Three")), Said("m2", "7", Words("Two"))});
  server.statuses["GET channel/c7"] = 503;
  RealtimeChannel channel;
  channel.Id = "c7";
  auto* panel = Coordinator().OpenPanel<Panel_DirectChat>(false);
  panel->Setup(channel, "Tarnwick_7");
  ASSERT_TRUE(Until([&] { return panel->failed.value(); }));
  Receive("c7", Said("m1", "7", Words("One")));
  ASSERT_TRUE(Until([&] { return !panel->loading; }));  // it has been tried once more
  server.statuses.Clear();
  panel->TryAgain();
  const auto& messages = panel->chatViewManager.messages;
  ASSERT_TRUE(Until([&] { return messages.size() > 0; }));
  EXPECT_EQ(messages.at(0)->messageText.value(), "Three");
  EXPECT_EQ(messages.size(), 2);
}

TEST_F(FriendScreens, ANumberThatNobodyHasIsWrong) {
  server.answers["GET user"] = JsonObject{{"users", JsonArray()}};
  auto* panel = Coordinator().OpenPanel<Panel_AddFriend>(false);
  panel->AddFriendButton();
  const QString missing = panel->errorText;
  panel->inputText = "77";
  panel->AddFriendButton();
  EXPECT_TRUE(Until([&] { return panel->errorText.value() != missing; }));
  EXPECT_TRUE(Coordinator().PanelIsUp<Panel_AddFriend>());
}

// Otherwise "no" right after "yes" would throw the new friend out.
TEST_F(FriendScreens, TheFirstAnswerToARequestCounts) {
  auto* popup = OpenRequest();
  ASSERT_TRUE(Until([&] { return popup->friendRequests.size() == 1; }));
  popup->friendRequests.at(0)->AcceptButton();
  popup->friendRequests.at(0)->RejectButton();
  EXPECT_TRUE(Until([&] { return popup->friendRequests.size() == 0; }));
  Settle();
  EXPECT_EQ(server.Asked("POST friend").size(), 1);
  EXPECT_TRUE(server.Asked("DELETE friend").isEmpty());
}

TEST_F(FriendScreens, WhoeverTurnsToAnotherTabHasSeenTheFirst) {
  nakama->SetLastSeenFriendRequestNotificationId("");
  auto* popup = OpenRequest();
  ASSERT_TRUE(Until([&] { return popup->friendRequestTabAlert.value() && !popup->loading; }));
  popup->tabManager.SwitchTabs(Popup_Notifications::InviteTab);
  Settle();
  EXPECT_FALSE(popup->friendRequestTabAlert);
}

// The list that a new invitation asks for may still hold it.
TEST_F(FriendScreens, ARefusedInvitationDoesNotComeBack) {
  const JsonObject content{{"party_id", "p1"},
                           {"sender_small_data", JsonObject{{"velmoraNumericId", "7"}}},
                           {"arena_type", 0},
                           {"bet_amount", 100},
                           {"arena_id", 1}};
  JsonArray stored;
  for (const char* id : {"n1", "n2"})
    stored.Add(JsonObject{{"id", id}, {"code", 100}, {"content", content.ToJsonString()}});
  server.answers["GET notification"] = JsonObject{{"notifications", stored}};
  auto* popup = Coordinator().OpenPopup<Popup_Notifications>(false);
  popup->Setup({});
  ASSERT_TRUE(Until([&] { return popup->invitations.size() == 2 && !popup->loading; }));
  popup->invitations.at(0)->RejectButton();
  ASSERT_TRUE(Until([&] { return popup->invitations.size() == 1; }));
  popup->tabManager.SwitchTabs(Popup_Notifications::InviteTab);
  EXPECT_EQ(nakama->LastSeenInviteNotificationId(), "n1") << "the bell would ring for it again";
  Events()->CallReceivedNewPartyInviteNotification();
  Settle();
  ASSERT_EQ(popup->invitations.size(), 1);
  EXPECT_EQ(popup->invitations.at(0)->invitation.notificationId, "n1");
}
