#pragma once

#include <QCoro/QCoroTask>
#include <functional>

#include "frame/AloudPopup.h"
#include "frame/Load.h"
#include "frame/look/CosmeticKinds.h"

struct BaseCosmeticAsset;
struct Settled;

// What the popups of all cosmetics share: the title, the price, and the one thing that can be done: buy the
// item, use it, or go where it is earned. How it looks is each popup's own.
class BasePopupShopCosmeticItem : public AloudPopup {
  Q_OBJECT
  QML_ELEMENT
  QML_UNCREATABLE("opened by the coordinator")

 public:
  using Action = std::function<void()>;
  using Refresh = std::function<void(PackageType)>;

  VIEW(QString, titleText);
  VIEW(int, rarity){0};
  VIEW(bool, isBusy){false};     // a purchase or a change is on its way: another tap does nothing
  VIEW(bool, loadingGO){false};  // and is seen to be
  VIEW(bool, buyButton){false};
  VIEW(QString, priceText);
  VIEW(bool, coinIcon){false};  // beside the price; else a gem
  VIEW(bool, selectButton){false};
  VIEW(bool, selectable){false};  // the button uses the item; else it leads to where that is earned

  Q_INVOKABLE void BuyAction();
  Q_INVOKABLE void SelectAction();

 protected:
  explicit BasePopupShopCosmeticItem(PackageType type) : kind(*KindOf(type)) {}

  // `succeeded` is called when the item is the player's, `failed` when the server refused it, and `refresh`
  // when the item is in use.
  void Open(const PackageData& item, Action succeeded, Action failed, Refresh refresh = {});
  static Refresh WhateverKind(Action refresh);

  virtual void LoadItem() = 0;
  bool ShowItem(const BaseCosmeticAsset& asset);  // whether there is anything to preview
  // What the loader calls back, at once or later.
  template <class Preview>
  auto WhenLoaded(Preview preview) {
    return [self = QPointer(this), preview](const auto& asset) {
      if (self && self->ShowItem(asset)) preview(asset);
    };
  }

  PackageData packageData;

 private:
  void ShowState();
  void NotPurchasableAction();
  QCoro::Task<> Buy();
  void NotBought(const Settled& end);
  QCoro::Task<> Equip();

  const CosmeticKindOf& kind;
  QString nameEn;  // for analytics
  Action succeededAction, failureAction;
  Refresh refreshInventoryAction;
  Loads requests{isBusy}, waits{loadingGO};
};
