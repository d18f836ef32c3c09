#include "platform/PictureCache.h"

#include <QCryptographicHash>
#include <QDateTime>
#include <QDir>
#include <memory>

#include "platform/SafeFile.h"

namespace {

struct Header {
  qint32 width;
  qint32 height;
  qint32 format;
  qint32 unused;  // the pixels begin at a multiple of 16
};

// Here, not while the picture is shown.
void ReadFromDisk(const volatile uchar* start, qint64 size) {
  for (qint64 page = 0; page < size; page += 4096) static_cast<void>(start[page]);
}

}  // namespace

QString PictureCache::PathOf(const QString& key) const {
  return folder + '/' + QCryptographicHash::hash(key.toUtf8(), QCryptographicHash::Sha1).toHex();
}

QImage PictureCache::Find(const QString& key) const {
  auto file = std::make_unique<QFile>(PathOf(key));
  if (!file->open(QIODevice::ReadOnly) || file->size() < qint64(sizeof(Header))) return {};
  const qint64 size = file->size();
  uchar* start = file->map(0, size);
  if (!start) return {};
  const Header header = *reinterpret_cast<const Header*>(start);
  if (size != qint64(sizeof(Header)) + 4 * qint64(header.width) * header.height) return {};
  file->setFileTime(QDateTime::currentDateTimeUtc(), QFileDevice::FileModificationTime);
  file->close();  // the pixels stay mapped as long as the object lives
  ReadFromDisk(start, size);
  const auto release = [](void* mapped) { delete static_cast<QFile*>(mapped); };
  return QImage(start + sizeof(Header), header.width, header.height, 4 * qsizetype(header.width),
                QImage::Format(header.format), release, file.release());
}

void PictureCache::Keep(const QString& key, const QImage& picture) {
  const Header header{picture.width(), picture.height(), picture.format(), 0};
  QByteArray content(reinterpret_cast<const char*>(&header), sizeof(Header));
  content.append(reinterpret_cast<const char*>(picture.constBits()), picture.sizeInBytes());
  QDir().mkpath(folder);
  SafeFile::Write(PathOf(key), content);
  const std::lock_guard lock(counting);
  if (total >= 0) total += content.size();
  if (total < 0 || total > limit) total = DropOldest();
}

// Looks through the whole folder, which takes long: so it makes room for more than the next picture.
qint64 PictureCache::DropOldest() {
  const QFileInfoList files = QDir(folder).entryInfoList(QDir::Files, QDir::Time);  // the newest first
  qint64 held = 0;
  for (const QFileInfo& file : files) held += file.size();
  if (held <= limit) return held;
  qint64 kept = 0;
  for (const QFileInfo& file : files) {
    if (kept + file.size() > limit * 9 / 10)
      QFile::remove(file.filePath());
    else
      kept += file.size();
  }
  return kept;
}
