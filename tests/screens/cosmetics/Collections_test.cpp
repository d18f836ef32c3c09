#include "frame/popups/Popup_Message.h"
#include "model/GameConfigurationManager.h"
#include "screens/cosmetics/InventoryPage.h"
#include "screens/home/Panel_Main.h"
#include "screens/profile/Panel_Profile.h"
#include "screens/profile/Popup_ChangeProfileName.h"
#include "services/texts/Localization.h"
#include "tests/app/GameFixture.h"

// The collections by themselves, with what the servers told.
struct Collections : GameFixture {
  User& user;

  Collections() : user(*(Account()->userModel = std::make_shared<User>())) {
    Localization::Instance().language = "en";
  }

  // Its price is its index, so that its card can be told from others.
  static PackageData& Offer(PackageType type, int index, Rarity rarity = Rarity::Standard) {
    PackageData& package = CatalogueOf(type)[index];
    package.type = type;
    package.index = package.price = index;
    package.currency = PackageCurrency::Gem;
    package.rarity = rarity;
    return package;
  }
  static QString Shown(const CosmeticPage& page) {
    QStringList cards;
    for (int i = 0; i < page.cards.size(); ++i) {
      const CosmeticItem& card = *page.cards.at(i);
      cards += card.priceText + " " + QStringList{"locked", "owned", "in use"}[card.cosmeticState];
    }
    return cards.join(", ");
  }
  static QString OpenPopups() {
    const auto* popups = Coordinator().property("popups").value<RowsModel*>();
    QStringList names;
    for (int i = 0; i < popups->rowCount(); ++i)
      names += popups->data(popups->index(i), 0).value<QObject*>()->metaObject()->className();
    return names.join(", ");
  }
};

TEST_F(Collections, StandInTheOrderOfTheirFirstLook) {
  using enum PackageType;
  Offer(Dice, 5, Rarity::Legendary);
  Offer(Dice, 2).cosmeticPurchaseState = CosmeticPurchaseState::OfferOnly;
  Offer(Dice, 9);
  Offer(Dice, 3, Rarity::Rare).cosmeticPurchaseState = CosmeticPurchaseState::NonPurchasable;
  Offer(Dice, 1);
  user.dices = {1};
  user.currentDice = 1;
  CosmeticPage page(Dice);
  page.Setup();
  EXPECT_EQ(Shown(page), "9 locked, 1 in use, 3 locked, 5 locked");
  user.dices = {1, 2, 9};
  user.currentDice = 9;
  page.Setup();
  EXPECT_EQ(Shown(page), "9 in use, 1 owned, 3 locked, 5 locked, 2 owned");
}

// Only dice, pieces and avatars are withheld outside the home region.
TEST_F(Collections, LeaveOutWhatAnEditionDoesNotHave) {
  CosmeticDataAsset& limits = Configuration()->CosmeticData;
  for (QList<int>* withheld : {&limits.quendaFilteredDiceIndexes, &limits.quendaFilteredPieceIndexes,
                               &limits.quendaFilteredAvatarIndexes, &limits.quendaFilteredBannerIndexes,
                               &limits.quendaFilteredFrameIndexes})
    *withheld = {2};
  ClientState::isVarezoduNabar = false;
  using enum PackageType;
  for (const auto& [type, count] : {std::pair(Dice, 1), {Piece, 1}, {Avatar, 1}, {Board, 2}, {Frame, 2}}) {
    user.*KindOf(type)->owned = {1};
    Offer(type, 1);
    Offer(type, 2);
    CosmeticPage page(type);
    page.Setup();
    EXPECT_EQ(page.cards.size(), count) << int(type);
  }
  ClientState::isVarezoduNabar = true;
}

TEST_F(Collections, PacksThatAreSwitchedOffAreAnnounced) {
  Configuration()->StickerEnabled = Configuration()->ChatpackEnabled = false;
  for (const PackageType type : {PackageType::Sticker, PackageType::Chatpack}) {
    Offer(type, 1);
    CosmeticPage page(type);
    for (int visit = 0; visit < 2; ++visit) page.Setup();
    EXPECT_EQ(page.comingSoonText.value(), "Coming soon");
    EXPECT_EQ(page.cards.size(), 0);
  }
}

// The editor of the profile stays beneath; elsewhere the item takes the last popup's place.
TEST_F(Collections, ATouchOpensTheItem) {
  using enum PackageType;
  const std::pair<PackageType, const char*> kinds[] = {
      {Dice, "Popup_ShopDiceItem"},
      {Piece, "Popup_ShopPieceItem"},
      {Board, "Popup_ShopBoardItem"},
      {Sticker, "Popup_ShopStickerItem"},
      {Chatpack, "Popup_ShopChatItem"},
      {Avatar, "Popup_Message, Popup_ShopAvatarItem"},
      {Banner, "Popup_Message, Popup_ShopBannerItem"},
      {Frame, "Popup_Message, Popup_ShopFrameItem"},
  };
  for (const auto& [type, popups] : kinds) {
    Coordinator().CloseAllPopup();
    Coordinator().OpenPopup<Popup_Message>(true);
    CosmeticItem item(type, [] {});
    item.Setup(Offer(type, 1), CosmeticItem::Selected);
    item.OpenShopItem();
    EXPECT_EQ(OpenPopups(), popups);
  }
}

TEST_F(Collections, APackageThatCannotBeSoldOpensNothing) {
  PackageData priceless = Offer(PackageType::Dice, 1);
  priceless.currency = PackageCurrency::None;
  for (const PackageData& package : {priceless, Offer(PackageType::Board, 1)}) {
    CosmeticItem item(PackageType::Dice, [] {});
    item.Setup(package, CosmeticItem::Locked);
    item.OpenShopItem();
    EXPECT_FALSE(item.ready);
    EXPECT_EQ(OpenPopups(), "");
  }
}

TEST_F(Collections, ARefusedPurchaseLeadsToTheShop) {
  ClientState::isVarezoduNabar = true;
  for (const bool fromProfile : {false, true}) {
    fromProfile ? void(Coordinator().OpenPanel<Panel_Profile>(false)) : Coordinator().OpenHome();
    Coordinator().OpenPopup<Popup_Message>(true);
    CosmeticItem(PackageType::Dice, [] {}).ProccessFail();
    EXPECT_EQ(OpenPopups(), "");
    const auto* home = Coordinator().PanelAtDepth<Panel_Main>(1);
    ASSERT_TRUE(home);
    EXPECT_EQ(home->tabManager.currentIndex, Panel_Main::ShopTab);
  }
}

TEST_F(Collections, ComingBackToTheInventoryRefreshesTheDiceAndTheShelfInSight) {
  InventoryPage inventory;
  for (const PackageType type : {PackageType::Dice, PackageType::Piece, PackageType::Board}) Offer(type, 1);
  inventory.OpenShelf(PackageType::Board);
  inventory.OnShown();
  const auto count = [&](int shelf) { return inventory.pages.at(shelf)->cards.size(); };
  EXPECT_EQ(count(0), 1) << "dice";
  EXPECT_EQ(count(1), 0) << "pieces";
  EXPECT_EQ(count(2), 1) << "boards";
}

TEST_F(Collections, ANameHasUpToFifteenCharacters) {
  auto* popup = Coordinator().OpenPopup<Popup_ChangeProfileName>(true);
  popup->Setup({}, true);
  const std::pair<QString, bool> names[] = {
      {"", false}, {"   ", false}, {"x", true}, {QString(15, 'x'), true}, {QString(16, 'x'), false}};
  for (const auto& [name, isAccepted] : names) {
    popup->OnValueChanged(name);
    EXPECT_EQ(popup->submitEnabled, isAccepted) << name.toStdString();
  }
}

TEST_F(Collections, TheFirstNameIsFree) {
  const std::pair<const char*, bool> names[] = {
      {"", true}, {"GUEST-12", true}, {"my GUEST-", true}, {"guest-12", false}, {"Sara", false}};
  for (const auto& [name, isFree] : names) {
    user.profileName = name;
    EXPECT_EQ(Popup_ChangeProfileName::IsFreeNow(), isFree) << name;
  }
}
