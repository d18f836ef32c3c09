#pragma once

#include "platform/DateText.h"
#include "platform/JsonRecord.h"

// When the next gem for watching an advert may be claimed, as the realtime server keeps it.
struct NakamaSessionData {
  QString NextGemTime;

  NakamaSessionData() = default;
  explicit NakamaSessionData(const QDateTime& nextGem) : NextGemTime(nextGem.toUTC().toString(Qt::ISODate)) {}

  QDateTime NextGemDate() const { return DateFromText(NextGemTime, Qt::LocalTime); }  // invalid: none

  JSON_FIELDS(NakamaSessionData, NextGemTime)
};
