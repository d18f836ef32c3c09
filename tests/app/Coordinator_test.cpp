/*
 * Plays through the coordinator's handling of popups, panels and toasts: who stands above whom,
 * what the back key closes, and what happens to steps that come late. Most checks compare the
 * sorting orders of the open popups, which start at 6 and rise by one without gaps. Time moves on
 * through Run, so a test can act between a request and its delayed effect.
 */
#include <gmock/gmock.h>

#include "frame/ClientCoordinator.h"
#include "frame/popups/Popup_Message.h"
#include "screens/home/Panel_Main.h"
#include "screens/home/Popup_OfflineOptions.h"
#include "tests/app/GameFixture.h"

using testing::ElementsAre;

// Notes how screens end.
struct ClosablePopup : Popup {
  explicit ClosablePopup() = default;
  void OnReleased() override { ++released; }
  // Static, so that it can still be read when the popup itself is gone.
  static inline int released = 0;
};

struct ClientCoordinatorTest : GameFixture {
  // Reads the orders row by row from the model, so one comparison checks how many popups are open
  // and how they are stacked.
  static QList<int> Orders() {
    QList<int> orders;
    auto* popups = Coordinator().property("popups").value<RowsModel*>();
    for (int i = 0; i < popups->rowCount(); ++i)
      orders.append(popups->data(popups->index(i), 0).value<QObject*>()->property("sortingOrder").toInt());
    return orders;
  }
  template <class T>
  static T* Open() {
    T* popup = Coordinator().OpenPopup<T>(true);
    popup->InitCanvas();
    return popup;
  }
};

TEST_F(ClientCoordinatorTest, PopupsStandAboveEachOtherAndCloseUp) {
  Open<Popup_Message>();
  Popup* second = Open<Popup_Message>();
  Open<Popup_Message>();
  EXPECT_THAT(Orders(), ElementsAre(6, 7, 8));
  Coordinator().BackKey();  // none of them listens to it
  EXPECT_THAT(Orders(), ElementsAre(6, 7, 8));
  // Closing the middle one moves the one above it down from 8 to 7.
  Coordinator().Back(second);
  EXPECT_THAT(Orders(), ElementsAre(6, 7));
}

TEST_F(ClientCoordinatorTest, TheBackKeyClosesPopupsThenAsksBeforeTheGameEnds) {
  Coordinator().OpenHome();
  Open<ClosablePopup>();
  Coordinator().BackKey();
  EXPECT_EQ(ClosablePopup::released, 1);
  EXPECT_THAT(Orders(), ElementsAre());
  // With no popup left, the key opens the question instead of closing something; the next press
  // takes the question away again.
  Coordinator().BackKey();
  EXPECT_THAT(Orders(), ElementsAre(6)) << "the question";
  Coordinator().BackKey();
  EXPECT_THAT(Orders(), ElementsAre());
}

TEST_F(ClientCoordinatorTest, ATimedMessageClosesItselfOnce) {
  Popup* below = Open<ClosablePopup>();
  auto* message = Coordinator().OpenPopup<Popup_Message>(true);
  message->Setup(2, "", "text");
  Run(1);
  // Closed by hand before its time is up. When that time comes, the popup below is the top one and
  // must not be closed in its place.
  message->Close();
  Run(3);
  EXPECT_THAT(Orders(), ElementsAre(6));
  Coordinator().Back(below);
}

TEST_F(ClientCoordinatorTest, ToastsPassByThemselves) {
  auto* toasts = Coordinator().property("toasts").value<RowsModel*>();
  Coordinator().CreateToastMsg("one");
  Run(1);
  Coordinator().CreateToastMsg("two");
  EXPECT_EQ(toasts->rowCount(), 2);
  // The first toast is now 4.2 old and gone, the second 3.2 old and still there. One more step
  // brings the second to 4.2, and it goes, too.
  Run(3.2);
  EXPECT_EQ(toasts->rowCount(), 1);
  Run(1);
  EXPECT_EQ(toasts->rowCount(), 0);
}

// However many invitations come, and whatever he was about to touch when one did.
TEST_F(ClientCoordinatorTest, AFloodOfToastsLeavesThePlayerInPeace) {
  auto* toasts = Coordinator().property("toasts").value<RowsModel*>();
  int accepted = 0;
  for (int i = 0; i < 10; ++i) Coordinator().CreateAcceptToastMsg("Come!", {}, {}, 3, [&] { ++accepted; });
  // Ten invitations leave three toasts, so they cannot fill the screen.
  EXPECT_EQ(toasts->rowCount(), 3);
  auto* toast = toasts->data(toasts->index(0), 0).value<ToastMsg*>();
  // A press right after the toast appears does nothing, as it may have been meant for what lay
  // there before. Later the first press counts and the second is ignored.
  toast->AcceptButton();
  EXPECT_EQ(accepted, 0);
  Run(1);
  toast->AcceptButton();
  toast->AcceptButton();
  EXPECT_EQ(accepted, 1);
  Run(3);
}

// A step that comes later closes nothing that the player has opened meanwhile.
TEST_F(ClientCoordinatorTest, OfflinePlayOffersItsOptionsUnlessThePlayerWasFaster) {
  Coordinator().PlayOffline();
  Run(1.1);
  EXPECT_TRUE(Coordinator().PopupIsUp<Popup_OfflineOptions>());
  Coordinator().CloseAllPopup();
  Coordinator().PlayOffline();
  // Opened while the offline step is still waiting, so that step has to give up.
  Open<ClosablePopup>();
  Run(1.1);
  EXPECT_FALSE(Coordinator().PopupIsUp<Popup_OfflineOptions>());
}

// It may close itself after a reload took it away, or after its button opened the next one in its place.
TEST_F(ClientCoordinatorTest, AScreenThatIsGoneClosesNothing) {
  Open<ClosablePopup>();
  auto* message = Coordinator().OpenPopup<Popup_Message>(true);
  message->Setup(
      "", "", [] { Coordinator().ShowMessage("next", ""); }, false);
  message->OkButtonClick();
  EXPECT_THAT(Orders(), ElementsAre(6, 7)) << "the next message";
  // The next message has taken order 7 from this one. A late Close must find that its own popup is
  // gone, and not take whatever stands there now.
  message->Close();
  EXPECT_THAT(Orders(), ElementsAre(6, 7));

  Coordinator().OpenHome();
  Panel* home = Coordinator().PanelAtDepth<Panel>(1);
  auto* above = Coordinator().OpenPanel<Panel_Main>(true);
  // Closing the lower panel, even twice, must not take the upper one away. That one also outlasts
  // its own Close, as no other panel would be left.
  home->Close();
  EXPECT_EQ(Coordinator().PanelAtDepth<Panel>(2), above);
  home->Close();
  above->Close();
  EXPECT_EQ(Coordinator().PanelAtDepth<Panel>(1), above) << "the last one stays";
}

TEST_F(ClientCoordinatorTest, AnEmbeddedPopupClosesWithItsHost) {
  Popup* host = Open<ClosablePopup>();
  Open<ClosablePopup>();
  // Lives on the stack and was never opened through the coordinator; only its host links it to the
  // popups. Closing it closes the host, though another popup stands above, and that one moves down
  // to 6.
  Popup_Message embedded;
  embedded.host = host;
  embedded.Close();
  EXPECT_FALSE(host->IsOpen());
  EXPECT_FALSE(embedded.IsOpen());
  EXPECT_THAT(Orders(), ElementsAre(6));
}

// "Try again" and "play offline" act a moment later; whoever changes his mind meanwhile gets what he chose
// last.
TEST_F(ClientCoordinatorTest, TheLastChoiceBetweenOnlineAndOfflineCounts) {
  Open<ClosablePopup>();  // lay under the error, and stays
  Coordinator().TryOnline();
  Run(0.5);
  Coordinator().PlayOffline();
  // Cleared after the change of mind, so that only requests sent from now on count. An empty list
  // then shows that the waiting online step was dropped.
  asked.clear();
  Run(2);
  EXPECT_THAT(asked, ElementsAre());
  EXPECT_TRUE(Coordinator().PopupIsUp<Popup_OfflineOptions>());
  // 6 is the popup from the start, 7 the options: switching has not closed what lay below.
  EXPECT_THAT(Orders(), ElementsAre(6, 7));
  Coordinator().PlayOffline();
  Coordinator().TryOnline();
  Run(2);
  // Other requests may go out as well, so the sign-in only has to be among them.
  EXPECT_THAT(asked, testing::Contains("sign-in"));
}
