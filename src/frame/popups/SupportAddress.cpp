#include "frame/popups/SupportAddress.h"

#include <QUrl>

QString SupportAddress(const QString& supportMail, bool homeRegion, const QString& builtInChat) {
  if (!homeRegion) return "mailto:" + supportMail + "?subject=" + QUrl::toPercentEncoding("Support Request");
  const QString scheme = QUrl(supportMail).scheme().toLower();
  if (scheme != "http" && scheme != "https") return builtInChat;
  QString page = supportMail.section("{0}", 0, 0);  // a place for a report, which this button doesn't send
  while (page.endsWith(u'?') || page.endsWith(u'&')) page.chop(1);
  return page;
}
