/*
 * Tells whether a special offer is bought and settles what the player is still owed. A payment
 * leaves a mark under the offer's package name; IsBought trusts this mark as well as the account's
 * stored data, and ClaimSpecialOffer clears it once the server has taken the claim.
 */
#include "screens/home/OwedThings.h"

#include "frame/purchases/Purchases.h"
#include "model/AccountManager.h"
#include "model/GameConfigurationManager.h"
#include "model/Owed.h"
#include "platform/Guarded.h"
#include "platform/Settings.h"
#include "realtime/AccountStorage.h"
#include "realtime/RewardClaims.h"
#include "screens/account/Popup_PhoneNumberLink.h"
#include "screens/clan/settings/ClanCharge.h"

bool IsBought(const SpecialOfferData& offer) {
  const auto& stored = Account()->NakamaPersistentData;
  // Without the test for an empty name, an unnamed offer would match an account whose stored name
  // is empty.
  const bool isKnown = stored && !offer.shopPackageName.isEmpty() &&
                       stored->LastPurchasedSpecialOfferTimeBased == offer.shopPackageName;
  return isKnown || Owed::IsOwed(Settings::SpecialOfferPaidBy(offer.shopPackageName));
}

// The store has been paid. The realtime server offers it no more once it is told, however often.
static QCoro::Task<> ClaimSpecialOffer() {
  const auto offered = Configuration()->SpecialOfferTimeBased;
  if (!offered) co_return;
  const auto paid = Settings::SpecialOfferPaidBy(offered->shopPackageName);
  if (!Owed::IsOwed(paid)) co_return;
  const auto account = Account();
  const auto storage = ServiceLocator::Find<AccountStorage>();
  const auto claims = ServiceLocator::Find<RewardClaims>();
  co_await storage->GetPersistentData();  // all else in it stays known
  // Another account may have come in during the wait, and the claim must not be made in its name.
  if (Account() != account) co_return;
  if (!account->NakamaPersistentData) account->NakamaPersistentData.emplace();
  account->NakamaPersistentData->LastPurchasedSpecialOfferTimeBased = offered->shopPackageName;
  const auto answer = co_await claims->ClaimSpecialOfferReward();
  LogRefusal("Claim of the special offer", answer.Code);
  // A 409 means that the server knows of the claim already, so the debt is settled too. After
  // other refusals the mark stays for the next try.
  if ((answer || answer.Code == 409) && Account() == account) Owed::Settle(paid);
}

QCoro::Task<> SettleOwed() {
  Launch("late purchases", ServiceLocator::Find<Purchases>()->DeliverLate());
  Launch("a paid clan", ClanCharge::CatchUp());
  co_await Launch("the special offer's claim", ClaimSpecialOffer());
  co_await Launch("the linked phone's reward", Popup_PhoneNumberLink::ClaimOwedGift());
}
