#include "realtime/SecondPlayer.h"
#include "screens/friends/chat/Panel_DirectChat.h"
#include "screens/profile/Panel_Profile.h"
#include "screens/rewards/path/Popup_Progression.h"
#include "tests/app/OnlineFixture.h"

// A friend writes while a popup is open, and the popup leads to another screen.
TEST_F(OnlineFixture, AMessageThatWaitsForAPopupIsToldOnTheNextScreen) {
  SecondPlayer ali(server.Port());
  server.realtime().friends.Unite(Realtime()->GetNakamaUserId(), ali.session.UserId);
  QCoro::waitFor(Realtime()->GetFriendMutualList());
  QCoro::waitFor(Realtime()->JoinDirectChatByUsername("Tarnwick_43"));
  const QString channel = ali.JoinChat(ChannelType::DirectMessage, Realtime()->GetNakamaUserId()).Id;
  const auto* toasts = coordinator.property("toasts").value<RowsModel*>();
  for (const bool isRead : {false, true}) {
    ASSERT_TRUE(Until([&] { return toasts->rowCount() == 0; }));
    coordinator.OpenPopup<Popup_Progression>(true)->Setup();
    const JsonObject words{{"content", ChatContent::Of(QString("hello")).ToText()}, {"channel_id", channel}};
    QCoro::waitFor(ali.socket.Ask("channel_message_send", words));
    Pass(2);
    EXPECT_EQ(toasts->rowCount(), 0) << "it would lie over the title";
    if (isRead)
      Panel_DirectChat::Open("Tarnwick_43");
    else
      coordinator.OpenPanel<Panel_Profile>(false)->Setup(false);
    Pass(0.2);
    coordinator.CloseAllPopup();
    EXPECT_EQ(Until([&] { return toasts->rowCount() > 0; }, 2), !isRead);
    Realtime()->mutedNotificationNakamaUsernameList.clear();  // as when he has read it
  }
}
