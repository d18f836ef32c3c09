#include "localserver/backend/Pictures.h"

#include <QBuffer>
#include <QFileInfo>
#include <QImage>
#include <QPainter>
#include <QRegularExpression>
#include <QSvgRenderer>

namespace server {

static QString FileOf(const QString& name) {
  for (const char* folder : {"look", "sprites"}) {
    QString path = QStringLiteral(":/assets/pictures/%1/%2.svg").arg(folder, name);
    if (QFileInfo::exists(path)) return path;
  }
  return {};
}

// As large as it fits, or as it fills all.
static void Paint(QPainter& painter, const QSizeF& size, const QString& name, Qt::AspectRatioMode mode) {
  QSvgRenderer picture(FileOf(name));
  const QSizeF drawn = QSizeF(picture.defaultSize()).scaled(size, mode);
  picture.render(&painter,
                 {QPointF(size.width() - drawn.width(), size.height() - drawn.height()) / 2, drawn});
}

QString Pictures::Address(const QString& server, int width, int height, const QString& back,
                          const QString& symbol) {
  return QStringLiteral("%1pictures/%2x%3/%4/%5.png").arg(server).arg(width).arg(height).arg(back, symbol);
}

QByteArray Pictures::Draw(const QString& path) {
  static const QRegularExpression form(R"(^/pictures/(\d{1,4})x(\d{1,4})/([\w-]+)/([\w-]+)\.png$)");
  const auto match = form.match(path);
  const QString back = match.captured(3), symbol = match.captured(4);
  const QSize size(match.captured(1).toInt(), match.captured(2).toInt());
  if (size.isEmpty() || FileOf(symbol).isEmpty() || (back != "none" && FileOf(back).isEmpty())) return {};
  QImage image(size, QImage::Format_ARGB32_Premultiplied);
  image.fill(Qt::transparent);
  QPainter painter(&image);
  if (back != "none") Paint(painter, size, back, Qt::KeepAspectRatioByExpanding);
  Paint(painter, size, symbol, Qt::KeepAspectRatio);
  painter.end();
  QByteArray png;
  QBuffer buffer(&png);
  image.save(&buffer, "PNG");
  return png;
}

}  // namespace server
