#pragma once

#include <QCoro/QCoroTask>

#include "frame/look/CosmeticKinds.h"

// The first banner and the first frame are everybody's. Gets one for a player who doesn't have it yet, and
// puts it on unless he wears one of his own.
QCoro::Task<> PurchaseAndSelectDefaultProfileCosmetic(const CosmeticKindOf& kind, PackageData package);
