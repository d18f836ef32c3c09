#pragma once

#include <QCoro/QCoroTask>
#include <functional>

#include "model/Rewards.h"

// Fetches what the server offers and puts it where every screen reads it. A failed fetch leaves what is
// stored, and so does an empty catalogue. Each call sends one request; the last answer to come decides.
namespace DependencyHandler {

using Done = std::function<void()>;
using Completion = std::function<void(bool success)>;

void FetchAfterSignIn();  // all that the home screen and its popups need

void GetLiveReactions();
void GetPeriodicRewards(Done callAfter);
void GetPeriodicRewardsRecord();
void GetShopPackages();
void GetPackages(PackageType type, Completion onComplete = {});  // a catalogue of cosmetics
void GetSpecialOfferPackages(Completion onComplete = {});
void GetlevelList();
void GetEmailSyncReward();
void GetCustomRewards();
void GetProgressionRewards();
void GetAllLuckyWheels();
void GetLuckyWheelState();
void GetSocialConfigurations();
void GetPurchasableBooster();
QCoro::Task<bool> GetActiveBooster();  // whether they came
void GetListSupportPackages();
void GetListTopSupporters();
void GetLeaderboards(Completion onComplete = {});
void GetCashRewardData(Completion onComplete = {});  // tells whether the event is enabled
QCoro::Task<bool> GetPlayerProfile();                // and the wallet, of which it tells

// To be called when a booster was won or bought: fetches the active ones, and tells of the bought one.
QCoro::Task<> NotifyBoosterClaimed(bool alsoWhenRefreshFails = true);

}  // namespace DependencyHandler
