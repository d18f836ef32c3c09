#pragma once

#include <functional>

#include "frame/AloudPopup.h"

struct PackageData;

// A frame, tried on round the player's own face.
class Popup_ShopFrameItem : public AloudPopup {
  Q_OBJECT
  QML_ELEMENT
  QML_UNCREATABLE("opened by the coordinator")

 public:
  using Action = std::function<void()>;

  void Setup(const PackageData& /*item*/, Action /*succeeded*/, Action /*failed*/, Action /*refresh*/) {
    Appear();
  }
};
