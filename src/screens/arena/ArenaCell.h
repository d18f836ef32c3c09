#pragma once

#include <QtQml/qqmlregistration.h>

#include <QUrl>

#include "model/ArenaItemData.h"
#include "platform/ViewValue.h"

// One arena's card.
class ArenaCell : public QObject {
  Q_OBJECT
  QML_ELEMENT
  QML_UNCREATABLE("part of the arena picker")

 public:
  VIEW(QUrl, icon);
  VIEW(QString, title);
  VIEW(QString, prizeText);
  VIEW(bool, isGemPrize){false};
  VIEW(QString, entryFeeText);
  VIEW(QUrl, crcIcon);
  VIEW(QString, crcAmountText);  // empty: no badge
  VIEW(bool, isGrey){false};
  VIEW(QString, lockText);  // empty: no lock

  explicit ArenaCell(const ArenaItemData& arena);

 private:
  void ShowLock(int arenaIndex);
};
