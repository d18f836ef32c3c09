#pragma once

#include <QtQml/qqmlregistration.h>

#include <QUrl>
#include <functional>

#include "model/Boosters.h"
#include "platform/Rows.h"
#include "platform/ViewValue.h"

// What a booster does to one currency.
class BoostedCurrencyItemPresenter : public QObject {
  Q_OBJECT
  QML_ELEMENT
  QML_UNCREATABLE("part of a booster's card")

 public:
  VIEW(QUrl, iconItemImage);
  VIEW(QString, coefficientText);

  void Setup(const BoostedCurrency& boostedCurrency, BoosterType boosterType);
};

// A booster's card: on offer it has a price, running it says where it comes from.
class BoostersItemPresenter : public QObject {
  Q_OBJECT
  QML_ELEMENT
  QML_UNCREATABLE("part of a popup")

 public:
  VIEW(QString, type){"Purchasable"};
  VIEW(QUrl, iconBooster);
  VIEW(QUrl, iconBoosterBackground);
  VIEW(QString, durationText);
  VIEW(QString, infoText);
  VIEW(bool, purchaseButton){false};
  VIEW(QString, price);
  VIEW(int, spacing){8};
  VIEW_ROWS(BoostedCurrencyItemPresenter, boosts);

  using PurchaseAction = std::function<void(const Booster&)>;

  Booster data;

  void Setup(const Booster& booster, PurchaseAction newPurchaseAction = {});
  Q_INVOKABLE void OnPurchaseButton();
  Q_INVOKABLE void OnInfoButton();

 private:
  void ShowBoosts();
  void FixedCards(int itemCount);

  PurchaseAction purchaseAction;
};
