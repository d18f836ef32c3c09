#pragma once

#include "frame/Popup.h"

// The advert of a game without advert networks. It closes itself when it was watched to its end.
class Popup_Advert : public Popup {
  Q_OBJECT
  QML_ELEMENT
  QML_UNCREATABLE("opened by the coordinator")

 public:
  VIEW(int, length){5};  // seconds
  VIEW(int, secondsLeft){5};

  void Setup(std::function<void(bool watched)> closed);
  void OnReleased() override;

 private:
  void CountDown();

  std::function<void(bool watched)> closed;
};
