#pragma once

#include <functional>

#include "frame/look/ItemLook.h"

// One cosmetic of a catalogue: what it is, and whether it can be had, is owned or is in use. A touch opens
// it.
class CosmeticItem : public ItemLook {
  Q_OBJECT
  QML_ELEMENT
  QML_UNCREATABLE("part of a page")

 public:
  enum CosmeticAssetState { Locked = 0, UnLocked = 1, Selected = 2 };
  Q_ENUM(CosmeticAssetState)
  using Action = std::function<void()>;

  VIEW(bool, ready){false};  // what can't be sold isn't shown
  VIEW(int, cosmeticState){Locked};
  VIEW(int, rarity){0};
  VIEW(QString, rarityName);
  VIEW(bool, isPurchasable){false};
  VIEW(bool, coinIcon){false};  // beside the price; else a gem
  VIEW(QString, priceText);

  // The page is told when something was bought or put on.
  CosmeticItem(PackageType type, Action refresh) : type(type), refresh(std::move(refresh)) {}

  void Setup(const PackageData& package, CosmeticAssetState state);
  Q_INVOKABLE void OpenShopItem();
  void ProccessFail();  // what follows a refused purchase

 private:
  template <class T>
  void Open(auto... refreshes);

  const PackageType type;
  const Action refresh;
  PackageData packageData;
};
