#include "screens/offers/Popup_RollingOffer.h"
#include "tests/app/spending/SpendingFlows.h"

// What has been paid for isn't paid again, though nobody has said that it was.
struct PaidBefore : SpendingFlows {};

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
