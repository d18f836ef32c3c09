#pragma once

#include <QObject>
#include <QUrl>

#include "platform/Json.h"

// A sponsor's campaign, which the operators switch on remotely. Its media are fetched as soon as it is known;
// a picture that hasn't arrived yet is none, and the screens show their own.
class ProductPlacement : public QObject {
 public:
  explicit ProductPlacement(const JsonNode& config);

  const QString splashScreenImageUrl, popupPoorPeopleBannerUrl, buttonProductPlacementIconUrl,
      popupProductPlacementBannerUrl, matchMakingBannerUrl, matchmakingAudioAnnouncementUrl,
      cashRewardBannerUrl;
  const QString link, popupTitle, popupDescription, popupButtonLabel, menuButtonLabel;
  const bool isActive;

  QUrl bannerProductPlacement() const;
  QUrl bannerPoorPeopleAd() const;
  QUrl matchMakingAd() const;
  QUrl buttonProductPlacement() const;
  QUrl CashRewardAdBanner() const;
  QUrl matchmakingAnnouncementAudio;

  // The picture of the loading screen, which an earlier run has kept; none when its campaign is over.
  static QUrl CachedSplash();

 private:
  void Load();
};
