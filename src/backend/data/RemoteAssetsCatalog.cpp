#include "backend/data/RemoteAssetsCatalog.h"
namespace RemoteAssetsCatalog {
bool IsUpdated(const QString&) {
  return false;
}
QCoro::Task<> Download(QString) {
  co_return;
}
void Load() {}
}  // namespace RemoteAssetsCatalog
