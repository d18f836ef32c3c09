#include "screens/home/buttons/SpecialOfferButton.h"

#include "frame/ClientCoordinator.h"
#include "model/ClientState.h"
#include "model/GameConfigurationManager.h"
#include "platform/Guarded.h"
#include "realtime/AccountStorage.h"
#include "screens/offers/Popup_SpecialOffer.h"
#include "services/audio/AudioManager.h"

void SpecialOfferButton::Setup() {
  if (IsOnline() && ClientState::isVarezoduNabar && Configuration()->SpecialOfferTimeBased)
    Launch("the special offer", ShowOffer());
  else
    shown = false;
}

QCoro::Task<> SpecialOfferButton::ShowOffer() {
  const QPointer self(this);
  const SpecialOfferData offer = *Configuration()->SpecialOfferTimeBased;
  const auto storage = ServiceLocator::Find<AccountStorage>();
  const auto stored = co_await storage->GetPersistentData();
  const QString bought = stored.value_or(NakamaPersistentData()).LastPurchasedSpecialOfferTimeBased;
  if (!self) co_return;
  if (!bought.isEmpty() && bought == offer.shopPackageName) {
    countdown.Stop();
    shown = false;
    co_return;
  }
  const qint64 left = (co_await storage->GetServerTime()).secsTo(offer.expireDateTime);
  if (!self || left <= 0) co_return;
  shown = true;
  countdown.Last(double(left), [this] { shown = false; });
  OpenUnasked(Unasked::Offer, "Popup_SpecialOffer", [this] {
    if (shown && OpensByItself("Popup_SpecialOffer")) OpenSpecialOffer();
  });
}

void SpecialOfferButton::OpenSpecialOffer() {
  Coordinator().OpenPopup<Popup_SpecialOffer>(true)->Setup(this);
}

void SpecialOfferButton::Click() {
  AudioManager::Instance().Play("BUTTON");
  if (IsOnline()) OpenSpecialOffer();
}
