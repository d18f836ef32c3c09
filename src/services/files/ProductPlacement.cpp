#include "services/files/ProductPlacement.h"

#include "platform/Settings.h"
#include "services/files/MediaCache.h"

static const QString splashName = QStringLiteral("loadingSplashAdURL");

ProductPlacement::ProductPlacement(const JsonNode& config)
    : splashScreenImageUrl(config["splash_screen_image_url"].ToText()),
      popupPoorPeopleBannerUrl(config["popup_poor_people_banner_url"].ToText()),
      buttonProductPlacementIconUrl(config["button_product_placement_icon_url"].ToText()),
      popupProductPlacementBannerUrl(config["popup_product_placement_banner_url"].ToText()),
      matchMakingBannerUrl(config["match_making_banner_url"].ToText()),
      matchmakingAudioAnnouncementUrl(config["match_making_audio_announcement_url"].ToText()),
      cashRewardBannerUrl(config["cash_reward_banner_url"].ToText()),
      link(config["redirection_target"].ToText()),
      popupTitle(config["popup_title"].ToText()),
      popupDescription(config["popup_message"].ToText()),
      popupButtonLabel(config["popup_button_label"].ToText()),
      menuButtonLabel(config["menu_button_label"].ToText()),
      isActive(config["isActive"].ToBool()) {
  if (isActive) Load();
  KeyValueStore::Instance().Set(Settings::ProductPlacement, isActive ? "True" : "");
  KeyValueStore::Instance().Save();
}

void ProductPlacement::Load() {
  // The next start shows what is kept now.
  KeyValueStore& stored = KeyValueStore::Instance();
  const auto splashAddress = Settings::PictureAddress(splashName);
  if (splashScreenImageUrl.isEmpty())
    stored.Set(splashAddress, "");
  else if (stored.Get(splashAddress) != splashScreenImageUrl)
    MediaCache::GetSpriteFromData(splashName, splashScreenImageUrl);
  bannerProductPlacement();
  bannerPoorPeopleAd();
  matchMakingAd();
  buttonProductPlacement();
  CashRewardAdBanner();
  MediaCache::GetAudioFromData("matchmakingAudioAnnouncementUrl", matchmakingAudioAnnouncementUrl, this,
                               [this](const QUrl& file) { matchmakingAnnouncementAudio = file; });
}

QUrl ProductPlacement::bannerProductPlacement() const {
  return MediaCache::GetSpriteFromData("bannerProductPlacementURL", popupProductPlacementBannerUrl);
}

QUrl ProductPlacement::bannerPoorPeopleAd() const {
  return MediaCache::GetSpriteFromData("bannerPoorPeapleAdURL", popupPoorPeopleBannerUrl);
}

QUrl ProductPlacement::matchMakingAd() const {
  return MediaCache::GetSpriteFromData("matchMakingAdURL", matchMakingBannerUrl);
}

QUrl ProductPlacement::buttonProductPlacement() const {
  return MediaCache::GetSpriteFromData("buttonProductPlacementURL", buttonProductPlacementIconUrl);
}

QUrl ProductPlacement::CashRewardAdBanner() const {
  return MediaCache::GetSpriteFromData("cash_reward_ad_banner", cashRewardBannerUrl);
}

QUrl ProductPlacement::CachedSplash() {
  const KeyValueStore& stored = KeyValueStore::Instance();
  const bool isWanted = !stored.Get(Settings::ProductPlacement).isEmpty() &&
                        !stored.Get(Settings::PictureAddress(splashName)).isEmpty();
  return isWanted ? MediaCache::GetSpriteFromData(splashName) : QUrl();
}
