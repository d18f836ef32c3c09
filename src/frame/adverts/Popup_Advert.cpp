#include "frame/adverts/Popup_Advert.h"

#include "platform/GameClock.h"

void Popup_Advert::Setup(std::function<void(bool watched)> newClosed) {
  closed = std::move(newClosed);
  Appear();
  Clock().Every(this, 1, 1, [this] { CountDown(); });
}

void Popup_Advert::CountDown() {
  secondsLeft = secondsLeft - 1;
  if (secondsLeft == 0) Close();
}

void Popup_Advert::OnReleased() {
  Clock().Cancel(this);
  if (const auto report = std::exchange(closed, {})) report(secondsLeft == 0);
}
