#pragma once

#include <QImage>
#include <QString>
#include <mutex>

// Drawn pictures on disk, as bare pixels: to read one is to map its file. What was not used for longest makes
// room for the new.
class PictureCache {
 public:
  explicit PictureCache(const QString& folder, qint64 limit = 160 << 20) : folder(folder), limit(limit) {}

  QImage Find(const QString& key) const;  // null: not there
  void Keep(const QString& key, const QImage& picture);

 private:
  QString PathOf(const QString& key) const;
  qint64 DropOldest();

  const QString folder;
  const qint64 limit;
  std::mutex counting;  // pictures are drawn beside one another
  qint64 total = -1;    // bytes in the folder; below 0: not looked yet
};
