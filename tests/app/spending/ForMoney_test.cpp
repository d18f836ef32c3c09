/*
 * Lists what is bought for money, as rows for the spending tests, all of them going through one
 * purchase path. A row opens its popup, or takes the shop page from home, presses the buy button,
 * and looks for the goods in the app's state or in the server's account. All rows are exempt from
 * being left undone, because an order is repeated until it is answered.
 */
#include "screens/boosters/Popup_BoosterPurchasable.h"
#include "screens/offers/Popup_RollingOffer.h"
#include "screens/offers/Popup_SpecialOffer.h"
#include "screens/shop/Popup_DynamicShopOffer.h"
#include "screens/shop/ShopPage.h"
#include "tests/app/spending/SpendingFlows.h"

namespace {

constexpr const char* purchase = "api/stand_in/purchase/";
constexpr const char* askedAgain = "an order is granted once, so it is asked for until there is an answer";

const Flow paid[]{
    {"Coins",
     purchase,
     [](auto&) -> QObject* { return nullptr; },
     [](auto& game, QObject*) {
       // Page 3 has to be the shop, or the cast gives null. Setup() runs before the first coin
       // bundle is taken from the page.
       auto* shop = qobject_cast<ShopPage*>(game.Home()->pages.at(3));
       shop->Setup();
       shop->PurchaseButton(shop->coinsContent.at(0));
     },
     [](auto&) { return SpendingFlows::Balance(CurrencyType::Coin) > 5000; },
     {.neverLeftUndone = askedAgain}},
    {"GemsInNeed",
     purchase,
     [](auto& game) {
       // Bundle 6 has to be one of gems, since the last step waits for their balance to rise above
       // 1000.
       return Opened<Popup_DynamicShopOffer>(game, ShopItemType::Gem, Configuration()->Bundles.at(6), nullptr,
                                             nullptr);
     },
     [](auto&, QObject* popup) { static_cast<Popup_DynamicShopOffer*>(popup)->BuyButton(); },
     [](auto&) { return SpendingFlows::Balance(CurrencyType::Gem) > 1000; },
     {.neverLeftUndone = askedAgain}},
    {"Booster",
     purchase,
     [](auto& game) {
       game.Await(DependencyHandler::GetActiveBooster());
       return Opened<Popup_BoosterPurchasable>(game);
     },
     [](auto&, QObject* popup) {
       static_cast<Popup_BoosterPurchasable*>(popup)->boosters.at(0)->OnPurchaseButton();
     },
     [](auto&) { return Account()->ActiveBoosters.Contains(BoosterType::Purchasable); },
     {.neverLeftUndone = askedAgain}},
    {"PackOfAChain",
     purchase,
     [](auto& game) {
       // The first pack counts as taken, so the next one is for sale. An entry that exists is left
       // alone: once the purchase has raised 1 to 2, opening again keeps the 2, where an
       // assignment would bring back the 1.
       game.Player().packsTaken.try_emplace(server::Offers::rolling, 1);
       // Comes after the change above, so that the popup opens with the claims as they now stand.
       game.KnowClaims();
       return Opened<Popup_RollingOffer>(game, 1, &game.Home()->rollingOffer);
     },
     [](auto&, QObject* popup) {
       auto* chain = static_cast<Popup_RollingOffer*>(popup);
       chain->Tap(chain->activePackTemplates.at(0));
     },
     [](auto& game) { return game.Player().packsTaken[server::Offers::rolling] == 2; },
     {.neverLeftUndone = askedAgain}},
    {"SpecialOffer",
     purchase,
     [](auto& game) {
       game.KnowClaims();
       return Opened<Popup_SpecialOffer>(game, nullptr);
     },
     [](auto&, QObject* popup) { static_cast<Popup_SpecialOffer*>(popup)->BuyButton(); },
     [](auto& game) { return game.Player().lastSpecialOffer == server::Offers::special; },
     {.neverLeftUndone = askedAgain}},
};

}  // namespace

INSTANTIATE_TEST_SUITE_P(ForMoney, SpendingFlows, Listed(paid), NameOf);
