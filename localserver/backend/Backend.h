/*
 * Puts the backend together as one object, in which each subject registers its routes while it is
 * constructed. Accounts and routes are shared by reference, so they must outlive the classes built
 * on them; being declared first, they are destroyed last.
 */
#pragma once

#include "localserver/backend/Arenas.h"
#include "localserver/backend/Boosters.h"
#include "localserver/backend/Bundles.h"
#include "localserver/backend/ClanCosts.h"
#include "localserver/backend/Codes.h"
#include "localserver/backend/Cosmetics.h"
#include "localserver/backend/Events.h"
#include "localserver/backend/LuckyWheels.h"
#include "localserver/backend/Offers.h"
#include "localserver/backend/PeriodicRewards.h"
#include "localserver/backend/Profiles.h"
#include "localserver/backend/Purchases.h"
#include "localserver/backend/RemoteConfiguration.h"
#include "localserver/backend/RewardLists.h"
#include "localserver/backend/Scoreboards.h"
#include "localserver/backend/SignIn.h"
#include "localserver/backend/Supporters.h"

namespace server {

// The backend half of the local server: one class a subject, over the routes that all of them answer on.
struct Backend {
  // Members are built in the order of their declaration, so none may move above another that its
  // initializer names.
  Accounts accounts;
  Routes routes{accounts};
  RemoteConfiguration configuration{routes};
  SignIn signIn{routes, accounts};
  Profiles profiles{routes, accounts};
  Cosmetics cosmetics{routes};
  Bundles bundles{routes};
  // Needs the configuration's address, as the events do, and has to be there itself before
  // purchases.
  Offers offers{routes, configuration.address};
  Purchases purchases{routes, offers};
  Boosters boosters{routes};
  Arenas arenas{routes};
  ClanCosts clanCosts{routes};
  RewardLists rewardLists{routes};
  PeriodicRewards periodicRewards{routes};
  Codes codes{routes, accounts};
  LuckyWheels luckyWheels{routes};
  Scoreboards scoreboards{routes, accounts};
  Events events{routes, accounts, configuration.address};
  Supporters supporters{routes, accounts};
};

}  // namespace server
