#include "platform/Assets.h"

#include <QCoreApplication>
#include <QFont>
#include <QResource>

#include "platform/GlobalLogger.h"

void RegisterAssets() {
  const QString file = QCoreApplication::applicationDirPath() + "/assets.rcc";
  if (!QResource::registerResource(file)) GlobalLogger::LogError("No assets in " + file);
  // Persian names among English words, and English ones among Persian.
  QFont::insertSubstitution("Noto Sans Display", "Noto Sans Arabic");
  QFont::insertSubstitution("Noto Sans Arabic", "Noto Sans Display");
}
