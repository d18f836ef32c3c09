#pragma once

#include <functional>

#include "frame/AloudPopup.h"

struct PackageData;

// A face to wear.
class Popup_ShopAvatarItem : public AloudPopup {
  Q_OBJECT
  QML_ELEMENT
  QML_UNCREATABLE("opened by the coordinator")

 public:
  using Action = std::function<void()>;

  void Setup(const PackageData& /*item*/, Action /*succeeded*/, Action /*failed*/, Action /*refresh*/) {
    Appear();
  }
};
