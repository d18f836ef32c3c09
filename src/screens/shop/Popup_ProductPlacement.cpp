#include "screens/shop/Popup_ProductPlacement.h"

#include "model/GameConfigurationManager.h"
#include "platform/Links.h"
#include "services/analytics/BIManager.h"
#include "services/audio/AudioManager.h"
#include "services/files/MediaCache.h"
#include "services/files/ProductPlacement.h"
#include "services/texts/LudoExtension.h"

void Popup_ProductPlacement::Setup() {
  Appear();
  Analytics()->GameAnalyticsDesign("ProductPlacement", "Popup_Productplacement", "Show");
  const auto placement = Configuration()->ProductPlacement;
  if (!placement) return;
  title = LudoExtension::ToFixFarsi(placement->popupTitle);
  description = placement->popupDescription;
  buttonLabel = LudoExtension::ToFixFarsi(placement->popupButtonLabel);
  link = placement->link;
  MediaCache::GetSpriteFromData("bannerProductPlacementURL", placement->popupProductPlacementBannerUrl, this,
                                [this](const QUrl& banner) { mainBanner = banner; });
}

void Popup_ProductPlacement::OpenLink() {
  AudioManager::Instance().Play("BUTTON");
  Analytics()->GameAnalyticsDesign("ProductPlacement", "OpenURL", "Show");
  if (!link.isEmpty()) Links::Open(link);
}
