#pragma once

#include <functional>

#include "frame/Popup.h"
#include "model/Rewards.h"

// Every claim ends here: a chest falls into the niche, each tap turns a card, the last ones lie together.
class Popup_Reward : public Popup {
  Q_OBJECT
  QML_ELEMENT
  QML_UNCREATABLE("opened by the coordinator")

 public:
  using Action = std::function<void()>;

  void Setup(const QList<BasicReward>& /*rewards*/, Action /*closed*/) { Appear(); }
};
