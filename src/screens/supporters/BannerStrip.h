#pragma once

#include "screens/supporters/ZedeItemPresenter.h"

// The pages at the head of the free rewards: a sponsor's banner while there is one, then a supporter's card.
class BannerStrip : public QObject {
  Q_OBJECT
  QML_ELEMENT
  QML_UNCREATABLE("part of a screen")

 public:
  VIEW(bool, scrolls){false};  // there are both
  VIEW(QUrl, sponsorBanner);   // empty until its picture has come
  VIEW_OBJECT(ZedeItemPresenter, supporter);
};
