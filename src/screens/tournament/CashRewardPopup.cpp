/*
 * Gives the tournament's popups their banner and the button to their tutorial. The constructor
 * sets a picture from the resources, and Open puts the active sponsor's banner there, or else the
 * operators' one.
 */
#include "screens/tournament/CashRewardPopup.h"

#include "frame/ClientCoordinator.h"
#include "frame/popups/Popup_Tutorial.h"
#include "model/GameConfigurationManager.h"
#include "services/analytics/BIManager.h"
#include "services/audio/AudioManager.h"
#include "services/files/OfferPictures.h"
#include "services/files/ProductPlacement.h"

CashRewardPopup::CashRewardPopup(const char* picture, CascadeTutorial tutorial) : tutorial(tutorial) {
  bannerImage = QUrl(QStringLiteral("qrc:/assets/pictures/look/%1.svg").arg(picture));
}

void CashRewardPopup::Open() {
  Appear();
  const auto sponsor = Configuration()->ProductPlacement;
  const bool isSponsored = sponsor && sponsor->isActive && !sponsor->cashRewardBannerUrl.isEmpty();
  if (isSponsored) Analytics()->GameAnalyticsDesign("ProductPlacement", "Popup_Cashreward", "Show");
  const QUrl banner = isSponsored ? sponsor->CashRewardAdBanner() : OfferPictures::CashRewardBanner();
  // An empty address leaves the constructor's picture in place, even when a sponsor was chosen.
  if (!banner.isEmpty()) bannerImage = banner;
}

void CashRewardPopup::OpenTutorial() {
  AudioManager::Instance().Play("BUTTON");
  Coordinator().OpenPopup<Popup_Tutorial>(true)->Setup(tutorial);
}
