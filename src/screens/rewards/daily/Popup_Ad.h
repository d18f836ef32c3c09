#pragma once

#include <functional>

#include "frame/AloudPopup.h"

enum class AdType;

// One advert for one gift: the gem, or the day's coins.
class Popup_Ad : public AloudPopup {
  Q_OBJECT
  QML_ELEMENT
  QML_UNCREATABLE("opened by the coordinator")

 public:
  using Action = std::function<void()>;

  void Setup(AdType /*type*/, Action /*done*/) { Appear(); }
};
