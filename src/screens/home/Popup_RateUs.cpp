/*
 * Asks for stars after enough wins and decides what an answer leads to. AskWinner picks between
 * the store's own review window and this popup; submit then sends high ratings on to
 * OpenRateUsPanel. The stored PlayerRated key is what ends the asking.
 */
#include "screens/home/Popup_RateUs.h"

#include "frame/ClientCoordinator.h"
#include "model/AccountManager.h"
#include "model/GameConfigurationManager.h"
#include "platform/GameClock.h"
#include "platform/Guarded.h"
#include "platform/Links.h"
#include "platform/Settings.h"
#include "services/audio/AudioManager.h"
#include "services/device/GooglePlayReviewManager.h"
#include "services/texts/UtilityService.h"

static void SayBriefly(const char* key, bool keepLastPopup) {
  const QString text = Texts()->GetGeneralLocalizedString(key);
  Coordinator().ShowMessage(QString(), text, keepLastPopup, 2);
}

void Popup_RateUs::Setup() {
  Appear();
}

void Popup_RateUs::submit() {
  AudioManager::Instance().Play("TAP");
  // Without a star there is nothing to submit: the player gets a hint and can still choose.
  if (rate == 0) return SayBriefly("tap_stars_to_rate", true);
  // One to three stars earn thanks but no store page, and PlayerRated isn't set here, so AskWinner
  // may ask again after a later win.
  if (rate < 4) return SayBriefly("thank_you", false);
  Clock().Delay(this, 0.5, [] {
    OpenRateUsPanel();
    SayBriefly("thank_you", false);
  });
}

// Two of the stores have a page for it; with the others the player counts as having rated.
void Popup_RateUs::OpenRateUsPanel() {
  const auto configuration = Configuration();
  const Market market = configuration->market;
  const QString page = market == Market::Myket    ? "myket://comment?id="
                       : market == Market::Bazaar ? "bazaar://details?id="
                                                  : QString();
  // An empty page skips the opening altogether; a link that fails to open is merely logged.
  if (!page.isEmpty() && !Links::Open(page + configuration->gameConfig->packageId))
    GlobalLogger::Log("bazaar or myket nasb nist!");
  // Set even when no page was opened, so AskWinner doesn't ask this player again.
  KeyValueStore::Instance().Set(Settings::PlayerRated, 1);
}

// Two stores have a window of their own for it; the website has none to rate in.
void Popup_RateUs::AskWinner(bool keepLastPopup) {
  constexpr int winsBeforeRating = 2;
  const Market market = Configuration()->market;
  // With one win the player isn't asked yet, with two he is.
  if (Account()->statisticsData.gamesWon < winsBeforeRating || market == Market::Website ||
      KeyValueStore::Instance().Has(Settings::PlayerRated))
    return;
  if (market == Market::PGB || market == Market::Googleplay)
    Launch("a review", GooglePlayReviewManager::LunchReviewPopup());
  else
    Coordinator().OpenPopup<Popup_RateUs>(keepLastPopup)->Setup();
}
