#pragma once

#include <QString>

namespace server {

// What the operators write for players, in the languages of the game.
struct Words {
  const char* en;
  const char* fa;
  const char* ar;

  // As a request asks for it. Persian, unless it is another of these.
  QString In(const QString& language) const {
    return QString::fromUtf8(language.startsWith("en") ? en : language.startsWith("ar") ? ar : fa);
  }
};

}  // namespace server
