/*
 * Checks what the shop page offers, how a tile writes its price, and what happens where the shop
 * is closed. The tests put bundles straight into the shared Configuration, call OnShown or Setup,
 * and read the texts of the tiles. ClientState::isVarezoduNabar is the switch between an open and
 * a closed shop; the fixture turns it on, and the tests for a closed shop turn it off.
 */
#include "frame/popups/Popup_Message.h"
#include "model/GameConfigurationManager.h"
#include "screens/home/HomeTabs.h"
#include "screens/profile/Panel_Profile.h"
#include "screens/shop/Popup_DynamicShopOffer.h"
#include "screens/shop/ShopPage.h"
#include "services/texts/Localization.h"
#include "tests/app/GameFixture.h"

struct ShopTest : GameFixture {
  ShopTest() { ClientState::isVarezoduNabar = true; }

  static BundleData Bundle(ShopItemType type, ShopIconType icon, const QList<BundleReward>& rewards) {
    BundleData bundle;
    bundle.bundle_type = type;
    bundle.iconId = icon;
    bundle.rewards = rewards;
    bundle.price = 49000;
    return bundle;
  }
  // Writes each tile as the first character of its title, a colon and its CRC amount, so "1:10" is
  // a title that begins with 1 and an amount of 10.
  static QStringList Shown(const Rows<ShopUiItem>& stall) {
    QStringList tiles;
    for (int i = 0; i < stall.size(); ++i)
      tiles += stall.at(i)->titleText.value().left(1) + ":" + stall.at(i)->crcAmountText.value();
    return tiles;
  }
};

TEST_F(ShopTest, EachStallHoldsItsBundlesAndABadOneIsLeftOut) {
  Localization::Instance().Select(0);
  const BundleReward points{CurrencyType::CRC, 10};
  Configuration()->Bundles = {
      // The bundles of type None and Package must turn up in neither stall, which leaves one tile
      // for coins and one for gems.
      Bundle(ShopItemType::Coin, ShopIconType::Coin_01, {{CurrencyType::Coin, 500}, points}),
      Bundle(ShopItemType::None, ShopIconType::Coin_02, {{CurrencyType::Coin, 500}}),
      Bundle(ShopItemType::Package, ShopIconType::Coin_03, {{CurrencyType::Coin, 500}}),
      Bundle(ShopItemType::Gem, ShopIconType::Gem_03, {{CurrencyType::Gem, 20}})};
  ShopPage page;
  page.OnShown();
  // Shown twice, so that a page which added to its stalls instead of refilling them would hold two
  // tiles each.
  page.OnShown();
  EXPECT_EQ(Shown(page.coinsContent), QStringList("1:"));
  EXPECT_EQ(Shown(page.gemsContent), QStringList("3:"));
  // The coin bundle held its 10 points all along, but the tile names them once the event is
  // active: "1:" becomes "1:10".
  Configuration()->CashRewardData.emplace().State = OnlineEventState::Active;
  page.OnShown();
  EXPECT_EQ(Shown(page.coinsContent), QStringList("1:10"));

  ClientState::isVarezoduNabar = false;
  page.OnShown();
  EXPECT_FALSE(page.offered);
  EXPECT_EQ(page.coinsContent.size(), 0);
}

TEST_F(ShopTest, ThePriceIsTheStoresOrToman) {
  ShopUiItem tile;
  BundleData bundle = Bundle(ShopItemType::Coin, ShopIconType::Coin_01, {});
  // Without a displayPrice the tile writes the bundle's own price, 49000, in the chosen language.
  // Once displayPrice is set, that text is taken as it stands.
  for (const auto& [language, currency] : {std::pair{2, "تومان"}, {0, "49,000 toman"}}) {
    Localization::Instance().Select(language);
    tile.Setup(bundle);
    EXPECT_TRUE(tile.buyPriceText.value().endsWith(currency)) << currency;
  }
  bundle.displayPrice = "$ 5";
  tile.Setup(bundle);
  EXPECT_EQ(tile.buyPriceText.value(), "$ 5");
}

// He stays where he is, and reads what is short.
TEST_F(ShopTest, WhereItIsClosedNobodyIsSentThere) {
  using Way = std::function<void()>;
  const BundleData gems = Bundle(ShopItemType::Gem, ShopIconType::Gem_01, {{CurrencyType::Gem, 50}});
  const Way ways[] = {
      [] { OpenShopTab(); },  // of those who say it themselves
      [] { OpenShopFor(CurrencyType::Coin); },
      [&] { Coordinator().Flows().OpenDynamicShopOffer(ShopItemType::Gem, gems, {}, {}); },
  };
  const auto toasts = [] { return Coordinator().property("toasts").value<RowsModel*>()->rowCount(); };
  ClientState::isVarezoduNabar = false;
  Coordinator().OpenPanel<Panel_Profile>(false);
  // This popup must still be the last one after each way, which shows that nothing was opened
  // above it or in its place.
  const QPointer popup = Coordinator().OpenPopup<Popup_Message>(true);
  for (const Way& way : ways) {
    way();
    EXPECT_TRUE(Coordinator().PanelIsUp<Panel_Profile>());
    EXPECT_EQ(Coordinator().LastPopup(), popup);
  }
  // Three ways, but two toasts: the first leaves the message to its callers.
  EXPECT_EQ(toasts(), 2);
}

TEST_F(ShopTest, WithoutABundleNothingIsOffered) {
  Coordinator().OpenPopup<Popup_DynamicShopOffer>(true)->Setup(ShopItemType::Gem, {}, {}, {});
  EXPECT_FALSE(Coordinator().PopupIsUp<Popup>());
}
