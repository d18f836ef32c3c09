#pragma once

#include <functional>

#include "frame/AloudPopup.h"
#include "model/AccountManager.h"

struct PackageData;

// A die to look at from all sides.
class Popup_ShopDiceItem : public AloudPopup {
  Q_OBJECT
  QML_ELEMENT
  QML_UNCREATABLE("opened by the coordinator")

 public:
  using Action = std::function<void()>;
  using Refresh = std::function<void(PackageType)>;

  void Setup(const PackageData& /*item*/, Action /*succeeded*/, Action /*failed*/, Refresh /*refresh*/) {
    Appear();
  }
};
