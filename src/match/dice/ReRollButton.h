#pragma once

#include "match/TapButton.h"

// It counts 1 while a re-roll is offered, else 0.
class ReRollButton : public TapButton {
  Q_OBJECT
  QML_ANONYMOUS

 public:
  int Counter() const { return counter; }
  void IncrementCounter() { counter = 1; }
  void DecrementCounter() { counter = 0; }

 private:
  int counter = 0;
};
