#include "model/AccountManager.h"
#include "model/EventBroker.h"
#include "model/GameConfigurationManager.h"
#include "platform/Settings.h"
#include "screens/boosters/BoostersItemPresenter.h"
#include "screens/home/buttons/BoosterPurcheasableButton.h"
#include "services/texts/Localization.h"
#include "tests/app/GameFixture.h"

struct BoostersTest : GameFixture {
  const QDateTime now = QDateTime::fromSecsSinceEpoch(1700000000, Qt::UTC);

  BoostersTest() {
    Localization::Instance().Select(0);
    Clock().SetUtcNow(now);
    ClientState::isVarezoduNabar = true;
    Account()->userModel = std::make_shared<User>();
  }
};

TEST_F(BoostersTest, ACardShowsWhatIsEarnedNow) {
  using enum CurrencyType;
  const struct {
    BoosterType type;
    QList<BoostedCurrency> currencies;
    bool tournament;
    const char* lines;
  } cases[] = {{BoosterType::Purchasable, {{Coin, 2}, {CRC, 1.5}}, false, "X2"},
               {BoosterType::Purchasable, {{Coin, 2}, {CRC, 1.5}}, true, "X2 X1.5"},
               {BoosterType::GroupMatch, {{XP, 2}, {CRC, 5}}, true, "X2 +5"}};
  BoostersItemPresenter card;
  for (const auto& [type, currencies, tournament, lines] : cases) {
    auto& event = Configuration()->CashRewardData.emplace();
    event.State = tournament ? OnlineEventState::Active : OnlineEventState::Upcoming;
    Booster booster;
    booster.type = type;
    booster.boostedCurrencies = currencies;
    card.Setup(booster);
    QStringList shown;
    for (int i = 0; i < card.boosts.size(); ++i) shown += card.boosts.at(i)->coefficientText;
    EXPECT_EQ(shown.join(' '), lines);
    EXPECT_EQ(card.spacing, 18) << "hidden lines count too";
  }
}

TEST_F(BoostersTest, TheHomeButtonOffersOrCountsDown) {
  BoosterPurcheasableButton button;
  const auto reminder = [] { return KeyValueStore::Instance().Get(Settings::CashBoosterReminder); };
  button.Setup();
  EXPECT_FALSE(button.shown) << "nothing is for sale";
  Configuration()->purchaseableBoosters.emplaceBack();
  button.Setup();
  EXPECT_TRUE(button.shown);
  EXPECT_FALSE(button.active);
  ClientState::isVarezoduNabar = false;
  button.Setup();
  EXPECT_FALSE(button.shown);

  const auto buy = [&](int minutes) {
    Booster& booster = Account()->ActiveBoosters[BoosterType::Purchasable];
    booster.type = BoosterType::Purchasable;
    booster.expirationDate = now.addSecs(minutes * 60);
    Events()->CallBoosterPurchased(PurchasableBooster{booster});
  };
  buy(20);
  EXPECT_TRUE(button.shown && button.active);
  EXPECT_EQ(button.timerText.value(), "00:20:00");
  EXPECT_EQ(reminder(), -1) << "it ends too soon";
  buy(26 * 60);
  EXPECT_EQ(button.timerText.value(), "02:00:00");
  EXPECT_NE(reminder(), -1);
}
