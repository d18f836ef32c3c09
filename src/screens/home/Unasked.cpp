/*
 * Queues what the home screen opens by itself and looks every 0.2 seconds whether the player has
 * been idle there for 0.7 seconds; then the first in line opens.
 */
#include "screens/home/Unasked.h"

#include "frame/ClientCoordinator.h"
#include "screens/home/Panel_Main.h"

// In seconds.
static constexpr double look = 0.2;
static constexpr double breath = 0.7;  // for which the home screen is seen before the next one

static bool IsBusy() {
  const auto* home = Coordinator().PanelAtDepth<Panel_Main>(1);
  return !home || home->arenas.shown || home->tabManager.currentIndex != Panel_Main::HomeTab ||
         Coordinator().PopupIsUp<Popup>() || Coordinator().ShowsToasts();
}

void Unasked::Open(Rank rank, const QString& popup, Call open) {
  if (waiting.empty()) {
    lastBusy = Clock().Now();
    Clock().Every(this, look, look, [this] { Next(); });
  }
  waiting.try_emplace({rank, popup}, std::move(open));
}

void Unasked::Next() {
  if (IsBusy()) lastBusy = Clock().Now();
  if (Clock().Now() - lastBusy < breath) return;
  // The map sorts by rank, then by name, so a Gift goes before News and News before an Offer.
  const auto next = waiting.extract(waiting.begin());
  // Cancelled before the call below, which may queue something new and so start the timer again.
  if (waiting.empty()) Clock().Cancel(this);
  const bool isOffer = next.key().first == Offer;
  if (isOffer && hasOffered) return;
  next.mapped()();
  // An offer that opened no popup doesn't count, and the next one still gets its turn.
  if (isOffer) hasOffered = Coordinator().PopupIsUp<Popup>();
}
