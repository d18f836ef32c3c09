#pragma once

#include <QImage>
#include <QString>

// Drawn pictures on disk, as bare pixels: to read one is to map its file. What was not used for longest makes
// room for the new.
class PictureCache {
 public:
  explicit PictureCache(const QString& folder, qint64 limit = 160 << 20) : folder(folder), limit(limit) {}

  QImage Find(const QString& key) const;  // null: not there
  void Keep(const QString& key, const QImage& picture);

 private:
  QString PathOf(const QString& key) const;
  void DropOldest();

  const QString folder;
  const qint64 limit;
};
