#include "platform/Links.h"

#include <QDesktopServices>
#include <QUrl>

#include "platform/GlobalLogger.h"

bool Links::Open(const QString& address) {
  static const QStringList schemes{"https", "http", "mailto", "bazaar", "myket", "market", "instagram", "tg"};
  const QUrl url(address);
  if (schemes.contains(url.scheme())) return QDesktopServices::openUrl(url);
  GlobalLogger::LogWarning("Didn't open " + address);
  return false;
}
