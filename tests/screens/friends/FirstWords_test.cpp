#include "realtime/SecondPlayer.h"
#include "screens/friends/FriendsPage.h"
#include "screens/friends/Panel_AddFriend.h"
#include "screens/friends/chat/Panel_DirectChat.h"
#include "screens/home/Panel_Main.h"
#include "screens/notifications/Popup_Notifications.h"
#include "tests/app/OnlineFixture.h"
#include "tests/screens/ScreensTest.h"

static FriendItemPresenter* SomeFriend() {
  auto* row = new FriendItemPresenter;
  row->SetupFriend({}, FriendStatus::Menu, {});
  return row;
}

static Screen* OpenFriends() {
  auto* home = ClientCoordinator::Instance().PanelAtDepth<Panel_Main>(1);
  auto* page = qobject_cast<FriendsPage*>(home->pages.at(Panel_Main::FriendsTab));
  page->friendSection.friends.Append(SomeFriend());
  page->messagesSection.messages.Append(SomeFriend());
  page->shown = true;
  return home;
}

static Screen* OpenAddFriend() {
  auto* panel = ClientCoordinator::Instance().OpenPanel<Panel_AddFriend>(false);
  panel->suggestions.Append(SomeFriend());
  return panel;
}

static Screen* OpenChat() {
  auto* panel = ClientCoordinator::Instance().OpenPanel<Panel_DirectChat>(false);
  auto* said = new ChatViewItem;
  said->messageText = "Hello";
  panel->chatViewManager.messages.Append(said);
  return panel;
}

static Screen* OpenNotifications() {
  auto* popup = ClientCoordinator::Instance().OpenPopup<Popup_Notifications>(false);
  popup->friendRequests.Append(SomeFriend());
  auto* invitation = new InviteNotificationItemPresenter;
  invitation->Setup({}, {}, {});
  popup->invitations.Append(invitation);
  auto* won = new GroupMonthlyLeaderboardReaward;
  won->SetItemData(2, "n", {});
  popup->alerts.Append(won);
  return popup;
}

INSTANTIATE_TEST_SUITE_P(Friends, ScreensTest,
                         testing::Values(Opening{"Friends", OpenFriends}, Opening{"AddFriend", OpenAddFriend},
                                         Opening{"Chat", OpenChat},
                                         Opening{"Notifications", OpenNotifications}),
                         OpeningName);

using FirstWordsTest = OnlineFixture;

// This device knows nothing of the chat yet.
TEST_F(FirstWordsTest, OfAFriendAreListedWhetherThePlayerIsThereOrNot) {
  const QString own = Realtime()->GetNakamaUserId();
  for (const char* name : {"Tarnwick_9001", "Tarnwick_9002"}) {
    const bool isAway = QLatin1StringView(name) == "Tarnwick_9002";
    if (isAway) Realtime()->GiveUp();
    SecondPlayer ali(server.Port(), name);
    server.realtime().friends.Unite(own, ali.session.UserId);
    const RealtimeChannel chat = ali.JoinChat(ChannelType::DirectMessage, own);
    const QString words = ChatContent::Of(QString("Come and play!")).ToText();
    QCoro::waitFor(ali.socket.Ask("channel_message_send", {{"channel_id", chat.Id}, {"content", words}}));
    if (isAway) coordinator.ResetServicesAndReloadGame();
    ASSERT_TRUE(Until([&] { return AtHome() && Realtime()->IsConnected(); }));
    auto* home = coordinator.PanelAtDepth<Panel_Main>(1);
    home->SwitchTabs(Panel_Main::FriendsTab);
    auto* page = qobject_cast<FriendsPage*>(home->pages.at(Panel_Main::FriendsTab));
    page->tabManager.SwitchTabs(1);
    const auto& listed = page->messagesSection.messages;
    EXPECT_TRUE(Until([&] { return listed.size() == 1 + isAway && listed.at(0)->unread; })) << name;
  }
}
