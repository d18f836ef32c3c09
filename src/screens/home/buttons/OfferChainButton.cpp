#include "screens/home/buttons/OfferChainButton.h"

#include "backend/data/DependencyHandler.h"
#include "frame/ClientCoordinator.h"
#include "model/AccountManager.h"
#include "platform/Guarded.h"
#include "realtime/AccountStorage.h"
#include "realtime/NakamaConnection.h"
#include "screens/offers/Popup_RollingOffer.h"
#include "services/audio/AudioManager.h"

static const QString chainPopup = QStringLiteral("Popup_RollingOffer");  // of both chains

void OfferChainButton::DependencyCheck() {
  Launch("an offer of packs", Decide(true));
}

void OfferChainButton::CheckPersistentData() {
  Launch("an offer of packs", Decide(false));
}

// Nothing opens over an offer that has ended, or without a pack that is left.
QCoro::Task<> OfferChainButton::Decide(bool mayOpen) {
  const QPointer self(this);
  if (IsOnline() && !chain.Offer()) co_await DependencyHandler::GetSpecialOfferPackages();
  if (!self) co_return;
  const auto storage = ServiceLocator::Find<AccountStorage>();
  if (IsOnline() && chain.Offer()) co_await storage->GetPersistentData();
  const QDateTime now = co_await storage->GetServerTime();
  if (!self) co_return;
  const auto& offer = chain.Offer();
  const int taken = offer ? chain.Taken(Account()->NakamaPersistentData, offer->name) : 0;
  const qint64 left = now.secsTo(chain.End());
  const bool active = IsOnline() && IsForPlayer() && left > 0 && chain.HasPackAfter(taken);
  if (active)
    countdown.Last(double(left), [this] { shown = false; });
  else
    countdown.Stop();
  Configure(active);
  if (active && mayOpen && !HasJustSignedUp())
    OpenUnasked(Unasked::Offer, chainPopup, [this] {
      if (shown && !WasShown(chainPopup)) OpenOffer();
    });
}

bool OfferChainButton::HasJustSignedUp() {
  return ServiceLocator::Find<NakamaConnection>()->Session().Created;
}

void OfferChainButton::OpenOffer() {
  NoteShown(chainPopup);
  const auto& offer = chain.Offer();
  const int taken = offer ? chain.Taken(Account()->NakamaPersistentData, offer->name) : 0;
  Coordinator().OpenPopup<Popup_RollingOffer>(true)->Setup(taken, this);
}

void OfferChainButton::Click() {
  AudioManager::Instance().Play("BUTTON");
  if (IsOnline()) OpenOffer();
}
