#pragma once

#include "model/CurrencyType.h"

// Where coins and gems are to be had. Home takes the place of whatever panel is on top.
void OpenShopTab();
void OpenShopFor(CurrencyType missing);  // and says why
