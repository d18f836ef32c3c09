#include "screens/home/OwedThings.h"

#include "backend/data/DependencyHandler.h"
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
  const bool isKnown = stored && !offer.shopPackageName.isEmpty() &&
                       stored->LastPurchasedSpecialOfferTimeBased == offer.shopPackageName;
  return isKnown || Owed::IsOwed(Settings::SpecialOfferPaidBy(offer.shopPackageName));
}

// In the store, when the server couldn't be reached. What the special offer held isn't offered again.
static QCoro::Task<> DeliverWhatWasPaid() {
  const auto purchases = ServiceLocator::Find<Purchases>();
  const QStringList delivered = co_await purchases->DeliverLate();
  if (delivered.isEmpty()) co_return;
  co_await DependencyHandler::GetSpecialOfferPackages();  // at the start they are on their way
  const auto& offered = Configuration()->SpecialOfferTimeBased;
  if (offered && delivered.contains(offered->bundleData.sku))
    Owed::Remember(Settings::SpecialOfferPaidBy(offered->shopPackageName));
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
  if (Account() != account) co_return;
  if (!account->NakamaPersistentData) account->NakamaPersistentData.emplace();
  account->NakamaPersistentData->LastPurchasedSpecialOfferTimeBased = offered->shopPackageName;
  const auto answer = co_await claims->ClaimSpecialOfferReward();
  LogRefusal("Claim of the special offer", answer.Code);
  if ((answer || answer.Code == 409) && Account() == account) Owed::Settle(paid);
}

QCoro::Task<> SettleOwed() {
  co_await Launch("late purchases", DeliverWhatWasPaid());
  co_await Launch("the special offer's claim", ClaimSpecialOffer());
  co_await Launch("the linked phone's reward", Popup_PhoneNumberLink::ClaimOwedGift());
  ClanCharge::SettleFoundedClan();
}
