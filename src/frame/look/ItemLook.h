#pragma once

#include <QtQml/qqmlregistration.h>

#include <QUrl>

#include "model/Rewards.h"
#include "platform/ViewValue.h"

// What ItemPicture shows of anything that can be had, and its name. Cards and cells derive from it; only what
// the thing is made of is set.
class ItemLook : public QObject {
  Q_OBJECT
  QML_ELEMENT
  QML_UNCREATABLE("part of a screen")

 public:
  VIEW(QUrl, picture);
  VIEW(QUrl, avatar);
  VIEW(QUrl, frame);
  VIEW(QUrl, ground);
  VIEW(QUrl, banner);
  VIEW(QList<QUrl>, pieces);
  VIEW(QString, words);
  VIEW(QString, itemName);

  QString nameEn;  // for analytics; empty until the item has come

  void ShowCosmetic(PackageType type, int index, int sticker = 0);
  void ShowReward(const BasicReward& reward);  // with the kind before the name: "Die Pearl"

 private:
  void Clear();
  void ShowCosmetic(PackageType type, int index, int sticker, bool withKind);
  void ShowValue(const BasicReward& reward);

  int shown = 0;  // grows with each item: what comes late isn't the next one's
};
