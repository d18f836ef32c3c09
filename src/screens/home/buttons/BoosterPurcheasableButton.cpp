/*
 * Keeps the booster button in step with the player's active booster and the catalogue of those for
 * sale. Setup shows at once what is already known, then DependencyGet fetches fresh data and
 * Configure runs again. A purchase leads to Configure as well, and so does the end of the
 * countdown, by way of another fetch.
 */
#include "screens/home/buttons/BoosterPurcheasableButton.h"

#include "backend/data/DependencyHandler.h"
#include "frame/ClientCoordinator.h"
#include "model/AccountManager.h"
#include "model/ClientState.h"
#include "model/EventBroker.h"
#include "model/GameConfigurationManager.h"
#include "screens/boosters/Popup_ActiveBooster.h"
#include "screens/boosters/Popup_BoosterPurchasable.h"
#include "services/analytics/BIManager.h"
#include "services/assets/AssetLoader.h"
#include "services/audio/AudioManager.h"
#include "services/device/NotificationManager.h"

static constexpr qint64 remindedBefore = 1800;  // seconds
static constexpr int offeredIndex = 2;

void BoosterPurcheasableButton::Setup() {
  Events()->BoosterPurchased.Add(this,
                                 [this](const PurchasableBooster& booster) { BoosterPurchased(booster); });
  Configure();
  if (IsOnline()) Launch("boosters", DependencyGet());
}

// The catalogue is asked for at the sign-in, and may be on its way when the home screen opens.
QCoro::Task<> BoosterPurcheasableButton::DependencyGet() {
  // The button may be destroyed while the requests run, so it is touched again only if this
  // pointer still holds.
  const QPointer self(this);
  co_await DependencyHandler::GetActiveBooster();
  // The active booster is fetched every time, the catalogue only while there is none.
  if (Configuration()->purchaseableBoosters.isEmpty()) co_await DependencyHandler::GetPurchasableBooster();
  if (self) Configure();
}

void BoosterPurcheasableButton::Configure() {
  const auto account = Account();
  const Booster* booster = account->ActiveBoosters.Find(BoosterType::Purchasable);
  active = booster != nullptr;
  // A running booster is shown whatever the other conditions say; they decide only about offering
  // one for sale.
  shown = active || (ClientState::isVarezoduNabar && !Configuration()->purchaseableBoosters.isEmpty());
  icon = ServiceLocator::Find<AssetLoader>()->GetBoosterSprite(BoosterType::Purchasable,
                                                               booster ? booster->index : offeredIndex);
  if (!booster) return countdown.Stop();
  // A booster that expires at 15:00 is reminded of at 14:30. If that moment has passed, no
  // reminder is registered.
  const QDateTime reminder = booster->expirationDate.addSecs(-remindedBefore);
  if (!Configuration()->HasPassed(reminder))
    ServiceLocator::Find<NotificationManager>()->RegistercashBoosterNotification(reminder);
  // On expiry the data is fetched anew, and Configure then decides whether the button turns to
  // selling or hides.
  countdown.Until(booster->expirationDate, [this] { Launch("boosters", DependencyGet()); });
}

void BoosterPurcheasableButton::BoosterPurchased(const PurchasableBooster& booster) {
  Analytics()->GameAnalyticsDesign("Booster", "Purchasable", "Activate", QString::number(booster.index),
                                   QString::number(Account()->userModel->level));
  Configure();
}

void BoosterPurcheasableButton::Click() {
  AudioManager::Instance().Play("BUTTON");
  if (!IsOnline()) return Coordinator().ShowError(TarnwickErrorType::InternetConnectionFail, false);
  if (active)
    Coordinator().OpenPopup<Popup_ActiveBooster>(false)->Setup(BoosterType::Purchasable);
  else
    Coordinator().OpenPopup<Popup_BoosterPurchasable>(false)->Setup();
}
