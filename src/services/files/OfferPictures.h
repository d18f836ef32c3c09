#pragma once

#include "services/files/MediaCache.h"

// The pictures of the offers and of the cash event that run now. Each is none until it has arrived: whoever
// shows it has a picture of its own till then, and asks again or gives a receiver.
namespace OfferPictures {

QUrl RollingOfferBanner(QObject* owner = nullptr, MediaCache::Receiver onComplete = {});
QUrl RollingOfferPacksBackground(QObject* owner = nullptr, MediaCache::Receiver onComplete = {});
QUrl CashRewardBanner();
QUrl CashRewardSecondaryBanner();

void Preload();  // the rolling offer's
void LoadCashRewardBanners();

}  // namespace OfferPictures
