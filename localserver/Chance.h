#pragma once

#include <QRandomGenerator>

namespace server {

// What happens by chance, but for the dice. With a seed the same happens again.
inline QRandomGenerator& Chance() {
  static QRandomGenerator generator = QRandomGenerator::securelySeeded();
  return generator;
}

template <class List>
const auto& AnyOf(const List& list) {
  return list[Chance().bounded(int(std::size(list)))];
}

}  // namespace server
