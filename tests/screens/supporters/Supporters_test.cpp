/*
 * Checks how supporters are shown: the age and links of a card, the order and buttons of the
 * board, and the banner strip at home. Everything is fed through the shared Configuration, without
 * a server, and the texts are read in the language chosen by the fixture. The clock is set to a
 * fixed moment wherever a text depends on it.
 */
#include "localserver/backend/News.h"
#include "model/AccountManager.h"
#include "model/GameConfigurationManager.h"
#include "screens/supporters/BannerStrip.h"
#include "screens/supporters/Panel_ZedeLeaderboard.h"
#include "screens/supporters/PoorPeopleRewardBannerResolver.h"
#include "services/files/ProductPlacement.h"
#include "services/texts/Localization.h"
#include "tests/app/GameFixture.h"

struct SupportersTest : GameFixture {
  SupportersTest() {
    Coordinator().OpenHome();
    Localization::Instance().Select(0);
  }
  // The numeric id decides whose card it is. Two supporters with different ids can therefore
  // belong to the same player.
  static SupporterInfoData Supporter(int id, const QString& player) {
    SupporterInfoData supporter;
    supporter.id = id;
    supporter.userSmallData.velmoraNumericId = player;
    return supporter;
  }
};

TEST_F(SupportersTest, ACardSaysHowOldItIs) {
  const QDateTime now = QDateTime::fromSecsSinceEpoch(1700000000, Qt::UTC);
  Clock().SetUtcNow(now);
  // The ages are in minutes. A date in the future, here by 90 minutes, reads as 0. 185 minutes are
  // 3 h 5 min, but from a day on minutes are dropped: 1440 + 59 is still "1 d ago", and 2 * 1440 +
  // 300 is 2 d 5 h.
  const std::pair<int, const char*> ages[] = {{-90, "0 min ago"},
                                              {59, "59 min ago"},
                                              {60, "1 h ago"},
                                              {185, "3 h 5 min ago"},
                                              {1440, "1 d ago"},
                                              {1440 + 59, "1 d ago"},
                                              {2 * 1440 + 300, "2 d 5 h ago"}};
  for (const auto& [minutes, text] : ages)
    EXPECT_EQ(ZedeItemPresenter::CalculateApprovedDate(now.addSecs(-60 * minutes)), text) << minutes;
}

TEST_F(SupportersTest, LinksStayWithinTheirAddress) {
  ZedeItemPresenter card;
  // The names hold characters with a meaning of their own in a link. They must be escaped, so that
  // "&start=1" stays part of the name and adds no parameter.
  card.PrepareSocialLink({"me&start=1", "a/b?c", "my.page"});
  EXPECT_EQ(card.telegram.value(), "tg://resolve?domain=me%26start%3D1");
  EXPECT_EQ(card.instagram.value(), "instagram://user?username=a%2Fb%3Fc");
  EXPECT_EQ(card.url.value(), "https://my.page");
  // Empty names give no link at all, and an address that brings its own scheme keeps it. The one
  // above had none and got https.
  card.PrepareSocialLink({"", "", "http://my.page"});
  EXPECT_TRUE(card.telegram.value().isEmpty());
  EXPECT_EQ(card.url.value(), "http://my.page");
}

// The best one stands on top, also when he is the player.
TEST_F(SupportersTest, TheBoardListsEverybodyOnce) {
  const QString own = Account()->userModel->velmoraNumericId;
  const auto configuration = Configuration();
  // Replaces the whole configuration for each board. The first of the page is the best one and is
  // also put into the dictionary with the others.
  const auto open = [&](const QList<SupporterInfoData>& page) {
    configuration->BestSupporterInfoData = page.first();
    configuration->SupporterInfoDataDictionary = {};
    for (const auto& supporter : page) configuration->SupporterInfoDataDictionary[supporter.id] = supporter;
    auto* board = Coordinator().OpenPanel<Panel_ZedeLeaderboard>(true);
    board->Setup();
    RunUntil([=] { return !board->loading; }, 1);
    return board;
  };
  // Stands for "no scrolling was asked for". It is set back before the second board, or the 1 from
  // the first would still be there.
  int scrolledTo = -2;
  const auto select = [&](Panel_ZedeLeaderboard* board) {
    QObject::connect(board, &Panel_ZedeLeaderboard::scrollToItem, [&](int index) { scrolledTo = index; });
    board->OnSelectSelfItemButton();
    return scrolledTo;
  };
  auto* board = open({Supporter(1, "a"), Supporter(2, "b"), Supporter(3, own), Supporter(4, own)});
  // Four supporters give three cards, because the best one is shown apart. The player has two of
  // them, ids 3 and 4, and the button leads to the first, at index 1.
  EXPECT_EQ(board->cards.size(), 3);
  EXPECT_TRUE(board->selectSelfItemButton && board->cards.at(1)->isSelfItem);
  EXPECT_EQ(select(board), 1);

  scrolledTo = -2;
  board = open({Supporter(1, own), Supporter(2, "b")});
  EXPECT_TRUE(board->selectSelfItemButton);
  // Here the player is the best one himself. The button is offered, but there is no card to scroll
  // to.
  EXPECT_EQ(select(board), -2);

  board = open({Supporter(1, "a")});
  EXPECT_TRUE(board->wantToBeSupporterButton && !board->selectSelfItemButton);
}

TEST_F(SupportersTest, TheStripScrollsWhileASponsorHasABanner) {
  const auto resolve = [](BannerStrip& strip) { PoorPeopleRewardBannerResolver(strip).Resolve(); };
  // The same strip is resolved again in each round, so a banner must also switch on what the round
  // before had left off.
  BannerStrip strip;
  resolve(strip);
  // With no supporter and no campaign the strip stands still and its button is off, but it still
  // has a title.
  EXPECT_FALSE(strip.scrolls);
  EXPECT_FALSE(strip.supporter.isItemButtonActive);
  EXPECT_FALSE(strip.supporter.titleMessageText.value().isEmpty());

  Configuration()->BestSupporterInfoData = Supporter(1, "a");
  for (const char* banner : {"", "http://127.0.0.1:1/banner"}) {
    // The campaign is copied key by key into an object of its own, so that the banner's address
    // can be replaced.
    JsonObject campaign;
    for (const auto& [key, value] : server::News::Sponsor("http://127.0.0.1:1").Members())
      campaign[key] = value;
    campaign["popup_poor_people_banner_url"] = banner;
    Configuration()->ProductPlacement = std::make_shared<ProductPlacement>(campaign);
    resolve(strip);
    EXPECT_EQ(strip.scrolls, !QString(banner).isEmpty());
    EXPECT_TRUE(strip.supporter.isItemButtonActive && strip.supporter.isBestZede);
  }
}
