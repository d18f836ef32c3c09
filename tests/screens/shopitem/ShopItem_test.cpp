/*
 * Checks the popups that sell or equip a cosmetic item, mostly by way of the dice popup.
 * ShopItemStates sets up the player's belongings by hand and reads which buttons are offered.
 * ShopItemTest goes through a local server instead: its callbacks count purchases and refusals and
 * note what was put to use, while the tests compare these with the wallet, the requests seen and
 * the life of the popup.
 */
#include <gmock/gmock.h>

#include "backend/data/DependencyHandler.h"
#include "model/GameConfigurationManager.h"
#include "screens/shopitem/Popup_ShopAvatarItem.h"
#include "screens/shopitem/Popup_ShopBannerItem.h"
#include "screens/shopitem/Popup_ShopBoardItem.h"
#include "screens/shopitem/Popup_ShopChatItem.h"
#include "screens/shopitem/Popup_ShopDiceItem.h"
#include "screens/shopitem/Popup_ShopFrameItem.h"
#include "screens/shopitem/Popup_ShopPieceItem.h"
#include "screens/shopitem/Popup_ShopStickerItem.h"
#include "tests/app/OnlineFixture.h"
#include "tests/screens/ScreensTest.h"

static PackageData Item(int index, PackageCurrency currency = PackageCurrency::Gem) {
  PackageData item;
  item.index = index;
  item.price = 300;
  item.currency = currency;
  item.rarity = Rarity::Epic;
  return item;
}

INSTANTIATE_TEST_SUITE_P(
    ShopItem, ScreensTest,
    testing::Values(Popped<Popup_ShopAvatarItem>("ShopAvatar", Item(2), nullptr, nullptr, nullptr),
                    Popped<Popup_ShopBannerItem>("ShopBanner", Item(2), nullptr, nullptr, nullptr),
                    Popped<Popup_ShopBoardItem>("ShopBoard", Item(2), nullptr, nullptr, nullptr),
                    Popped<Popup_ShopChatItem>("ShopChat", Item(2), nullptr, nullptr),
                    Popped<Popup_ShopDiceItem>("ShopDice", Item(2), nullptr, nullptr, nullptr),
                    Popped<Popup_ShopFrameItem>("ShopFrame", Item(2), nullptr, nullptr, nullptr),
                    Popped<Popup_ShopPieceItem>("ShopPiece", Item(2), nullptr, nullptr, nullptr),
                    Popped<Popup_ShopStickerItem>("ShopSticker", Item(2), nullptr, nullptr)),
    OpeningName);

struct ShopItemStates : GameFixture {};

TEST_F(ShopItemStates, OffersTheOneThingThatCanBeDone) {
  Coordinator().OpenHome();
  User& player = *Account()->userModel;
  // The player owns dice 1, 2 and 4 and uses 1. The cases below take their meaning from this: 1 is
  // in use, 2 is owned, 3 is missing, and 4 is owned though it can't be bought.
  player.dices = {1, 2, 4};
  player.currentDice = 1;
  player.stickers = {2};
  PackageData earned = Item(3), ownedOfThem = Item(4);
  earned.IsPurchasable = ownedOfThem.IsPurchasable = false;
  struct Shown {
    bool buy, select, use;
    bool operator==(const Shown&) const = default;
  };
  // Reads the three flags before closing, so that each case starts without the popup of the one
  // before.
  const auto shown = [](auto* popup) {
    const Shown state{popup->buyButton, popup->selectButton, popup->selectable};
    popup->Close();
    return state;
  };
  const auto dice = [&](const PackageData& item) {
    auto* popup = Coordinator().OpenPopup<Popup_ShopDiceItem>(true);
    popup->Setup(item, {}, {}, {});
    return shown(popup);
  };
  EXPECT_EQ(dice(Item(1)), (Shown{false, false, false})) << "in use";
  EXPECT_EQ(dice(Item(2)), (Shown{false, true, true})) << "owned";
  EXPECT_EQ(dice(Item(3)), (Shown{true, false, false})) << "for sale";
  // An item that can't be bought still offers the select button, but selectable stays false until
  // the player owns it.
  EXPECT_EQ(dice(earned), (Shown{false, true, false})) << "to be earned";
  EXPECT_EQ(dice(ownedOfThem), (Shown{false, true, true})) << "earned";
  EXPECT_EQ(dice(Item(3, PackageCurrency::None)), (Shown{false, false, false})) << "without a price";
  auto* pack = Coordinator().OpenPopup<Popup_ShopStickerItem>(true);
  pack->Setup(Item(2), {}, {});
  EXPECT_EQ(shown(pack), (Shown{false, false, false})) << "an owned pack is simply there";
}

struct ShopItemTest : OnlineFixture {
  static constexpr const char* purchase = "api/player/purchase_with_out_cash/";
  int bought = 0, refused = 0;
  QList<PackageType> used;

  // The dice come from the server, and the tests open them by index. Waiting for more than two
  // entries makes sure that index 2 exists.
  ShopItemTest() {
    DependencyHandler::GetPackages(PackageType::Dice);
    EXPECT_TRUE(Until([] { return Configuration()->DiceInventoryDatas.Size() > 2; }));
  }
  // The callbacks write to the fixture rather than to the popup, so their counts can still be read
  // after the popup is gone.
  Popup_ShopDiceItem* Open(int index) {
    auto* popup = coordinator.OpenPopup<Popup_ShopDiceItem>(true);
    popup->Setup(
        Configuration()->DiceInventoryDatas.At(index), [this] { ++bought; }, [this] { ++refused; },
        [this](PackageType type) { used += type; });
    return popup;
  }
  static qint64 Coins() { return Account()->wallet->GetCurrency(CurrencyType::Coin); }
};

TEST_F(ShopItemTest, ADoubleTapBuysOnceThoughThePopupCloses) {
  for (const bool closes : {false, true}) {
    bought = 0;
    // The requests of the first round are dropped, or the count of 1 below would include them.
    server.seen.clear();
    const int index = closes ? 5 : 2;
    Configuration()->DiceInventoryDatas[index].IsPurchasable = true;
    // Written on the server, which decides about the purchase. The client's own wallet is not
    // touched here.
    server.backend().accounts.Numbered(Account()->Id().toInt())->wallet["Coin"] = 5000;
    if (closes) server.Disturb(purchase, {.status = 200, .body = "{}"});  // this one isn't sold here
    const QPointer popup = Open(index);
    popup->BuyAction();
    // The second call comes before the answer to the first, and must lead to no second request.
    popup->BuyAction();
    // In the second round the player leaves before the answer is there, yet bought still has to
    // reach 1.
    if (closes) coordinator.BackKey();
    EXPECT_TRUE(Until([&] { return bought == 1; }));
    EXPECT_EQ(server.CountSeen(purchase), 1);
    // Die 2 costs 400, so 5000 becomes 4600. In the other round the canned reply books nothing on
    // the server, and the coins stay at 5000.
    EXPECT_EQ(Coins(), closes ? 5000 : 4600);
    EXPECT_TRUE(Until([&] { return !popup; }));
  }
  EXPECT_EQ(refused, 0);
}

// Close leaves the popup alive for a while, so a tap can still arrive during that time. The
// guarded pointer shows when it is really gone, and by then no request may have been sent.
TEST_F(ShopItemTest, ADieThatShrinksAwayIsNotSold) {
  const QPointer popup = Open(2);
  popup->Close();
  popup->BuyAction();
  EXPECT_TRUE(Until([&] { return !popup; }));
  EXPECT_EQ(server.CountSeen(purchase), 0);
}

TEST_F(ShopItemTest, ARefusedPurchaseLeavesThePopupAsItWas) {
  // 10 coins are too few for the die, so the server refuses it.
  server.backend().accounts.Numbered(Account()->Id().toInt())->wallet["Coin"] = 10;
  auto* popup = Open(2);
  // The second try shows that a refusal gives back a working button: the popup is open, can buy
  // and is no longer loading.
  for (int tries = 1; tries <= 2; ++tries) {
    popup->BuyAction();
    EXPECT_TRUE(popup->loadingGO);
    EXPECT_TRUE(Until([&] { return refused == tries; }));
    EXPECT_TRUE(popup->IsOpen() && popup->buyButton && !popup->loadingGO);
  }
  EXPECT_EQ(bought, 0);
}

TEST_F(ShopItemTest, WhatIsOwnedIsPutToUse) {
  // Server and client both have to know of the dice: the server accepts the choice by its own
  // list, and the popup offers it by the player's.
  server.backend().accounts.Numbered(Account()->Id().toInt())->owned["dice"] = {1, 2};
  Account()->userModel->dices = {1, 2};
  // The error meets the first request alone. The same popup must survive it, and its second
  // SelectAction then succeeds.
  server.Disturb("api/player/set_cosmetic/", {.status = 500});
  Open(2)->SelectAction();
  EXPECT_TRUE(ShowsError(TarnwickErrorType::InternetConnectionFail));
  Shown<Popup_TarnwickError>()->TakeAway();
  const QPointer popup = Shown<Popup_ShopDiceItem>();
  ASSERT_TRUE(popup);
  popup->SelectAction();
  EXPECT_TRUE(Until([&] { return !popup; }));
  // The callback is told once, in spite of two attempts, and the player's current die is now 2.
  EXPECT_THAT(used, testing::ElementsAre(PackageType::Dice));
  EXPECT_EQ(Account()->userModel->currentDice, 2);
}
