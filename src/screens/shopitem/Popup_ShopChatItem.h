#pragma once

#include <functional>

#include "frame/AloudPopup.h"

struct PackageData;

// The phrases of a pack, as they will be said.
class Popup_ShopChatItem : public AloudPopup {
  Q_OBJECT
  QML_ELEMENT
  QML_UNCREATABLE("opened by the coordinator")

 public:
  using Action = std::function<void()>;

  void Setup(const PackageData& /*item*/, Action /*succeeded*/, Action /*failed*/) { Appear(); }
};
