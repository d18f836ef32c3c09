#include "backend/data/RemoteAssetsCatalog.h"

#include "model/GameConfigurationManager.h"
#include "platform/DataFolder.h"
#include "platform/Download.h"
#include "platform/LocalFiles.h"
#include "platform/SafeFile.h"
#include "platform/Settings.h"
#include "services/assets/RemoteAssets.h"

namespace {

const QString fileName = QStringLiteral("catalog_ludo.json");

QString Path() {
  return DataFolder::Path() + '/' + fileName;
}

bool IsCatalogue(const QByteArray& start) {
  return start.trimmed().startsWith('{');
}

constexpr qint64 largestCatalogue = 10'000'000;  // bytes; ours has some thousand

QCoro::Task<bool> Fetch() {
  GlobalLogger::Log("Downloading remote assets catalog...");
  const QString address = Configuration()->RemoteAssetsUrl;
  const ::Download::Result result =
      co_await ::Download::ToFile(address, Path(), IsCatalogue, largestCatalogue, 20);
  if (!result.error.isNull())
    GlobalLogger::LogError(QStringLiteral("HTTP %1: %2").arg(result.status).arg(result.error));
  co_return result.error.isNull();
}

QCoro::Task<bool> KeepBuiltIn() {
  GlobalLogger::Log("Fetching Remote Assets Catalog In Resources ...");
  const auto builtIn = SafeFile::Read(":/assets/records/" + fileName);
  if (!builtIn) {
    GlobalLogger::LogError("catalog_ludo.json not found in Resources.");
    co_return false;
  }
  GlobalLogger::Log("Fetching Remote Assets Catalog In Resources Complete");
  co_return co_await LocalFiles::WriteDataAsync(QString::fromUtf8(*builtIn), fileName);
}

}  // namespace

bool RemoteAssetsCatalog::IsUpdated(const QString& date) {
  const KeyValueStore& stored = KeyValueStore::Instance();
  const bool hasDate = stored.Has(Settings::CatalogDate);
  GlobalLogger::Log(hasDate ? "Remote Assets Catalog Date Have been saved before !!!"
                            : "Remote Assets Catalog Date Haven't saved before !!!");
  return !hasDate || stored.Get(Settings::CatalogDate) != date;
}

// The date speaks of a file that is there: it is kept only after a good write.
QCoro::Task<> RemoteAssetsCatalog::Download(QString date) {
  bool isKept = co_await Fetch();
  if (isKept) {
    GlobalLogger::Log("Remote Assets Catalog Download Complete");
  } else {
    GlobalLogger::LogError("Remote Assets Catalog Download Failed");
    isKept = co_await KeepBuiltIn();
  }
  if (!isKept) co_return;
  GlobalLogger::Log("Remote Assets Catalog Saved!!!");
  KeyValueStore::Instance().Set(Settings::CatalogDate, date);
  KeyValueStore::Instance().Save();
  GlobalLogger::Log("Remote Assets Catalog Date Saved!!!");
}

void RemoteAssetsCatalog::Load() {
  const auto text = SafeFile::Read(Path());
  const bool isLoaded = text && Guarded("remote assets", [&] {
                          RemoteAssets::Known() = FromJsonText<RemoteAssets>(QString::fromUtf8(*text));
                        });
  if (!isLoaded) GlobalLogger::LogWarning("Remote Catalog check failed or timed out.");
}
