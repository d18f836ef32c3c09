#pragma once

#include <QUrl>

#include "model/RealtimeGiftType.h"
#include "platform/Rows.h"
#include "platform/ViewValue.h"

class Wallet;

// The button of one gift: its price in coins or gems, or how many tokens for it the player has.
class Gift : public QObject {
  Q_OBJECT
  QML_ELEMENT
  QML_UNCREATABLE("made by the chooser")

 public:
  explicit Gift(RealtimeGiftType type);

  VIEW(int, type);
  VIEW(QUrl, icon);
  VIEW(bool, priceObject){false};
  VIEW(QString, priceText);
  VIEW(QUrl, coinOrGemImage);
  VIEW(bool, tokenObject){false};
  VIEW(QString, tokenAmount);
  VIEW(QUrl, tokenImage);

  void Setup();
  void CheckOnWalletUpdate(const Wallet& wallet);
};
