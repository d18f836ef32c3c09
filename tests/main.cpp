#include <gtest/gtest.h>

#include <QGuiApplication>
#include <QTemporaryDir>

#include "platform/Assets.h"
#include "platform/DataFolder.h"

int main(int argc, char** argv) {
  qputenv("QT_QPA_PLATFORM", "offscreen");
  qputenv("ALSOFT_DRIVERS", "null");
  qunsetenv("DBUS_SESSION_BUS_ADDRESS");  // no test reaches the keyring of whoever runs it
  QGuiApplication app(argc, argv);
  RegisterAssets();
  const QTemporaryDir data;
  DataFolder::Use(data.path() + "/files");
  testing::InitGoogleTest(&argc, argv);
  return RUN_ALL_TESTS();
}
