#pragma once

#include <QByteArray>
#include <QString>
#include <optional>

// Files are replaced, never overwritten: written beside their place, then renamed.
class SafeFile {
 public:
  static bool Write(const QString& path, const QByteArray& content, bool onlyForTheUser = false);
  // Answers what went wrong, null when nothing did. Any thread may call it.
  static QString TryWrite(const QString& path, const QByteArray& content, bool onlyForTheUser = false);
  static std::optional<QByteArray> Read(const QString& path);
};
