#pragma once

#include <QString>

// The folder in which the game keeps what lasts. Nobody but its user sees into it.
class DataFolder {
 public:
  static QString Path();                 // without a separator at its end
  static void Use(const QString& path);  // tests and second games on one machine have their own
};
