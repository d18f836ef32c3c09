#include "platform/LocalFiles.h"

#include <QCoro/QCoroFuture>
#include <QFileInfo>
#include <QtConcurrent>

#include "platform/DataFolder.h"
#include "platform/GlobalLogger.h"
#include "platform/SafeFile.h"

static bool Report(const QString& fileName, const QString& error) {
  if (error.isNull()) return true;
  GlobalLogger::LogError("Failed to write data " + fileName + ": " + error);
  return false;
}

bool LocalFiles::WriteData(const QString& data, const QString& fileName) {
  const bool onlyForTheUser = true;  // outside the folder, nothing else keeps others from reading it
  return Report(fileName, SafeFile::TryWrite(DataFolder::Path() + fileName, data.toUtf8(), onlyForTheUser));
}

QString LocalFiles::ReadTextData(const QString& fileName) {
  const QString path = DataFolder::Path() + fileName;
  if (!QFileInfo::exists(path)) {
    GlobalLogger::Log("File not found. " + fileName);
    return {};
  }
  const auto content = SafeFile::Read(path);
  return content ? QString::fromUtf8(*content) : QString();
}

QCoro::Task<bool> LocalFiles::WriteDataAsync(QString data, QString fileName) {
  const QString path = DataFolder::Path() + '/' + fileName;
  // Not in the awaited expression: GCC 12 destroys there what a lambda holds twice.
  const auto write = QtConcurrent::run([=] { return SafeFile::TryWrite(path, data.toUtf8()); });
  const QString error = co_await write;
  co_return Report(fileName, error);
}
