/*
 * Checks the game's own advert by pressing the back key after three and after five seconds. At
 * three the advert is still up and reports false; by five it has closed itself and reports true.
 */
#include "frame/adverts/Popup_Advert.h"

#include "frame/ClientCoordinator.h"
#include "frame/adverts/AdvertScreen.h"
#include "platform/GameClock.h"

using testing::ElementsAre;

TEST(AdvertOfTheGame, CountsOnlyWhenItWasWatchedToItsEnd) {
  AdvertScreen network;
  QList<bool> watched;
  for (const int seconds : {3, 5}) {
    network.Show({}, {[] {}, [&](bool toTheEnd) { watched += toTheEnd; }, {}});
    GameClock::Instance().Advance(seconds);
    EXPECT_EQ(ClientCoordinator::Instance().PopupIsUp<Popup_Advert>(), seconds < 5);
    ClientCoordinator::Instance().BackKey();
  }
  EXPECT_THAT(watched, ElementsAre(false, true));
}
