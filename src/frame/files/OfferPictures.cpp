/*
 * Turns the picture addresses of the rolling offer and the cash reward event into URLs from the
 * media cache, each under a fixed name. Without an offer, an event or an address the result is an
 * empty QUrl. The two loading functions make the same calls ahead of time and drop the URLs.
 */
#include "frame/files/OfferPictures.h"

#include "frame/files/MediaCache.h"
#include "model/GameConfigurationManager.h"

namespace OfferPictures {

static std::shared_ptr<GameConfigurationManager> Configuration() {
  return ServiceLocator::Find<GameConfigurationManager>();
}

// The cache is asked only when there is an address.
static QUrl Kept(const char* name, const QString& address) {
  return address.isEmpty() ? QUrl() : MediaCache::GetSpriteFromData(name, address);
}

QUrl RollingOfferBanner() {
  const auto& offer = Configuration()->RollingOfferData;
  return offer ? Kept("RollingOfferBanner", offer->bannerUrl) : QUrl();
}

QUrl RollingOfferPacksBackground() {
  const auto& offer = Configuration()->RollingOfferData;
  return offer ? Kept("RollingOfferPacksBG", offer->packsBackgroundUrl) : QUrl();
}

QUrl CashRewardBanner() {
  const auto& event = Configuration()->CashRewardData;
  return event ? Kept("CashRewardBanner", event->BannerURL) : QUrl();
}

QUrl CashRewardSecondaryBanner() {
  const auto& event = Configuration()->CashRewardData;
  return event ? Kept("CashRewardSecondaryBanner", event->SecondaryBannerURL) : QUrl();
}

void Preload() {
  RollingOfferBanner();
  RollingOfferPacksBackground();
}

void LoadCashRewardBanners() {
  CashRewardBanner();
  CashRewardSecondaryBanner();
}

}  // namespace OfferPictures
