#include "frame/adverts/AdvertScreen.h"

#include "frame/ClientCoordinator.h"
#include "frame/adverts/Popup_Advert.h"

void AdvertScreen::Show(const QString&, Reactions reactions) {
  Coordinator().OpenPopup<Popup_Advert>(true)->Setup(reactions.closed);
  reactions.shown();
}
