#include "screens/home/buttons/ProductPlacementButton.h"

#include "frame/ClientCoordinator.h"
#include "model/GameConfigurationManager.h"
#include "screens/shop/Popup_ProductPlacement.h"
#include "services/analytics/BIManager.h"
#include "services/audio/AudioManager.h"
#include "services/files/MediaCache.h"
#include "services/files/ProductPlacement.h"
#include "services/texts/LudoExtension.h"

void ProductPlacementButton::Setup() {
  const auto placement = Configuration()->ProductPlacement;
  shown = placement && placement->isActive && !placement->buttonProductPlacementIconUrl.isEmpty();
  if (!shown) return;
  Analytics()->GameAnalyticsDesign("ProductPlacement", "MenuButton", "Show", "", "");
  productPlacementLabel = LudoExtension::ToFixFarsi(placement->menuButtonLabel);
  MediaCache::GetSpriteFromData("buttonProductPlacementURL", placement->buttonProductPlacementIconUrl, this,
                                [this](const QUrl& icon) { productPlacementIcon = icon; });
}

void ProductPlacementButton::Click() {
  AudioManager::Instance().Play("BUTTON");
  Coordinator().OpenPopup<Popup_ProductPlacement>(true)->Setup();
}
