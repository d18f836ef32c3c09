#pragma once

#include <QCoro/QCoroTask>
#include <QUrl>

#include "model/Rewards.h"
#include "platform/Rows.h"
#include "platform/ViewValue.h"

// One pack of stickers or phrases in a picker. Until the player owns it, it is locked and offered for its
// price.
class PackPage : public QObject {
  Q_OBJECT
  QML_ELEMENT
  QML_UNCREATABLE("made by the picker")
  Q_PROPERTY(RowsModel* items READ Items CONSTANT)

 public:
  VIEW(QString, tabText);
  VIEW(QUrl, tabIcon);
  VIEW(bool, lockGo){false};
  VIEW(QString, priceText);  // empty: it can't be bought here
  VIEW(QString, priceIcon);

  const PackageData& Package() const { return packageData; }
  void RefreshLock() { lockGo = !OwnedPacks().contains(packageData.index); }
  Q_INVOKABLE void PriceButton();
  void ProcessFailPurchase();
  void BuyButton();

 protected:
  using Action = std::function<void()>;

  // A button for each item, then the lock and the price.
  template <class Button, class Item>
  void Fill(Rows<Button>& buttons, const QList<Item>& packItems, const typename Button::Action& clickAction) {
    for (const Item& item : packItems) {
      auto* button = new Button;
      button->SetupBtn(packageData.index, item, clickAction);
      buttons.Append(button);
    }
    ShowPrice();
  }
  virtual RowsModel* Items() = 0;
  virtual const QList<int>& OwnedPacks() const = 0;
  virtual void OpenShop(Action succeeded, Action failed) = 0;
  virtual void ReportPurchase(const QString& packName) const = 0;

  PackageData packageData;

 private:
  void ShowPrice();
  QCoro::Task<> Buy();
};
