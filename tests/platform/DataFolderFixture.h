#pragma once

#include <gtest/gtest.h>

#include <QDir>
#include <QTemporaryDir>

#include "platform/DataFolder.h"
#include "platform/KeyValueStore.h"

// A data folder of the test's own, empty at its start.
class DataFolderFixture : public testing::Test {
 protected:
  DataFolderFixture() { Use(folder.filePath("files")); }
  ~DataFolderFixture() override { Use(previous); }

  static void Restart() { KeyValueStore::Instance().Reload(); }
  static QString PathOf(const QString& name) { return DataFolder::Path() + "/" + name; }
  static QStringList Files() { return QDir(DataFolder::Path()).entryList(QDir::Files); }

 private:
  static void Use(const QString& path) {
    DataFolder::Use(path);
    Restart();
  }

  const QString previous = DataFolder::Path();
  const QTemporaryDir folder;
};
