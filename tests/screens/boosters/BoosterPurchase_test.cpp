#include "model/AccountManager.h"
#include "model/GameConfigurationManager.h"
#include "platform/IStore.h"
#include "screens/boosters/Popup_ActiveBooster.h"
#include "screens/boosters/Popup_AlgorithmicBooster.h"
#include "screens/boosters/Popup_BoosterPurchasable.h"
#include "screens/shop/Popup_PurchaseVerified.h"
#include "tests/app/LoadingFixture.h"
#include "tests/screens/ScreensTest.h"

static Screen* OpenOffers() {
  Booster hours;
  hours.type = BoosterType::Purchasable;
  hours.index = 1;
  hours.duration = 7200;
  hours.price = 19000;
  hours.boostedCurrencies = {{CurrencyType::Coin, 2}};
  Configuration()->purchaseableBoosters = {PurchasableBooster{hours}, PurchasableBooster{hours}};
  auto* popup = ClientCoordinator::Instance().OpenPopup<Popup_BoosterPurchasable>(false);
  popup->Setup();
  return popup;
}

INSTANTIATE_TEST_SUITE_P(Boosters, ScreensTest,
                         testing::Values(Popped<Popup_ActiveBooster>("Active", BoosterType::GroupMatch),
                                         Popped<Popup_AlgorithmicBooster>("Algorithmic"),
                                         Opening{"Purchasable", OpenOffers}),
                         OpeningName);

struct BoosterPurchaseTest : LoadingFixture {
  void SetUp() override {
    HaveAccount();
    ASSERT_TRUE(Until([] { return !Configuration()->purchaseableBoosters.isEmpty(); }));
    popup = coordinator.OpenPopup<Popup_BoosterPurchasable>(false);
    popup->Setup();
  }
  void TearDown() override { NoStore::grants = false; }

  QPointer<Popup_BoosterPurchasable> popup;
};

TEST_F(BoosterPurchaseTest, WhatWasPaidForArrivesThoughThePopupHasClosed) {
  NoStore::grants = true;
  popup->boosters.at(0)->OnPurchaseButton();
  popup->Close();
  EXPECT_TRUE(Until([&] { return Shown<Popup_PurchaseVerified>(); }));
}

TEST_F(BoosterPurchaseTest, WhoeverDoesNotPayMayChooseAgain) {
  popup->boosters.at(0)->OnPurchaseButton();
  Pass(1);
  EXPECT_EQ(Shown<Popup_BoosterPurchasable>(), popup);
  EXPECT_FALSE(popup->loadingObject);
}
