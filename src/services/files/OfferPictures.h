#pragma once

#include <QUrl>

// The pictures of the offers and of the cash event that run now. Each is none until it has arrived: whoever
// shows it has a picture of its own till then, and asks again.
namespace OfferPictures {

QUrl RollingOfferBanner();
QUrl RollingOfferPacksBackground();
QUrl CashRewardBanner();
QUrl CashRewardSecondaryBanner();

void Preload();  // the rolling offer's
void LoadCashRewardBanners();

}  // namespace OfferPictures
