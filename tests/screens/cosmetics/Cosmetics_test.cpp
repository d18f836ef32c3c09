#include "model/GameConfigurationManager.h"
#include "screens/cosmetics/InventoryPage.h"
#include "screens/profile/Popup_ChangeProfileName.h"
#include "screens/profile/Popup_EditProfile.h"
#include "screens/shopitem/Popup_ShopDiceItem.h"
#include "services/texts/UtilityService.h"
#include "tests/app/LoadingFixture.h"
#include "tests/screens/ScreensTest.h"

static constexpr PackageType allKinds[] = {PackageType::Dice,    PackageType::Piece,    PackageType::Board,
                                           PackageType::Sticker, PackageType::Chatpack, PackageType::Avatar,
                                           PackageType::Banner,  PackageType::Frame};

// One in use, one owned, one on sale and one that is earned.
static void FillCollections() {
  for (const PackageType type : allKinds) {
    const CosmeticKindOf& kind = *KindOf(type);
    (*Account()->userModel).*kind.owned = {1, 2};
    for (int index = 1; index <= 4; ++index) {
      PackageData& package = CatalogueOf(type)[index];
      package.type = type;
      package.index = index;
      package.currency = PackageCurrency::Gem;
      package.IsPurchasable = index != 4;
    }
  }
}

static Screen* OpenInventory() {
  auto* home = ClientCoordinator::Instance().PanelAtDepth<Panel_Main>(1);
  FillCollections();
  auto* inventory = qobject_cast<InventoryPage*>(home->pages.at(2));
  inventory->shown = true;
  for (int shelf = 0; shelf < inventory->pages.size(); ++shelf)
    Clock().Delay(inventory, 0.05 * shelf, [=] { inventory->tabManager.SwitchTabs(shelf); });
  return home;
}

static Screen* OpenEditor() {
  FillCollections();
  auto* editor = ClientCoordinator::Instance().OpenPopup<Popup_EditProfile>(false);
  editor->Setup({});
  for (int page = 0; page < editor->pages.size(); ++page)
    Clock().Delay(editor, 0.05 * page, [=] { editor->tabManager.SwitchTabs(page); });
  return editor;
}

INSTANTIATE_TEST_SUITE_P(Cosmetics, ScreensTest,
                         testing::Values(Opening{"Inventory", OpenInventory},
                                         Opening{"EditProfile", OpenEditor},
                                         Popped<Popup_ChangeProfileName>("ChangeProfileName", nullptr, true)),
                         OpeningName);

// A signed-in guest at home.
struct CosmeticsTest : LoadingFixture {
  PlayerAccount* player = nullptr;
  int changes = 0;

  void SetUp() override {
    HaveAccount();
    player = server.backend().accounts.Numbered(Account()->Id().toInt());
    Pass(1);
  }
  Popup_EditProfile* OpenEditor() {
    auto* editor = coordinator.OpenPopup<Popup_EditProfile>(true);
    editor->Setup([this] { ++changes; });
    return editor;
  }
  static qint64 Gems() { return Account()->wallet->GetCurrency(CurrencyType::Gem); }
};

TEST_F(CosmeticsTest, ACatalogueIsFetchedUntilItCame) {
  for (const auto& [type, number, isEmpty] :
       {std::tuple(PackageType::Dice, 4, false), {PackageType::Board, 5, true}}) {
    const QString path =
        QStringLiteral("api/shop/package/list_with_item/?shop_type=5&cosmetic_type=%1").arg(number);
    CosmeticPage page(type);
    const auto visit = [&] {
      page.Setup();
      page.Setup();  // joins the request that runs
      EXPECT_TRUE(Until([&] { return !page.loading; }));
    };
    server.Disturb(path, {.status = 500});
    visit();
    EXPECT_EQ(page.cards.size(), 0);
    if (isEmpty) server.Disturb(path, {.status = 200, .body = "[]"});
    visit();
    EXPECT_EQ(page.cards.size() == 0, isEmpty);
    visit();
    EXPECT_EQ(server.CountSeen(path), 2);
  }
}

// Who wears one of his own keeps it on.
TEST_F(CosmeticsTest, EverybodyGetsTheFirstBannerAndFrame) {
  player->owned["banner"] = {};
  player->owned["frame"] = {3};
  player->cosmetics[9] = 3;
  ASSERT_TRUE(QCoro::waitFor(coordinator.UpdateProfileData()));
  server.seen.clear();
  OpenEditor();
  const auto user = [] { return Account()->userModel; };
  EXPECT_TRUE(Until([&] { return user()->banners.contains(1) && user()->frames.contains(1); }));
  Pass(3);
  EXPECT_EQ(user()->currentBanner, 1);
  EXPECT_EQ(user()->currentFrame, 3);
  EXPECT_EQ(server.CountSeen("api/player/purchase_with_out_cash/"), 2);
  EXPECT_EQ(server.CountSeen("api/player/set_cosmetic/"), 1);
}

TEST_F(CosmeticsTest, ANewNameIsFreeOnceAndThenCostsGems) {
  Popup_EditProfile* editor = OpenEditor();
  player->wallet["Gem"] = 150;
  for (const auto& [name, gems] : {std::pair("Sara", 150), {"Nika", 50}}) {
    editor->ChangeProfileName();
    auto* popup = Shown<Popup_ChangeProfileName>();
    EXPECT_EQ(popup->free, gems == 150);
    popup->OnValueChanged(name);
    for (int tap = 0; tap < 2; ++tap) popup->SubmitButton();
    EXPECT_TRUE(Until([&] { return Shown<Popup_EditProfile>(); }));
    EXPECT_EQ(editor->player.nameText.value(), name);
    EXPECT_EQ(Gems(), gems);
  }
  EXPECT_EQ(changes, 2);
}

TEST_F(CosmeticsTest, ARefusedNameSaysWhyAndLeadsToTheShop) {
  player->wallet["Gem"] = 99;
  Account()->userModel->profileName = "Sara";
  OpenEditor()->ChangeProfileName();
  auto* popup = Shown<Popup_ChangeProfileName>();
  for (const char* same : {"Sara", "Sara "}) {  // keyboards add a space
    popup->OnValueChanged(same);
    EXPECT_FALSE(popup->submitEnabled) << "he would pay for the name that he has";
  }
  popup->OnValueChanged("Nika");
  popup->SubmitButton();
  EXPECT_TRUE(Until([&] { return !popup->errorMsgText.value().isEmpty(); }));
  EXPECT_EQ(popup->errorMsgText.value(), Texts()->GetGeneralLocalizedString("not_enough_gem"));
  EXPECT_FALSE(popup->submitEnabled) << "until the text is another one";
  EXPECT_EQ(coordinator.PanelAtDepth<Panel_Main>(1)->tabManager.currentIndex, Panel_Main::ShopTab);
  EXPECT_EQ(Account()->userModel->profileName, "Sara");
  EXPECT_EQ(changes, 0);
}

TEST_F(CosmeticsTest, ANameThatWasNotSentCanBeSentAgain) {
  Account()->userModel->profileName = "Sara";
  OpenEditor()->ChangeProfileName();
  auto* popup = Shown<Popup_ChangeProfileName>();
  popup->OnValueChanged("Nika");
  server.Disturb("api/player/", {.cut = true, .times = 2});
  popup->SubmitButton();
  EXPECT_TRUE(Until([&] { return popup->submitEnabled.value(); }));
  EXPECT_EQ(popup->errorMsgText.value(), Texts()->GetGeneralLocalizedString("internet_connection_error"));
  EXPECT_NE(coordinator.PanelAtDepth<Panel_Main>(1)->tabManager.currentIndex, Panel_Main::ShopTab);
}

// Bought once, whatever the taps; then put on in place of the other. Without coins the shop opens.
TEST_F(CosmeticsTest, AnItemGoesFromTheShelfIntoUse) {
  auto* home = coordinator.PanelAtDepth<Panel_Main>(1);
  home->OpenInventory(PackageType::Dice);
  const CosmeticPage& dice = *qobject_cast<InventoryPage*>(home->pages.at(2))->pages.at(0);
  ASSERT_TRUE(Until([&] { return dice.cards.size() > 2; }));
  const auto open = [&](int card) {
    dice.cards.at(card)->OpenShopItem();
    Pass(0.5);
    return Shown<Popup_ShopDiceItem>();
  };
  const auto are = [&](int first, int second) {
    return [=, &dice] {
      return dice.cards.at(0)->cosmeticState == first && dice.cards.at(1)->cosmeticState == second;
    };
  };
  using enum CosmeticItem::CosmeticAssetState;
  EXPECT_TRUE(are(Selected, Locked)());
  auto* popup = open(1);
  for (int tap = 0; tap < 2; ++tap) popup->BuyAction();
  EXPECT_TRUE(Until(are(Selected, UnLocked)));
  Pass(1);
  EXPECT_EQ(server.CountSeen("api/player/purchase_with_out_cash/"), 1);
  open(1)->SelectAction();
  EXPECT_TRUE(Until(are(UnLocked, Selected)));
  Pass(1);
  player->wallet.clear();
  open(2)->BuyAction();
  EXPECT_TRUE(Until([&] { return home->tabManager.currentIndex == Panel_Main::ShopTab; }));
  EXPECT_FALSE(Shown<Popup>());
}
