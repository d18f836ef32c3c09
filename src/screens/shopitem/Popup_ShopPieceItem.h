#pragma once

#include <functional>

#include "frame/AloudPopup.h"
#include "model/AccountManager.h"

struct PackageData;

// The four pieces of a set, as they stand on the board.
class Popup_ShopPieceItem : public AloudPopup {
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
