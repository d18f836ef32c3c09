/*
 * Checks buying with real money, from the tap to the reward, and registers the shop's screens with
 * ScreensTest. PurchasesTest runs at home against a local server, and the static switch
 * NoStore::grants decides whether the store accepts a payment. Each test sets that switch, starts
 * a purchase, lets the clock run with Until or Pass, and then compares the wallet, the popups and
 * the number of requests the server has seen. Several requests are disturbed on purpose, to show
 * that a payment counts once.
 */
#include "frame/purchases/Purchases.h"

#include "frame/popups/Popup_Message.h"
#include "frame/popups/Popup_SmoothMessage.h"
#include "localserver/backend/News.h"
#include "model/GameConfigurationManager.h"
#include "screens/rewards/reveal/Popup_Reward.h"
#include "screens/shop/Popup_DynamicShopOffer.h"
#include "screens/shop/Popup_ProductPlacement.h"
#include "screens/shop/Popup_PurchaseVerified.h"
#include "screens/shop/ShopPage.h"
#include "services/files/ProductPlacement.h"
#include "services/texts/UtilityService.h"
#include "tests/app/OnlineFixture.h"
#include "tests/screens/ScreensTest.h"

static BundleData GemBundle() {
  BundleData bundle;
  bundle.sku = "bundle_6";
  bundle.bundle_type = ShopItemType::Gem;
  bundle.iconId = ShopIconType::Gem_01;
  bundle.rewards = {{CurrencyType::Gem, 50}, {CurrencyType::CRC, 10}};
  bundle.isSupporter = true;
  return bundle;
}

static Screen* OpenShop() {
  Configuration()->Bundles = {GemBundle()};
  // GemBundle also brings 10 CRC, and a tile names that amount while the cash reward event is
  // active.
  Configuration()->CashRewardData.emplace().State = OnlineEventState::Active;
  Coordinator().OpenHome();
  auto* home = Coordinator().PanelAtDepth<Panel_Main>(1);
  // The shop is page 3 of the main panel. It is marked as shown and told so by hand, since nobody
  // switches tabs here.
  Page* shop = home->pages.at(3);
  shop->shown = true;
  shop->OnShown();
  return home;
}

static Screen* OpenPlacement() {
  const JsonNode campaign = server::News::Sponsor("http://127.0.0.1:1");
  Configuration()->ProductPlacement = std::make_shared<ProductPlacement>(campaign);
  auto* popup = Coordinator().OpenPopup<Popup_ProductPlacement>(false);
  popup->Setup();
  return popup;
}

INSTANTIATE_TEST_SUITE_P(
    Shop, ScreensTest,
    testing::Values(
        Opening{"Shop", OpenShop}, Opening{"ProductPlacement", OpenPlacement},
        Popped<Popup_DynamicShopOffer>("DynamicOffer", ShopItemType::Gem, GemBundle(), nullptr, nullptr),
        Popped<Popup_PurchaseVerified>("PurchaseVerified",
                                       QList<BasicReward>{{{CurrencyType::Coin, 500}},
                                                          {{CurrencyType::PurchaseableBooster, 1}, 1}})),
    OpeningName);

// At home, with a store that grants or refuses.
struct PurchasesTest : OnlineFixture {
  // The switch is static and outlives the fixture, so it goes back to refusing before the next
  // test begins.
  ~PurchasesTest() override { NoStore::grants = false; }
  static qint64 Gems() { return Account()->wallet->GetCurrency(CurrencyType::Gem); }
};

TEST_F(PurchasesTest, TheShopSellsOnceForEachPayment) {
  auto* shop = qobject_cast<ShopPage*>(coordinator.PanelAtDepth<Panel_Main>(1)->pages.at(3));
  const auto tap = [&] { shop->PurchaseButton(shop->gemsContent.at(0)); };
  // The bundles arrive some time after the start, so the page is shown again and again until its
  // gem stall has a tile to tap.
  ASSERT_TRUE(Until([&] {
    shop->OnShown();
    return shop->gemsContent.size() > 0;
  }));
  const qint64 before = Gems();
  tap();
  Pass(0.5);
  EXPECT_FALSE(shop->loading);
  EXPECT_FALSE(Shown<Popup_PurchaseVerified>());
  EXPECT_EQ(coordinator.property("toasts").value<RowsModel*>()->rowCount(), 1)
      << "it says that it sells nothing";

  // The second tap comes while the first payment is still loading. One request and exactly 50 more
  // gems show that it bought nothing of its own.
  NoStore::grants = true;
  tap();
  tap();
  EXPECT_TRUE(shop->loading);
  ASSERT_TRUE(Until([&] { return Shown<Popup_PurchaseVerified>(); }));
  EXPECT_FALSE(shop->loading);
  EXPECT_EQ(Gems(), before + 50);
  EXPECT_EQ(server.CountSeen("api/stand_in/purchase/"), 1);
  // The back key must leave this popup standing: the next line still finds it and opens the reward
  // from it.
  coordinator.BackKey();
  Shown<Popup_PurchaseVerified>()->OpenButton();
  EXPECT_TRUE(Shown<Popup_Reward>());
}

// The next home screen brings it, once.
TEST_F(PurchasesTest, WhatWasPaidForWithoutAnAnswerArrivesLater) {
  NoStore::grants = true;
  const qint64 before = Gems();
  // The server carries the purchase out but cuts the connection, twice, so the gems are booked
  // while the client is left without an answer.
  server.Disturb("api/stand_in/purchase/", {.cut = true, .times = 2, .carriedOut = true});
  auto* shop = qobject_cast<ShopPage*>(coordinator.PanelAtDepth<Panel_Main>(1)->pages.at(3));
  ASSERT_TRUE(Until([&] {
    shop->OnShown();
    return shop->gemsContent.size() > 0;
  }));
  shop->PurchaseButton(shop->gemsContent.at(0));
  ASSERT_TRUE(Until([&] { return Shown<Popup_SmoothMessage>(); }));
  EXPECT_EQ(Shown<Popup_SmoothMessage>()->text.value(),
            LudoExtension::ToFixFarsi(Texts()->GetGeneralLocalizedString("internet_connection_error")));
  coordinator.CloseAllPopup();
  coordinator.OpenHome();
  ASSERT_TRUE(Until([&] { return Shown<Popup_Reward>(); }));
  coordinator.CloseAllPopup();
  // A second visit to the home screen, with 3 seconds for anything late, must bring no further
  // reward and leave the gems at 50 more than before.
  coordinator.OpenHome();
  Pass(3);
  EXPECT_FALSE(Shown<Popup_Reward>());
  EXPECT_EQ(Gems(), before + 50);
}

TEST_F(PurchasesTest, AnotherAccountGetsNothingOfIt) {
  NoStore::grants = true;
  // The error leaves the purchase unfinished under the first account. Once the id has changed, 10
  // seconds pass in which no second request may go out.
  server.Disturb("api/stand_in/purchase/", {.status = 500});
  ServiceLocator::Find<Purchases>()->Buy("bundle_6", {});
  EXPECT_TRUE(Until([&] { return server.CountSeen("api/stand_in/purchase/") == 1; }));
  Account()->SetId("7");
  Pass(10);
  EXPECT_EQ(server.CountSeen("api/stand_in/purchase/"), 1);
}

// The player leaves the offer while he pays; the match still learns how it ended, once.
TEST_F(PurchasesTest, AnOffersCallerHearsOfEachPurchaseOnce) {
  QStringList heard;
  for (const bool grants : {true, false}) {
    NoStore::grants = grants;
    auto* offer = coordinator.OpenPopup<Popup_DynamicShopOffer>(true);
    offer->Setup(
        ShopItemType::Gem, GemBundle(), [&] { heard += "bought"; }, [&] { heard += "refused"; });
    offer->BuyButton();
    offer->BuyButton();
    // The offer closes before the answer is there, so the callbacks have to outlive the popup.
    offer->Close();
    EXPECT_TRUE(Until([&] { return !heard.isEmpty(); }));
    // Two taps must leave a single entry, "bought" in the first round and "refused" in the second.
    // The list is cleared after each round, so an entry from one can't pass for the other's.
    EXPECT_EQ(heard, QStringList(grants ? "bought" : "refused"));
    EXPECT_EQ(Shown<Popup_Message>() != nullptr, grants);
    coordinator.CloseAllPopup();
    heard.clear();
  }
}
