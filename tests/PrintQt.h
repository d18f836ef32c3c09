#pragma once

#include <QString>
#include <ostream>

// How failed expectations show texts.
inline void PrintTo(const QString& text, std::ostream* out) {
  *out << '"' << text.toStdString() << '"';
}
