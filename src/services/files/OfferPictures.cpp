#include "services/files/OfferPictures.h"

#include "model/GameConfigurationManager.h"

namespace OfferPictures {

QUrl RollingOfferBanner(QObject* owner, MediaCache::Receiver onComplete) {
  const auto& offer = Configuration()->RollingOfferData;
  if (!offer) return {};
  return MediaCache::GetSpriteFromData("RollingOfferBanner", offer->bannerUrl, owner, std::move(onComplete));
}

QUrl RollingOfferPacksBackground(QObject* owner, MediaCache::Receiver onComplete) {
  const auto& offer = Configuration()->RollingOfferData;
  if (!offer) return {};
  return MediaCache::GetSpriteFromData("RollingOfferPacksBG", offer->packsBackgroundUrl, owner,
                                       std::move(onComplete));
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
