/*
 * Checks the way of an advert request: a network is drawn by weight, failure or silence passes the
 * request on to the other one, and it ends as a success, a failure or an early close. The
 * recording networks keep the reactions they are given, so each test plays the network's part and
 * picks the order of events. Time moves only through Pass, and Pass(0) lets waiting work run
 * without moving it.
 */
#include "frame/adverts/AdManager.h"

#include "frame/campaigns/EnvResolverFactory.h"
#include "model/ClientState.h"
#include "model/GameConfigurationManager.h"
#include "platform/AnalyticsFile.h"
#include "services/analytics/BIManager.h"

using testing::Contains;
using testing::Not;

// Does nothing by itself: a test plays its reactions.
class RecordingNetwork : public IAdNetwork {
 public:
  void Start(const QString&) override {}
  void Prepare(const QString&, std::function<void(bool)> done) override {
    ++prepared;
    // Answers within the call, so preparing takes no time here and a test can read the count right
    // away.
    done(hasAdverts);
  }
  bool IsReady(const QString&) const override { return hasAdverts; }
  void Show(const QString&, Reactions reactions) override { shows.append(reactions); }
  void RequestConsent(bool, std::function<void(const QString&)>) override {}

  bool hasAdverts = true;
  int prepared = 0;
  QList<Reactions> shows;
};

class Adverts : public testing::Test {
 protected:
  Adverts() {
    ServiceLocator::Clear();
    ServiceLocator::Init();
    ServiceLocator::Register(std::make_shared<BIManager>(Market::Bazaar, false, analytics));
    ServiceLocator::Register(std::make_shared<EnvResolverFactory>());
    ServiceLocator::Register(configuration);
    configuration->AdPolicies = {{.service = 0, .Chance = 70}, {.service = 7, .Chance = 30}};
    ads->Initialize();
  }
  void Ask() {
    ads->ShowAd(
        AdType::Gem, [this] { ++successes; }, [this] { ++failures; }, [this] { ++closedEarly; });
  }
  qsizetype Shows() const { return tapsell->shows.size() + adivery->shows.size(); }
  // The lists are joined with adivery behind: once it has a show, its newest is returned even if
  // tapsell was asked later.
  IAdNetwork::Reactions LastShow() { return (tapsell->shows + adivery->shows).last(); }
  static void Pass(double seconds) { GameClock::Instance().Advance(seconds); }

  const std::shared_ptr<AnalyticsFile> analytics = std::make_shared<AnalyticsFile>();
  const std::shared_ptr<GameConfigurationManager> configuration =
      std::make_shared<GameConfigurationManager>(std::make_shared<GameConfig>());
  const std::shared_ptr<RecordingNetwork> tapsell = std::make_shared<RecordingNetwork>(),
                                          adivery = std::make_shared<RecordingNetwork>();
  std::unique_ptr<AdManager> ads = std::make_unique<AdManager>(AdManager::Networks{tapsell, adivery, {}});
  int successes = 0, failures = 0, closedEarly = 0;
};

TEST_F(Adverts, AreDrawnByWeight) {
  const AdManager::Distributions distributions{{.service = 1, .Chance = 30}, {.service = 0, .Chance = 70}};
  // Numbers 1 to 30 fall to the first entry and 31 to 100 to the second. The result is the index
  // of the entry and not its service, which is why the two are numbered the other way round here.
  for (const auto& [number, entry] : {std::pair(1, 0), {30, 0}, {31, 1}, {100, 1}})
    EXPECT_EQ(AdManager::Draw(distributions, number), entry) << number;
}

TEST_F(Adverts, ComeFromEachNetworkBeforeARequestFails) {
  for (int request = 1; request <= 2; ++request) {
    Ask();
    // Which network is drawn first is left to chance. If it is adivery, tapsell has no show for
    // this request yet and is skipped in the first round, so it needs the third. If it is tapsell,
    // the third round fails it again, which must not count as a second failure.
    for (const auto& network : {tapsell, adivery, tapsell}) {
      if (network->shows.size() == request) network->shows.last().failed("no fill");
      Pass(0);
    }
    EXPECT_EQ(tapsell->shows.size(), request);
    EXPECT_EQ(adivery->shows.size(), request);
    EXPECT_EQ(failures, request);
  }
}

TEST_F(Adverts, FailAtOnceWhereNoNetworkCanBeDrawn) {
  // No entry at all, an entry without weight, and a service below zero. Each must fail within Ask,
  // without time passing.
  const QList<AdManager::Distributions> cases{
      {}, {{.service = 0, .Chance = 0}}, {{.service = -1, .Chance = 5}}};
  for (const auto& distributions : cases) {
    configuration->AdPolicies = distributions;
    Ask();
  }
  EXPECT_EQ(failures, cases.size());
  EXPECT_EQ(Shows(), 0);
}

TEST_F(Adverts, DoNotWaitForASilentNetwork) {
  Ask();
  // Two rounds of silence use up both networks. The other two show that the request fails once and
  // asks nobody again.
  for (int i = 0; i < 4; ++i) Pass(AdHandler::secondsOfSilence);
  EXPECT_EQ(Shows(), 2);
  EXPECT_EQ(failures, 1);
  LastShow().closed(true);  // too late
  EXPECT_EQ(successes, 0);
}

TEST_F(Adverts, DoWithoutAMissingNetwork) {
  ads = std::make_unique<AdManager>(AdManager::Networks{{}, adivery, {}});
  ads->Initialize();
  Ask();
  // The draw may still pick the entry of the empty place, so the request needs this turn to move
  // on to adivery.
  Pass(0);
  EXPECT_EQ(adivery->shows.size(), 1);
  ClientState::isVarezoduNabar = false;
  Ask();
  EXPECT_EQ(failures, 1);
  // The flag is static and outlives the fixture, so it is set back for the tests that follow.
  ClientState::isVarezoduNabar = true;
}

TEST_F(Adverts, RewardWhoWatchedToTheEnd) {
  Ask();
  const auto show = LastShow();
  show.shown();
  Pass(60);  // it may take its time
  // The first close settles the request. The second close and the late failure must change
  // nothing.
  show.closed(true);
  show.closed(true);
  show.failed("after its end");
  EXPECT_EQ(successes, 1);
  EXPECT_EQ(failures, 0);
}

TEST_F(Adverts, AreNeitherRewardedNorFailedWhenClosedEarly) {
  // With a single entry the draw can only give tapsell, so its list is sure to hold the show.
  configuration->AdPolicies = {{.service = 0, .Chance = 1}};
  Ask();
  // Counted after Ask, which may prepare adverts itself, so that the one added below comes from
  // the closing.
  const int prepared = tapsell->prepared;
  tapsell->shows.last().closed(false);
  EXPECT_EQ(successes + failures, 0);
  EXPECT_EQ(closedEarly, 1);
  EXPECT_EQ(tapsell->prepared, prepared + 1);
  EXPECT_THAT(analytics->sent, Contains(R"(Design AD:Ad_NOT_Rewarded:TapSell:Gem {"Store":"Bazaar"})"));
  EXPECT_THAT(analytics->sent, Contains("Metrix " + BIEventSlugs::GetMetrixSlug(BIEvent::AdIncomplete)));
}

TEST_F(Adverts, ArePreparedUntilTheyAreReady) {
  tapsell->hasAdverts = false;
  ads->PrepareAD(AdType::Gem);
  ads->PrepareAD(AdType::Gem);
  EXPECT_EQ(tapsell->prepared, 2);
  // Both calls above asked the network, yet they share one retry: the count rises from 2 to 3 and
  // not to 4.
  Pass(1.5);
  EXPECT_EQ(tapsell->prepared, 3);
  // A retry that is still waiting must not reach the network once the manager is gone.
  ads.reset();
  Pass(5);
  EXPECT_EQ(tapsell->prepared, 3);
}
