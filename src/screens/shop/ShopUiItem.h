#pragma once

#include <QtQml/qqmlregistration.h>

#include <QUrl>

#include "model/Rewards.h"
#include "platform/ViewValue.h"

// One bundle on its shelf: what it holds, how much of it, and its price.
class ShopUiItem : public QObject {
  Q_OBJECT
  QML_ELEMENT
  QML_UNCREATABLE("part of the shop")

 public:
  VIEW(bool, coins){false};  // else gems
  VIEW(QUrl, bundleImage);
  VIEW(QString, normalAmountText);
  VIEW(QString, titleText);
  VIEW(QString, crcAmountText);  // points of the tournament, while it runs
  VIEW(QString, buyPriceText);
  VIEW(bool, isSupporter){false};

  void Setup(const BundleData& bundle);

  BundleData data;

 private:
  void ShowReward(const BundleReward& reward);
};
