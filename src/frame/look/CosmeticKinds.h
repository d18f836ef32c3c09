#pragma once

#include "model/AccountManager.h"
#include "model/CatalogueOf.h"
#include "model/GameConfigurationManager.h"

// What the eight kinds of cosmetics differ in: with it their cards, pages and popups are one class each.
struct CosmeticKindOf {
  using Indexes = QList<int>;

  PackageType type;
  CurrencyType reward;  // how rewards name it; None: it is never one
  const char* table;    // of its texts
  const char* word;     // "dice", in that table
  const char* report;   // "Dice", in what analytics are told
  Indexes User::*owned;
  int UserSmallData::*equipped;          // none: a pack is simply there
  Indexes CosmeticDataAsset::*withheld;  // outside the home region; none: all are shown

  const CosmeticCatalogues::Packages& Catalogue() const { return CatalogueOf(type); }
  bool IsOwned(int index) const { return ((*Account()->userModel).*owned).contains(index); }
  bool IsEquipped(int index) const { return equipped && (*Account()->userModel).*equipped == index; }
  bool IsShown(int index) const;
  QString Word() const;                          // what the kind is called
  QString NameOf(const QString& nameKey) const;  // of one of its items
};

// The kind of a catalogue or of a reward; none for what is no cosmetic.
const CosmeticKindOf* KindOf(PackageType type);
const CosmeticKindOf* KindOf(CurrencyType reward);
