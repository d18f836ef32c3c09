#pragma once

#include "backend/session/Spending.h"
#include "frame/look/CosmeticKinds.h"

// Cosmetics are bought for coins or gems. Whoever owns one by now has bought it, whatever was answered.
QCoro::Task<Settled> BuyCosmetic(const CosmeticKindOf& kind, PackageData item);

// What a player reads who could pay, and got nothing for it.
QString WhyNotBought(const Settled& end);
