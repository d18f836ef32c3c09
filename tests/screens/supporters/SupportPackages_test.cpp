/*
 * Checks the way from supporter points to a published card, and the board where supporters are
 * listed. SupporterTest writes points or plans into the server's account, runs the resolver that
 * the home screen would use, and follows the popups it opens: enter, then preview or refuse. What
 * the server was finally sent is read back from its list of requests. Most waits go through Until,
 * since the answers arrive while the clock runs.
 */
#include "backend/data/DependencyHandler.h"
#include "frame/campaigns/EnvResolverFactory.h"
#include "frame/popups/Popup_SmoothMessage.h"
#include "model/AccountManager.h"
#include "platform/Settings.h"
#include "screens/supporters/Panel_ZedeLeaderboard.h"
#include "screens/supporters/Popup_EnterSupporter.h"
#include "screens/supporters/Popup_PreviewSupporter.h"
#include "screens/supporters/Popup_RefuseSupporter.h"
#include "tests/app/OnlineFixture.h"
#include "tests/screens/ScreensTest.h"

static SupporterInfoData Supporter(int id) {
  SupporterInfoData supporter;
  supporter.id = id;
  supporter.messageData = {"title", "text"};
  supporter.socialLink = {"me", "me", "me.example"};
  return supporter;
}

static Screen* OpenBoard() {
  // Supporter 1 is both the best one and an entry of the dictionary, so the board has to cope with
  // meeting him twice.
  const auto configuration = Configuration();
  configuration->BestSupporterInfoData = Supporter(1);
  for (const int id : {1, 2}) configuration->SupporterInfoDataDictionary[id] = Supporter(id);
  auto* board = Coordinator().OpenPanel<Panel_ZedeLeaderboard>(true);
  board->Setup();
  return board;
}

INSTANTIATE_TEST_SUITE_P(
    Supporters, ScreensTest,
    testing::Values(Opening{"Board", OpenBoard},
                    Popped<Popup_EnterSupporter>("Enter", Popup_EnterSupporter::Plans()),
                    Popped<Popup_PreviewSupporter>("Preview", SupporterMessageData{"title", "text"},
                                                   SocialLink{"me", "me", "me.example"}, SupportPlan()),
                    Popped<Popup_RefuseSupporter>("Refuse", nullptr)),
    OpeningName);

// A player with supporter points, at a server that sells a plan for 100 of them.
struct SupporterTest : OnlineFixture {
  // Looked up anew at each call, by the id the client is signed in with.
  PlayerAccount& Player() { return *server.backend().accounts.Numbered(Account()->Id().toInt()); }
  void HavePoints(int points) {
    // The points are set on the server and then fetched with the profile. The requests are cleared
    // last, so that a test counts just those that follow.
    Player().wallet["SupportPlanPackage"] = points;
    ASSERT_TRUE(QCoro::waitFor(coordinator.UpdateProfileData()));
    ASSERT_TRUE(Until([] { return Configuration()->SupportPlanPackage.has_value(); }));
    server.seen.clear();
  }
  static void Resolve(bool checkWallet, bool checkPlans) {
    ServiceLocator::Find<EnvResolverFactory>()
        ->CreateSupportPackageResolver(checkWallet, checkPlans)
        ->Resolve();
  }
  // What the server was sent with a plan.
  JsonNode UseOf(int plan) {
    const QString path = QStringLiteral("api/support-plan/%1/use/").arg(plan);
    EXPECT_TRUE(Until([&] { return server.CountSeen(path) > 0; }));
    for (const auto& call : server.seen)
      if (call.path.contains(path)) return JsonNode::ParseJsonString(call.body);
    return {};
  }
};

TEST_F(SupporterTest, ExactlyThePriceBuysAPlanAndItsCardIsWritten) {
  // One point below the price of 100. Half a second passes, and no purchase may go out; with 100
  // the same call leads to the popup.
  HavePoints(99);
  Resolve(true, false);
  Pass(0.5);
  EXPECT_EQ(server.CountSeen("api/support-package/3/purchase/"), 0);
  HavePoints(100);
  Resolve(true, false);
  ASSERT_TRUE(Until([&] { return Shown<Popup_EnterSupporter>(); }));
  // The points must be gone from the client's wallet as well.
  EXPECT_TRUE(Until([] { return Account()->wallet->GetCurrency(CurrencyType::SPP) == 0; }))
      << "else the next home screen pays again";

  auto* card = Shown<Popup_EnterSupporter>();
  // Blanks alone count as an empty title. The error appears at the title, while the text field has
  // none.
  card->titleMessageInput = "  ";
  card->OnSubmitButton();
  EXPECT_FALSE(card->titleMessageErrorText.value().isEmpty());
  EXPECT_TRUE(card->textMessageErrorText.value().isEmpty());
  card->titleMessageInput = "Hello";
  card->textMessageInput = "everybody";
  // The @ signs are taken off: the server receives "me", as the last line of this test shows.
  card->telegramInput = "@me@";
  card->OnSubmitButton();
  ASSERT_TRUE(Until([&] { return Shown<Popup_PreviewSupporter>(); }));
  server.Disturb("api/support-plan/", {.status = 500});
  const QPointer preview = Shown<Popup_PreviewSupporter>();
  preview->OnConfirmButton();
  // After the error the preview has to stay open and stop loading, so that the player can confirm
  // again.
  ASSERT_TRUE(Until([&] { return !preview->loading; }));
  preview->OnConfirmButton();
  preview->OnConfirmButton();
  ASSERT_TRUE(Until([&] { return Shown<Popup_SmoothMessage>() && !preview; }));
  // One request for the failed try and one for the two taps after it, so the second of those taps
  // sent nothing.
  EXPECT_EQ(server.CountSeen("api/support-plan/12/use/"), 2);
  EXPECT_EQ(UseOf(12)["social_links"].ToJsonString(), R"({"telegram":"me","instagram":"","url":""})");
}

TEST_F(SupporterTest, WhoeverRefusesSpendsTheFirstPlanThatWaits) {
  // Plan 12 is already marked as used, and 13 and 14 are free. The refusal must therefore go to
  // 13.
  Player().supportPlans = {{12, {0, true}}, {13, {0, false}}, {14, {0, false}}};
  Resolve(false, true);
  ASSERT_TRUE(Until([&] { return Shown<Popup_EnterSupporter>(); }));
  Shown<Popup_EnterSupporter>()->OnSkipButton();
  Shown<Popup_RefuseSupporter>()->YesButton();
  EXPECT_FALSE(Shown<Popup>());
  const JsonNode body = UseOf(13);
  // A refusal spends the plan with an empty message and no links. The same message is kept in the
  // settings.
  EXPECT_EQ(body["message"].ToText(), R"({"title":"","text":""})");
  EXPECT_EQ(body["social_links"].ToJsonString(), "{}");
  EXPECT_EQ(KeyValueStore::Instance().Get(Settings::SupporterMessage), body["message"].ToText());
}

TEST_F(SupporterTest, TheBoardEndsWithItsLastPageAndLeadsBackToOneHome) {
  const QPointer home = coordinator.PanelAtDepth<Panel_Main>(1);
  // Opens the board and waits until it has finished loading; before that, the button for more
  // would not be settled.
  const auto open = [] {
    const QPointer board = qobject_cast<Panel_ZedeLeaderboard*>(OpenBoard());
    EXPECT_TRUE(Until([&] { return !board->loading; }));
    return board;
  };
  QPointer board = open();
  EXPECT_TRUE(board->loadMoreButton);
  board->OnLoadMoreButton();
  // Asked twice while the first page is on its way, the board sends one request. The button
  // vanishes after it, as no further page is left.
  board->OnLoadMoreButton();
  EXPECT_TRUE(Until([&] { return !board->loading; }));
  EXPECT_FALSE(board->loadMoreButton);
  EXPECT_EQ(server.CountSeen("api/support-info/top_supporters/"), 1);
  board->OnWantToBeSupporterButton();
  // Compared by pointer: the panel below must be the very home screen from the start, not a second
  // one, now turned to its shop tab.
  EXPECT_EQ(coordinator.PanelAtDepth<Panel>(1), home);
  EXPECT_EQ(home->tabManager.currentIndex, Panel_Main::ShopTab);

  board = open();
  // Closing the board leads to that same home screen too.
  board->Close();
  EXPECT_TRUE(Until([&] { return !board; }));
  EXPECT_EQ(coordinator.PanelAtDepth<Panel>(1), home);
}
