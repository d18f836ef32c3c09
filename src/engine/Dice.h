#pragma once

#include <QRandomGenerator>
#include <functional>

struct Dice {
  Dice(int minValue, int maxValue)
      : Roll([=] { return QRandomGenerator::global()->bounded(minValue, maxValue + 1); }) {}

  std::function<int()> Roll;  // a test or a replay puts its own rolls here
};
