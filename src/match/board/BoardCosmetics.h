#pragma once

#include <QUrl>

#include "engine/MatchEnums.h"

// What the board takes from the cosmetics and the sounds of the game.
namespace BoardCosmetics {

inline QUrl Picture(const QString& kind, int index, SideColorType color) {
  static constexpr const char* names[] = {"red", "green", "yellow", "blue"};
  return QUrl(QStringLiteral("qrc:/assets/pictures/cosmetics/%1_%2_%3.svg")
                  .arg(kind)
                  .arg(std::max(1, index))
                  .arg(QLatin1StringView(names[std::clamp(int(color), 0, 3)])));
}

}  // namespace BoardCosmetics

namespace BoardSounds {

inline void Play(const QString&) {}
inline void PlayFromSoundGroup(const QString&) {}

}  // namespace BoardSounds
