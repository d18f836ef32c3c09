#pragma once

#include <QCoro/QCoroTask>

#include "model/Rewards.h"

// Fetches what the server offers and puts it where every screen reads it. A failed fetch leaves what is
// stored, and so does an empty catalogue. Each call sends one request; the last answer to come decides.
namespace DependencyHandler {

using Fetched = QCoro::Task<bool>;  // whether the answer came

void FetchAfterSignIn();  // all that the home screen and its popups need

Fetched GetLiveReactions();
Fetched GetPeriodicRewards();  // and then the records
Fetched GetPeriodicRewardsRecord();
Fetched GetShopPackages();
Fetched GetPackages(PackageType type);  // a catalogue of cosmetics
Fetched GetSpecialOfferPackages();
Fetched GetlevelList();
Fetched GetEmailSyncReward();
Fetched GetCustomRewards();
Fetched GetProgressionRewards();
Fetched GetAllLuckyWheels();
Fetched GetLuckyWheelState();
Fetched GetSocialConfigurations();
Fetched GetPurchasableBooster();
Fetched GetActiveBooster();
Fetched GetListSupportPackages();
Fetched GetListTopSupporters();
Fetched GetLeaderboards(bool anew = false);
Fetched GetCashRewardData();  // whether the event is enabled; a failure leaves none

// To be called when a booster was won or bought: fetches the active ones, and tells of the bought one.
QCoro::Task<> NotifyBoosterClaimed(bool alsoWhenRefreshFails = true);
// The same, if there is any among these.
QCoro::Task<> NotifyBoosterClaimed(QList<BasicReward> rewards, bool alsoWhenRefreshFails = true);

}  // namespace DependencyHandler
