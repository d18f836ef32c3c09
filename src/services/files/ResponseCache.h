#pragma once

#include <optional>

#include "platform/OrderedMap.h"

// Keeps the last answer for each list that changes rarely. It stands in for the server as long as that
// announces the same time of the list's last change.
class ResponseCache {
 public:
  // What the server announced in this run: cache key -> time, as it was sent.
  OrderedMap<QString, QString> ServerModelChangeDates;

  std::optional<QString> TryLoadResponseFromCache(const QString& key) const;
  void SaveResponseToCache(const QString& key, const QString& response);
  void ForgetResponse(const QString& key);  // an answer that nobody can read
};
