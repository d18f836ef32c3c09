#include <gmock/gmock.h>

#include "backend/data/DependencyHandler.h"
#include "frame/popups/Popup_Message.h"
#include "frame/popups/Popup_SmoothMessage.h"
#include "model/EventBroker.h"
#include "model/GameConfigurationManager.h"
#include "platform/IStore.h"
#include "realtime/notifications/ShownNotification.h"
#include "screens/offers/Popup_RollingOffer.h"
#include "screens/offers/Popup_SpecialOffer.h"
#include "screens/offers/Popup_WelcomeBack.h"
#include "screens/rewards/reveal/Popup_Reward.h"
#include "services/texts/Amounts.h"
#include "services/texts/UtilityService.h"
#include "tests/app/OnlineFixture.h"
#include "tests/screens/ScreensTest.h"

static Panel_Main* Home() {
  return ClientCoordinator::Instance().PanelAtDepth<Panel_Main>(1);
}

static PackageData Reward(CurrencyType type, int amount, int index = 1) {
  PackageData package;
  package.basicReward = BasicReward{{type, amount}, index, 1};
  return package;
}

static SpecialOfferData& HaveSpecialOffer() {
  SpecialOfferData& offer = Configuration()->SpecialOfferTimeBased.emplace();
  offer.expireDateTime = Clock().UtcNow().addDays(1);
  offer.shopPackageName = "night";
  offer.realMoneyPrice = 1250000;
  offer.badgeType = SpecialOfferBadgeType::BadgePink;
  offer.discountPercent = 12.5;
  offer.packageDatas = {{"coins", Reward(CurrencyType::Coin, 500)},
                        {"points", Reward(CurrencyType::CRC, 2)},
                        {"dice", Reward(CurrencyType::Dice, 1, 2)},
                        {"pieces", Reward(CurrencyType::Piece, 1, 2)},
                        {"booster", Reward(CurrencyType::PurchaseableBooster, 2)}};
  offer.containsCRC = true;
  Configuration()->CashRewardData.emplace().State = OnlineEventState::Active;
  return offer;
}

static Screen* OpenSpecial() {
  HaveSpecialOffer();
  auto* popup = Coordinator().OpenPopup<Popup_SpecialOffer>(false);
  popup->Setup(nullptr);
  return popup;
}

static Popup_RollingOffer* OpenChain(int taken, OfferChainButton& button) {
  auto* popup = Coordinator().OpenPopup<Popup_RollingOffer>(true);
  popup->Setup(taken, &button);
  return popup;
}

static Screen* OpenWelcome() {
  RollingOfferPackData pack;
  pack.rewards = {{CurrencyType::Coin, 5}, {CurrencyType::PurchaseableBooster, 5400}};
  Configuration()->WelcomeOfferData.emplace().packs = {pack, pack, pack};
  Account()->AccountCreationTime = Clock().UtcNow();
  return OpenChain(0, Home()->welcomeOffer);
}

INSTANTIATE_TEST_SUITE_P(Offers, ScreensTest,
                         testing::Values(Opening{"SpecialOffer", OpenSpecial},
                                         Opening{"ChainOfPacks", OpenWelcome},
                                         Popped<Popup_WelcomeBack>("WelcomeBack")),
                         OpeningName);

struct OffersTest : OnlineFixture {
  static constexpr const char* claim = "v2/rpc/claim_nakama_reward";

  ~OffersTest() override { NoStore::grants = false; }

  PlayerAccount& Player() { return *server.backend().accounts.Numbered(Account()->Id().toInt()); }
  // The chain of the server, of which so many packs are taken.
  Popup_RollingOffer* OpenRolling(int taken) {
    server.backend().offers.areOpen = true;
    Player().packsTaken[server::Offers::rolling] = taken;
    Account()->NakamaPersistentData.reset();
    DependencyHandler::GetSpecialOfferPackages();
    EXPECT_TRUE(Until([] { return Configuration()->RollingOfferData.has_value(); }));
    Launch("the count",
           [](auto realtime) -> QCoro::Task<> { co_await realtime->GetPersistentData(); }(Realtime()));
    EXPECT_TRUE(Until([] { return Account()->NakamaPersistentData.has_value(); }));
    server.seen.clear();
    return OpenChain(taken, Home()->rollingOffer);
  }
  static int Counted() { return Account()->NakamaPersistentData->ProgressRollingOffer; }
};

TEST_F(OffersTest, WhatWasPaidForArrivesThoughTheOfferEndsMeanwhile) {
  NoStore::grants = true;
  HaveSpecialOffer();
  SpecialOfferButton& button = Home()->specialOffer;
  coordinator.ShownPopups.clear();
  button.Setup();
  ASSERT_TRUE(Until([&] { return Shown<Popup_SpecialOffer>(); })) << "it opens by itself";
  const QPointer popup = Shown<Popup_SpecialOffer>();
  EXPECT_EQ(popup->items.size(), 4);
  EXPECT_EQ(popup->columns, 2);
  EXPECT_EQ(popup->itemScale, 0.85);
  EXPECT_EQ(popup->crcAmountText, "2");
  EXPECT_EQ(popup->items.at(3)->itemName.value(), BoosterLength(2));
  EXPECT_EQ(popup->items.at(3)->amount.value(), "") << "it would name it twice";
  EXPECT_EQ(popup->buyPriceText, LudoExtension::ToFixFarsi(LudoExtension::TomanPrice(1250000)));
  server.Disturb("api/stand_in/purchase/", {.status = 200, .body = "{}"});
  popup->BuyButton();
  popup->Close();
  EXPECT_TRUE(Until([&] { return Shown<Popup_Reward>(); }));
  EXPECT_EQ(Account()->NakamaPersistentData->LastPurchasedSpecialOfferTimeBased, "night");
  EXPECT_TRUE(Until([&] { return !button.shown && !popup; }));
}

TEST_F(OffersTest, TheNextPackCanBeTakenOnceItHasMovedUp) {
  Popup_RollingOffer* popup = OpenRolling(4);
  ASSERT_EQ(popup->activePackTemplates.size(), 2);
  EXPECT_EQ(popup->arrows, 1);
  RollingOfferPack* first = popup->activePackTemplates.at(0);
  RollingOfferPack* second = popup->activePackTemplates.at(1);
  first->purchasable = false;
  const JsonObject refusal{{"success", false}, {"code", 409}, {"message", "It is the player's already."}};
  server.Disturb(claim,
                 {.status = 200, .body = JsonObject{{"payload", refusal.ToJsonString()}}.ToJsonString()});
  popup->Tap(first);
  popup->Tap(first);
  ASSERT_TRUE(Until([&] { return first->accepted.value(); }));
  const double start = Clock().Now();
  EXPECT_EQ(Counted(), 5);
  Pass(3);
  popup->Tap(second);
  EXPECT_TRUE(Shown<Popup_SmoothMessage>()) << "its lock is open, but it still moves";
  EXPECT_TRUE(Until([&] { return second->takeable.value(); }));
  EXPECT_NEAR(Clock().Now() - start, 4, 0.1);
  EXPECT_EQ(server.CountSeen(claim), 1);
}

// Whoever closes the offer while he pays is shown what he got.
TEST_F(OffersTest, APackThatArrivesLaterIsShown) {
  NoStore::grants = true;
  Popup_RollingOffer* popup = OpenRolling(1);
  popup->Tap(popup->activePackTemplates.at(0));
  popup->TakeAway();
  EXPECT_TRUE(Until([&] { return Shown<Popup_Reward>(); }));
  EXPECT_EQ(Counted(), 2);
}

TEST_F(OffersTest, TheLastPackEndsTheOffer) {
  NoStore::grants = true;
  const QPointer popup = OpenRolling(5);
  popup->activePackTemplates.at(0)->purchasable = true;
  popup->Tap(popup->activePackTemplates.at(0));
  EXPECT_TRUE(Until([&] { return !popup; }));
  EXPECT_FALSE(Configuration()->RollingOfferData->enable);
  EXPECT_EQ(Counted(), 6);
}

TEST_F(OffersTest, TheGiftTakesThePlaceOfItsOwnPopupOnly) {
  const QPointer popup = coordinator.OpenPopup<Popup_WelcomeBack>(true);
  popup->Setup();
  popup->OnClaimButton();
  const QPointer other = coordinator.OpenPopup<Popup_Message>(true);
  other->Setup("", "");
  EXPECT_TRUE(Until([&] { return Shown<Popup_Reward>(); }));
  EXPECT_TRUE(Until([&] { return !popup; }));
  EXPECT_TRUE(other && other->IsOpen());
  Shown<Popup_Reward>()->TakeAway();
}

// The server tells of it with every other reward, too.
TEST_F(OffersTest, TheGiftAfterAnAbsenceComesOnce) {
  Account()->NakamaRewardRecords.emplace().EligibleWelcomeBackReward = true;
  const RealtimeNotification told{.Code = int(NotificationCode::DailyLoginRewards)};
  ShownNotification shown{told};
  const auto tell = [&] { Events()->CallNotificationToShow(shown); };
  tell();
  tell();
  Shown<Popup_WelcomeBack>()->OnClaimButton();
  Shown<Popup_WelcomeBack>()->Close();
  tell();  // before its answer
  ASSERT_TRUE(Until([&] { return Shown<Popup_Reward>(); }));
  Pass(1);
  tell();
  Shown<Popup_Reward>()->TakeAway();
  EXPECT_FALSE(Shown<Popup_WelcomeBack>());
}

// What waits below isn't seen before the gift is taken.
TEST_F(OffersTest, TheGiftAfterAnAbsenceStandsAlone) {
  const QPointer below = coordinator.OpenPopup<Popup_Message>(true);
  below->Setup("", "");
  Account()->NakamaRewardRecords.emplace().EligibleWelcomeBackReward = true;
  const RealtimeNotification told{.Code = int(NotificationCode::DailyLoginRewards)};
  ShownNotification shown{told};
  Events()->CallNotificationToShow(shown);
  ASSERT_TRUE(Shown<Popup_WelcomeBack>());
  EXPECT_TRUE(below->covered);
  Shown<Popup_WelcomeBack>()->OnClaimButton();
  ASSERT_TRUE(Until([&] { return Shown<Popup_Reward>(); }));
  EXPECT_TRUE(below->covered);
  Shown<Popup_Reward>()->TakeAway();
  EXPECT_FALSE(below->covered);
}
