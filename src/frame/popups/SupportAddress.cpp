#include "frame/popups/SupportAddress.h"

#include <QUrl>

QString SupportAddress(const QString& supportMail, bool homeRegion, const QString& builtInChat,
                       const QString& report) {
  if (!homeRegion) return "mailto:" + supportMail + "?subject=" + QUrl::toPercentEncoding("Support Request");
  const QString scheme = QUrl(supportMail).scheme().toLower();
  if (scheme != "http" && scheme != "https") return builtInChat;
  if (!report.isEmpty()) return QString(supportMail).replace("{0}", QUrl::toPercentEncoding(report));
  QString page = supportMail.section("{0}", 0, 0);  // where a report would go
  while (page.endsWith(u'?') || page.endsWith(u'&')) page.chop(1);
  return page;
}
