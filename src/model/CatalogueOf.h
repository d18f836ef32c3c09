#pragma once

#include "model/GameConfigurationManager.h"

// What there is of a kind of cosmetics.
CosmeticCatalogues::Packages& CatalogueOf(PackageType type);
