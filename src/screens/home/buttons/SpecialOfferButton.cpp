#include "screens/home/buttons/SpecialOfferButton.h"

#include "frame/ClientCoordinator.h"
#include "model/ClientState.h"
#include "model/GameConfigurationManager.h"
#include "platform/Guarded.h"
#include "realtime/AccountStorage.h"
#include "screens/home/OwedThings.h"
#include "screens/offers/Popup_SpecialOffer.h"
#include "services/audio/AudioManager.h"

static const QString specialPopup = QStringLiteral("Popup_SpecialOffer");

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
  if (!IsBought(offer)) co_await storage->GetPersistentData();
  if (!self) co_return;
  if (IsBought(offer)) {
    countdown.Stop();
    shown = false;
    co_return;
  }
  const QDateTime now = co_await storage->GetServerTime();
  if (!self) co_return;
  CountDown(now.secsTo(offer.expireDateTime));
  if (shown)
    OpenUnasked(Unasked::Offer, specialPopup, [this] {
      if (shown && !WasShown(specialPopup)) OpenSpecialOffer();
    });
}

void SpecialOfferButton::CountDown(qint64 seconds) {
  shown = seconds > 0;
  if (shown)
    countdown.Last(double(seconds), [this] { shown = false; });
  else
    countdown.Stop();
}

void SpecialOfferButton::OpenSpecialOffer() {
  NoteShown(specialPopup);
  Coordinator().OpenPopup<Popup_SpecialOffer>(true)->Setup(this);
}

void SpecialOfferButton::Click() {
  AudioManager::Instance().Play("BUTTON");
  if (IsOnline()) OpenSpecialOffer();
}
