#pragma once

#include <QtQml/qqmlregistration.h>

#include "platform/ViewValue.h"

// Which of two banners is seen. They turn by themselves; whoever turns them himself has time to look.
class BannerScroll : public QObject {
  Q_OBJECT
  QML_ELEMENT
  QML_UNCREATABLE("part of a screen")

 public:
  VIEW(int, page){0};

  void Start();
  Q_INVOKABLE void OnPageChange(int newPage);  // by the player or by itself

 private:
  void ScrollBanners();

  double lastBannerScroll = 0;
};
