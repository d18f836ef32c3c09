#pragma once

#include <QCoro/QCoroTask>
#include <QUrl>
#include <functional>
#include <optional>

#include "frame/AloudPopup.h"
#include "frame/Load.h"
#include "model/Rewards.h"

// Just enough coins or gems for what was wanted. Of the caller's actions one runs for each purchase that has
// ended, and none for whoever doesn't buy.
class Popup_DynamicShopOffer : public AloudPopup {
  Q_OBJECT
  QML_ELEMENT
  QML_UNCREATABLE("opened by the coordinator")

 public:
  using Action = std::function<void()>;

  VIEW(QString, bundleNameText);
  VIEW(QUrl, bundleImage);
  VIEW(QString, amountText);
  VIEW(QString, buyPriceText);
  VIEW(bool, loading){false};

  // Without a bundle that is large enough there is nothing to offer, and it closes again.
  void Setup(ShopItemType type, const std::optional<BundleData>& bundle, Action succeeded, Action failed);
  Q_INVOKABLE void BuyButton();
  void OnEscapeButton() override {}

 private:
  QCoro::Task<> Buy();

  BundleData data;
  Action succeededAction, failureAction;
  Loads purchase{loading};
};
