#pragma once

#include "model/CurrencyType.h"

enum class PackageType;

// The ways from any screen to home's tabs and arenas. Home takes the place of whatever panel is on top.
void OpenShopTab();                      // where the shop is closed, the player stays where he is
void OpenShopFor(CurrencyType missing);  // and says what is short
void OpenFriendsTab();
void OpenArenas(int players);
void OpenShelf(PackageType kind);  // of the player's things

void RebuildHome();  // in another language, with the news in it

bool IsAtHome();  // home is the top panel

// The clan's tab as the clan is by now, where home is the top panel. Once nobody waits for it any more, a
// player who has gone to another tab meanwhile stays there.
void ShowClanTab(bool isAwaited = true);
bool IsClanTabUp();
void UnmarkClanTab();  // all that the clan has said is read
