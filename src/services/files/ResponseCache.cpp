#include "services/files/ResponseCache.h"

#include "platform/LocalFiles.h"
#include "platform/Settings.h"

std::optional<QString> ResponseCache::TryLoadResponseFromCache(const QString& key) const {
  const QString stored = KeyValueStore::Instance().Get(Settings::ResponseDate(key));
  if (stored.isEmpty() || stored != ServerModelChangeDates.Get(key)) return std::nullopt;
  const QString response = LocalFiles::ReadTextData(key);
  return response.isNull() ? std::nullopt : std::optional(response);
}

// The date goes last: it vouches for a file that is there whole.
void ResponseCache::SaveResponseToCache(const QString& key, const QString& response) {
  if (const QString* date = ServerModelChangeDates.Find(key); date && LocalFiles::WriteData(response, key))
    KeyValueStore::Instance().Set(Settings::ResponseDate(key), *date);
}

void ResponseCache::ForgetResponse(const QString& key) {
  KeyValueStore::Instance().Delete(Settings::ResponseDate(key));
}
