#pragma once

#include <QCoro/QCoroTask>

#include "frame/AloudPopup.h"
#include "frame/Countdown.h"
#include "frame/Load.h"
#include "platform/Rows.h"
#include "screens/offers/SpecialOfferItemPresenter.h"

class SpecialOfferButton;

// The special offer: all that it holds, and one button that buys it.
class Popup_SpecialOffer : public AloudPopup {
  Q_OBJECT
  QML_ELEMENT
  QML_UNCREATABLE("opened by the coordinator")

 public:
  VIEW(bool, loading){false};
  VIEW(QString, titleText);
  VIEW(QString, descriptionText);
  VIEW(QString, timerText);
  VIEW(QUrl, backgroundImage);
  VIEW(QUrl, badgeImage);  // none: no discount to tell of
  VIEW(QString, discountText);
  VIEW(QString, buyPriceText);
  VIEW(QString, crcAmountText);  // points of the tournament; empty: none come with it
  VIEW_ROWS(SpecialOfferItemPresenter, items);
  VIEW(int, columns){1};
  VIEW(double, itemScale){1};

  Popup_SpecialOffer() { IsEscapeButtonEnabled = false; }

  void Setup(SpecialOfferButton* specialOfferButton);
  Q_INVOKABLE void BuyButton();

 private:
  void InitPopupUI();
  QCoro::Task<> CountDown();
  void InitOfferContent();
  void SetGridLayoutGroupProperties(int itemCount);
  QCoro::Task<> Buy();

  SpecialOfferData mSpecialOfferData;
  QPointer<SpecialOfferButton> button;
  Countdown countdown{timerText};
  Loads purchase{loading};
};
