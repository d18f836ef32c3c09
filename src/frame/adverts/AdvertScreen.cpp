#include "frame/adverts/AdvertScreen.h"

#include "frame/ClientCoordinator.h"
#include "frame/adverts/Popup_Advert.h"

void AdvertScreen::Prepare(const QString& place, std::function<void(bool ready)> done) {
  ready.insert(place);
  done(true);
}

void AdvertScreen::Show(const QString& place, Reactions reactions) {
  ready.remove(place);
  ClientCoordinator::Instance().OpenPopup<Popup_Advert>(true)->Setup(reactions.closed);
  reactions.shown();
}
