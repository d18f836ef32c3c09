#include "services/files/OfferPictures.h"

#include "model/GameConfigurationManager.h"
#include "services/files/MediaCache.h"

namespace OfferPictures {

QUrl RollingOfferBanner() {
  const auto& offer = Configuration()->RollingOfferData;
  return offer ? MediaCache::GetSpriteFromData("RollingOfferBanner", offer->bannerUrl) : QUrl();
}

QUrl RollingOfferPacksBackground() {
  const auto& offer = Configuration()->RollingOfferData;
  return offer ? MediaCache::GetSpriteFromData("RollingOfferPacksBG", offer->packsBackgroundUrl) : QUrl();
}

QUrl CashRewardBanner() {
  const auto& event = Configuration()->CashRewardData;
  return event ? MediaCache::GetSpriteFromData("CashRewardBanner", event->BannerURL) : QUrl();
}

QUrl CashRewardSecondaryBanner() {
  const auto& event = Configuration()->CashRewardData;
  return event ? MediaCache::GetSpriteFromData("CashRewardSecondaryBanner", event->SecondaryBannerURL)
               : QUrl();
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
