#include "platform/SafeFile.h"

#include <QFile>
#include <QSaveFile>

#include "platform/GlobalLogger.h"

QString SafeFile::TryWrite(const QString& path, const QByteArray& content, bool onlyForTheUser) {
  QSaveFile file(path);
  const bool open = file.open(QIODevice::WriteOnly);
  if (open && onlyForTheUser) file.setPermissions(QFile::ReadOwner | QFile::WriteOwner);
  // commit() alone takes what a full disk cut off for the whole.
  const bool written = open && file.write(content) == content.size() && file.flush() && file.commit();
  return written ? QString() : file.errorString();
}

bool SafeFile::Write(const QString& path, const QByteArray& content, bool onlyForTheUser) {
  const QString error = TryWrite(path, content, onlyForTheUser);
  if (!error.isNull()) GlobalLogger::LogError("Can't write " + path + ": " + error);
  return error.isNull();
}

std::optional<QByteArray> SafeFile::Read(const QString& path) {
  QFile file(path);
  if (!file.exists()) return std::nullopt;
  if (file.open(QIODevice::ReadOnly)) {
    const QByteArray content = file.readAll();
    if (file.error() == QFile::NoError) return content;
  }
  GlobalLogger::LogError("Can't read " + path + ": " + file.errorString());
  return std::nullopt;
}
