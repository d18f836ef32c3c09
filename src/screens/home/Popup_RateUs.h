#pragma once

#include "frame/AloudPopup.h"

// Asks for stars, and leads who gives many to the store's rating page.
class Popup_RateUs : public AloudPopup {
  Q_OBJECT
  QML_ELEMENT
  QML_UNCREATABLE("opened by the coordinator")

 public:
  VIEW(int, rate){0};

  void Setup();
  Q_INVOKABLE void SetStar(int stars) { rate = stars; }
  Q_INVOKABLE void submit();

  static void OpenRateUsPanel();
  static void AskWinner(bool keepLastPopup);  // after a good moment: who has won some games, until he rated
};
