#include "backend/requests/Profile.h"
#include "screens/offers/Popup_RollingOffer.h"
#include "tests/app/spending/SpendingFlows.h"

// What has been paid for isn't paid again, though nobody has said that it was.
struct PaidBefore : SpendingFlows {
  // The payment of a clan, and of its new name.
  struct ClanFlow {
    const Flow& flow;
    const char* change;  // the realtime server's part
    const char* currency;
    qint64 price;
  };
  static const Flow& Named(const char* name) {
    return **std::ranges::find_if(AllFlows(), [=](const Flow* flow) { return !qstrcmp(flow->name, name); });
  }
  const ClanFlow clanFlows[2]{{Named("NewClan"), "v2/rpc/create_group", "Coin", 1000},
                              {Named("NewNameOfAClan"), "v2/rpc/update_group", "Gem", 10}};
};

TEST_F(PaidBefore, APackThatCameLateIsNotSoldAgain) {
  const struct {
    const char* offer;
    OfferChainButton* button;
    int pack;
  } chains[]{{server::Offers::rolling, &Home()->rollingOffer, 1},
             {server::Offers::welcome, &Home()->welcomeOffer, 2}};
  for (const auto& [offer, button, pack] : chains) {
    SCOPED_TRACE(offer);
    Player().packsTaken[offer] = pack;
    Player().paidOrders.clear();
    KnowClaims();
    const QPointer chain = Opened<Popup_RollingOffer>(*this, pack, button);
    const QPointer first = chain->activePackTemplates.at(0);
    server.Disturb("api/stand_in/purchase/", {.cut = true, .times = 2});
    chain->Tap(first);
    ASSERT_TRUE(Until([&] { return Player().packsTaken[offer] == pack + 1; }, 60));
    Pass(10);
    server.Disturb("v2/storage", {.cut = true, .times = 99});
    chain->Tap(first);
    ASSERT_TRUE(Until([&] { return ReadsOfConnection(); }, 60)) << "nobody knows whether it came";
    server.Calm();
    Pass(1);
    chain->Tap(first);
    EXPECT_TRUE(Until([&] { return !first || first->accepted; }));
    EXPECT_EQ(Player().paidOrders.size(), 1);
    coordinator.CloseAllPopup();
  }
}

TEST_F(PaidBefore, AClanIsPaidOnceThoughTheGameEndsBeforeTheAnswer) {
  enum class End { NeverAsked, Paid, Done };
  constexpr int never = 600'000;  // milliseconds
  const PlayerAccount rich = Player();
  for (const ClanFlow& clan : clanFlows)
    for (const End end : {End::NeverAsked, End::Paid, End::Done}) {
      SCOPED_TRACE(QStringLiteral("%1 %2").arg(clan.flow.name).arg(int(end)).toStdString());
      coordinator.CloseAllPopup();
      Player() = rich;
      BeIn("");
      QObject* popup = clan.flow.open(*this);
      const char* path = end == End::Done ? clan.change : clan.flow.path;
      server.seen.clear();
      server.Disturb(path, {.status = 500, .delay = never, .carriedOut = end != End::NeverAsked});
      clan.flow.press(*this, popup);
      ASSERT_TRUE(Until([&] { return server.CountSeen(path) > 0; }));
      BeginAnew();
      PassInSteps(end == End::NeverAsked ? 200 : 5);
      EXPECT_EQ(clan.flow.has(*this), end == End::Done);
      // What he wins or spends meanwhile is no payment.
      const qint64 change = end == End::NeverAsked ? -2 * clan.price : 2 * clan.price;
      Player().wallet[clan.currency] += change;
      if (end == End::Done) BeIn("");
      clan.flow.press(*this, clan.flow.open(*this));
      EXPECT_TRUE(Until([&] { return clan.flow.has(*this); }));
      Pass(3);
      const qint64 paid = rich.wallet.at(clan.currency) + change - Player().wallet[clan.currency];
      EXPECT_EQ(paid, (end == End::Done ? 2 : 1) * clan.price);
    }
}

TEST_F(PaidBefore, NobodyPaysAPriceThatHeCannotSee) {
  for (const ClanFlow& clan : clanFlows) {
    SCOPED_TRACE(clan.flow.name);
    Configuration()->groupCosts.Clear();
    Texts()->ForgetResponse("social_config_timestamp");
    server.Disturb("api/social/configuration/", {.cut = true, .times = 99});
    server.seen.clear();
    const QPointer popup = clan.flow.open(*this);
    clan.flow.press(*this, popup);
    ASSERT_TRUE(Until([&] { return ReadsOfConnection(); }));
    EXPECT_EQ(server.CountSeen(clan.flow.path), 0);
    PassInSteps(100);
    server.Calm();
    clan.flow.press(*this, popup);
    EXPECT_TRUE(Until([&] { return !popup->property("costText").toString().isEmpty(); }, 3));
    clan.flow.press(*this, popup);
    EXPECT_TRUE(Until([&] { return clan.flow.has(*this); }));
    coordinator.CloseAllPopup();
  }
}

// The profile was asked for before the gift was thrown, and read after the server had charged it.
TEST_F(PaidBefore, AGiftIsBookedOnceThoughAnOlderQuestionKnowsOfIt) {
  const Flow& gift = Named("ThrownGift");
  QObject* talk = gift.open(*this);
  const quint64 before = ServerRequest::NextTurn();
  server.Disturb(gift.path, {.isHeldBack = true});
  gift.press(*this, talk);
  ASSERT_TRUE(Until([&] { return gift.has(*this); }));
  const auto profile = QCoro::waitFor(Ask(std::make_shared<GetPlayerProfileRequest>()));
  profile.record->Turn = before;
  Profile()->ProcessAuthenticateResponse(*profile.record, false);
  server.Calm();
  Pass(10);
  EXPECT_EQ(Balance(CurrencyType::Coin), Player().wallet["Coin"]);
}

// What he wins while the answer hangs doesn't hide that he has paid.
TEST_F(PaidBefore, AClanIsPaidOnceThoughCoinsAreWonMeanwhile) {
  const auto& [flow, change, currency, price] = clanFlows[0];
  QObject* popup = flow.open(*this);
  server.Disturb(flow.path, {.status = 500, .isHeldBack = true, .carriedOut = true});
  flow.press(*this, popup);
  Pass(10);
  Player().wallet[currency] += price / 2;
  server.Calm();
  EXPECT_TRUE(Until([&] { return ReadsOfConnection() || flow.has(*this); }));
  if (!flow.has(*this)) flow.press(*this, popup);
  EXPECT_TRUE(Until([&] { return flow.has(*this); }));
  Pass(3);
  EXPECT_EQ(Player().wallet[currency], 5000 - price / 2);
}

// The server takes the price of the first try while the second is under way: that one is refused therefore,
// or answered by nobody when the time for the first has just ended.
TEST_F(PaidBefore, AClanIsPaidOnceThoughTheFirstTryIsCarriedOutDuringTheSecond) {
  const auto& [flow, change, currency, price] = clanFlows[0];
  const PlayerAccount rich = Player();
  for (const auto& [status, pause] : {std::pair(402, 1), {500, 138}}) {
    SCOPED_TRACE(status);
    BeIn("");
    Player() = rich;
    QObject* popup = flow.open(*this);
    server.Disturb(flow.path, {.cut = true});
    flow.press(*this, popup);
    ASSERT_TRUE(Until([&] { return ReadsOfConnection(); }));
    PassInSteps(pause);
    server.Disturb(flow.path, {.status = status, .isHeldBack = true});
    flow.press(*this, popup);
    Pass(8);
    Player().wallet[currency] -= price;
    server.Calm();
    Pass(5);
    coordinator.CloseAllPopup();
    if (!flow.has(*this)) flow.press(*this, flow.open(*this));
    EXPECT_TRUE(Until([&] { return flow.has(*this); }));
    Pass(3);
    EXPECT_EQ(Player().wallet[currency], rich.wallet.at(currency) - price);
    coordinator.CloseAllPopup();
  }
}

// The packs of a chain share their number in the store. The first order was granted, but nobody said so.
TEST_F(PaidBefore, AnOrderBringsNoOtherPack) {
  int& taken = Player().packsTaken[server::Offers::rolling] = 1;
  KnowClaims();
  const QPointer chain = Opened<Popup_RollingOffer>(*this, 1, &Home()->rollingOffer);
  server.Disturb("api/stand_in/purchase/", {.cut = true, .times = 99, .carriedOut = true});
  chain->Tap(chain->activePackTemplates.at(0));
  ASSERT_TRUE(Until([&] { return ReadsOfConnection(); }, 60));
  Pass(75);  // it is asked for ever more rarely
  server.Calm();
  for (int pack = 2; pack < 6; ++pack) {
    const QPointer first = chain->activePackTemplates.at(0);
    ASSERT_TRUE(Until([&] { return first->takeable.value(); }));
    chain->Tap(first);
    ASSERT_TRUE(Until([&] { return !first || first->accepted; }));
    EXPECT_EQ(taken, pack);
    ASSERT_TRUE(Until([&] { return !first; }));
  }
  EXPECT_EQ(Player().paidOrders.size(), 2);
}
