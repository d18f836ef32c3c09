#pragma once

#include <functional>
#include <optional>

#include "frame/AloudPopup.h"
#include "model/Rewards.h"

enum class ShopItemType;

// Just enough coins or gems for what was wanted.
class Popup_DynamicShopOffer : public AloudPopup {
  Q_OBJECT
  QML_ELEMENT
  QML_UNCREATABLE("opened by the coordinator")

 public:
  using Action = std::function<void()>;

  void Setup(ShopItemType /*type*/, const std::optional<BundleData>& /*offer*/, Action /*succeeded*/,
             Action /*failed*/) {
    Appear();
  }
};
