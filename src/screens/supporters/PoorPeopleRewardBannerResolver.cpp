/*
 * Fills the strip from the configuration: a sponsor's banner if an active one has an address for
 * it, and the best supporter's card, or the game's own example while there is none. The banner
 * comes through a callback, so `scrolls` may be true while `sponsorBanner` is still empty.
 */
#include "screens/supporters/PoorPeopleRewardBannerResolver.h"

#include "model/GameConfigurationManager.h"
#include "screens/supporters/BannerStrip.h"
#include "services/analytics/BIManager.h"
#include "services/files/MediaCache.h"
#include "services/files/ProductPlacement.h"

void PoorPeopleRewardBannerResolver::Resolve() {
  const auto sponsor = Configuration()->ProductPlacement;
  strip.scrolls = sponsor && sponsor->isActive && !sponsor->popupPoorPeopleBannerUrl.isEmpty();
  if (strip.scrolls) {
    Analytics()->GameAnalyticsDesign("ProductPlacement", "BannerZede", "Show");
    MediaCache::GetSpriteFromData("bannerPoorPeapleAdURL", sponsor->popupPoorPeopleBannerUrl, &strip,
                                  [&strip = strip](const QUrl& banner) { strip.sponsorBanner = banner; });
  }
  const auto& best = Configuration()->BestSupporterInfoData;
  if (!best) return strip.supporter.SetupDravelin();
  strip.supporter.Setup(*best, true);
  strip.supporter.SetBackground(false, true);
}
