#pragma once

#include <QDateTime>
#include <QLocale>

// A date from outside, whatever the device's language; invalid when the text is none. One that names no time
// zone is taken to be in `zoneless`.
inline QDateTime DateFromText(const QString& text, Qt::TimeSpec zoneless = Qt::UTC) {
  QDateTime date = QDateTime::fromString(text, Qt::ISODateWithMs);
  for (const char* form : {"M/d/yyyy h:mm:ss AP", "MM/dd/yyyy HH:mm:ss", "yyyy-MM-dd HH:mm:ss"})
    if (!date.isValid()) date = QLocale::c().toDateTime(text, form);
  if (date.timeSpec() == Qt::LocalTime) date.setTimeSpec(zoneless);
  return date;
}
