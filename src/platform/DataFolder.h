#pragma once

#include <QString>

// The folder in which the game keeps what lasts.
class DataFolder {
 public:
  static QString Path();                 // without a separator at its end
  static void Use(const QString& path);  // tests and second games on one machine have their own
};
