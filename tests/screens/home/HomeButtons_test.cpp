#include <gmock/gmock.h>

#include "model/AccountManager.h"
#include "model/GameConfigurationManager.h"
#include "screens/home/Panel_Main.h"
#include "screens/offers/Popup_RollingOffer.h"
#include "tests/app/GameFixture.h"

// The buttons by themselves, with what the servers told.
struct HomeButtons : GameFixture {
  const QDateTime now = QDateTime::fromSecsSinceEpoch(1700000000, Qt::UTC);
  const std::shared_ptr<AccountManager> account = Account();
  const std::shared_ptr<GameConfigurationManager> configuration = Configuration();

  HomeButtons() {
    Clock().SetUtcNow(now);
    ClientState::isVarezoduNabar = true;
    ClientState::SwitchClientState(LudoClientState::Online);
    account->NakamaPersistentData.emplace();
    account->NakamaSessionData.emplace(now.addSecs(2));
  }
  ~HomeButtons() override { ClientState::SwitchClientState(LudoClientState::Offline); }
};

TEST_F(HomeButtons, OneOfTheTwoChainsIsOffered) {
  configuration->WelcomeOfferData.emplace().packs.resize(6);
  configuration->RollingOfferData.emplace().name = "autumn";
  configuration->RollingOfferData->packs.resize(6);
  configuration->RollingOfferData->expireDateTime = now.addDays(1);
  account->AccountCreationTime = now.addDays(-2);
  NakamaPersistentData& taken = *account->NakamaPersistentData;
  taken.RollingOfferName = "summer";
  taken.ProgressRollingOffer = 6;
  const auto shown = [] {
    RollingOfferButton rolling;
    WelcomeOfferButton welcome;
    welcome.rollingOfferButton = &rolling;
    welcome.Setup();
    return std::pair(welcome.shown.value(), rolling.shown.value());
  };
  EXPECT_EQ(shown(), std::pair(true, false));
  taken.ProgressWelcomeOffer = 6;
  EXPECT_EQ(shown(), std::pair(false, true)) << "what was taken of another campaign doesn't count";
  EXPECT_EQ(taken.RollingOfferName, "summer") << "only a purchase changes it";
  taken.RollingOfferName = "autumn";
  EXPECT_EQ(shown(), std::pair(false, false));
}

TEST_F(HomeButtons, AnOfferOpensByItselfOnceARunIfAPackIsLeft) {
  configuration->RollingOfferData.emplace().expireDateTime = now.addDays(1);
  configuration->RollingOfferData->packs.resize(2);
  RollingOfferButton button;
  const auto opens = [&] {
    button.DependencyCheck();
    const bool isOpen = Coordinator().PopupIsUp<Popup_RollingOffer>();
    Coordinator().CloseAllPopup();
    return isOpen;
  };
  account->NakamaPersistentData->RollingOfferName = "";
  account->NakamaPersistentData->ProgressRollingOffer = 2;
  EXPECT_FALSE(opens()) << "all packs are taken";
  account->NakamaPersistentData->ProgressRollingOffer = 1;
  EXPECT_TRUE(opens());
  EXPECT_FALSE(opens());
  Coordinator().ShownPopups.clear();
  button.Click();
  Coordinator().CloseAllPopup();
  EXPECT_FALSE(opens()) << "the player has just looked at it";
}

TEST_F(HomeButtons, FreeRewardsAreCountedAsTheyFallDue) {
  PoorPeopleButton hub;
  AdGemButton gem;
  LuckyWheelButton wheel;
  hub.Setup();
  gem.Setup();
  wheel.Setup();
  EXPECT_EQ(hub.itemsCount, 0);
  EXPECT_FALSE(gem.ready || wheel.ready);
  configuration->PeriodicRewards[PeriodicRewardType::Daily];  // the answer comes late
  Run(1.1);
  EXPECT_EQ(hub.itemsCount, 1);
  Run(3);
  EXPECT_EQ(hub.itemsCount, 2);
  EXPECT_TRUE(gem.ready);
  configuration->luckyWheelDataDictionary[LuckyWheelType::Free].nextSpinTime = now.addSecs(7);
  Run(1.1);
  EXPECT_FALSE(wheel.ready || wheel.timerText.value().isEmpty());
  Run(3);
  EXPECT_TRUE(wheel.ready);
  EXPECT_EQ(hub.itemsCount, 3);
}

TEST_F(HomeButtons, AnnouncementsStandInTheirColumnsInOrder) {
  const auto add = [&](const char* id, int sibling, int order, AnnouncementButtonPlacement side) {
    DeveloperAnnouncement& announcement = configuration->SpecialDeveloperAnnouncements[id];
    announcement.ID = id;
    announcement.Order = order;
    announcement.ButtonSiblingIndex = sibling;
    announcement.ButtonPlacement = side;
    announcement.AnnouncementScope = AnnouncementScope::Special;
    announcement.AnnouncementMode = AnnouncementMode::Manual;
    announcement.ExpirationDate = now.toSecsSinceEpoch() + 60;
  };
  using enum AnnouncementButtonPlacement;
  add("c", 0, 2, Left);
  add("right", 0, 0, Right);
  SpecialDevAnnouncementButtonsController buttons;
  const auto ids = [&] {
    QStringList left;
    for (int i = 0; i < buttons.leftButtons.size(); ++i) left += buttons.leftButtons.at(i)->announcement.ID;
    return left.join(' ');
  };
  buttons.DependencyCheck();
  auto* kept = buttons.leftButtons.at(0);
  add("a", 1, 0, Left);
  add("b", 0, 1, Left);
  buttons.DependencyCheck();
  EXPECT_EQ(ids(), "b c a");
  EXPECT_EQ(buttons.leftButtons.at(1), kept);
  EXPECT_EQ(buttons.rightButtons.size(), 1);
  configuration->AddSeenDeveloperAnnouncements({"b"});
  configuration->SpecialDeveloperAnnouncements["c"].AnnouncementMode = AnnouncementMode::Auto;
  buttons.DependencyCheck();
  EXPECT_EQ(ids(), "a");
}
