#pragma once

#include <QCoro/QCoroTask>

#include "frame/Load.h"
#include "frame/Page.h"
#include "platform/Rows.h"
#include "screens/shop/ShopUiItem.h"

// The shop page of the home screen: sells bundles of coins and of gems.
class ShopPage : public Page {
  Q_OBJECT
  QML_ELEMENT
  QML_UNCREATABLE("part of the home screen")

 public:
  VIEW(bool, offered){false};  // else the shutters are down
  VIEW(bool, loading){false};  // while a purchase is on its way
  VIEW_ROWS(ShopUiItem, coinsContent);
  VIEW_ROWS(ShopUiItem, gemsContent);

  void OnShown() override { Setup(); }
  void Setup();
  Q_INVOKABLE void PurchaseButton(ShopUiItem* tile);

 private:
  void ClearShop();
  void InitializeShop(const QList<BundleData>& bundles);
  QCoro::Task<> Buy(BundleData bundle);

  Loads purchase{loading};
};
