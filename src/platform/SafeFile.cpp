#include "platform/SafeFile.h"

#include <QFile>
#include <QSaveFile>

#include "platform/GlobalLogger.h"

bool SafeFile::Write(const QString& path, const QByteArray& content, bool onlyForTheUser) {
  QSaveFile file(path);
  const bool open = file.open(QIODevice::WriteOnly);
  if (open && onlyForTheUser) file.setPermissions(QFile::ReadOwner | QFile::WriteOwner);
  // commit() alone takes what a full disk cut off for the whole.
  if (open && file.write(content) == content.size() && file.flush() && file.commit()) return true;
  GlobalLogger::LogError("Can't write " + path + ": " + file.errorString());
  return false;
}

std::optional<QByteArray> SafeFile::Read(const QString& path) {
  QFile file(path);
  if (!file.open(QIODevice::ReadOnly)) return std::nullopt;
  const QByteArray content = file.readAll();
  if (file.error() == QFile::NoError) return content;
  GlobalLogger::LogError("Can't read " + path + ": " + file.errorString());
  return std::nullopt;
}
