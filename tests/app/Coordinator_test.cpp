#include <gmock/gmock.h>

#include "frame/ClientCoordinator.h"
#include "frame/popups/Popup_Message.h"
#include "screens/home/Popup_OfflineOptions.h"
#include "tests/app/GameFixture.h"

using testing::ElementsAre;

// Notes how screens end.
struct ClosablePopup : Popup {
  explicit ClosablePopup() = default;
  void OnReleased() override { ++released; }
  static inline int released = 0;
};

struct ClientCoordinatorTest : GameFixture {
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
  Coordinator().Back(second);
  EXPECT_THAT(Orders(), ElementsAre(6, 7));
}

TEST_F(ClientCoordinatorTest, TheBackKeyClosesPopupsThenAsksBeforeTheGameEnds) {
  Coordinator().OpenHome();
  Open<ClosablePopup>();
  Coordinator().BackKey();
  EXPECT_EQ(ClosablePopup::released, 1);
  EXPECT_THAT(Orders(), ElementsAre());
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
  Run(3.2);
  EXPECT_EQ(toasts->rowCount(), 1);
  Run(1);
  EXPECT_EQ(toasts->rowCount(), 0);
}

// A step that comes later closes nothing that the player has opened meanwhile.
TEST_F(ClientCoordinatorTest, OfflinePlayOffersItsOptionsUnlessThePlayerWasFaster) {
  Coordinator().PlayOffline();
  Run(1.1);
  EXPECT_TRUE(Coordinator().PopupIsUp<Popup_OfflineOptions>());
  Coordinator().CloseAllPopup();
  Coordinator().PlayOffline();
  Open<ClosablePopup>();
  Run(1.1);
  EXPECT_FALSE(Coordinator().PopupIsUp<Popup_OfflineOptions>());
}
