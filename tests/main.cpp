#include <gtest/gtest.h>

#include <QGuiApplication>
#include <QNetworkAccessManager>
#include <QNetworkReply>
#include <QTemporaryDir>
#include <QThread>

#include "platform/Assets.h"
#include "platform/DataFolder.h"
#include "platform/Download.h"
#include "platform/GameClock.h"

int main(int argc, char** argv) {
  qputenv("QT_QPA_PLATFORM", "offscreen");
  qputenv("ALSOFT_DRIVERS", "null");
  qunsetenv("DBUS_SESSION_BUS_ADDRESS");  // no test reaches the keyring of whoever runs it
  QGuiApplication app(argc, argv);
  RegisterAssets();
  const QTemporaryDir data;
  DataFolder::Use(data.path() + "/files");
  testing::InitGoogleTest(&argc, argv);
  const int result = RUN_ALL_TESTS();
  // What still waits for an answer or a time-out ends now, and so isn't taken for a leak.
  for (int round = 0, quiet = 0; quiet < 30 && round < 1000; ++round) {
    auto* reply = Download::Network()->findChild<QNetworkReply*>();
    quiet = reply ? 0 : quiet + 1;
    if (reply && round > 300) reply->abort();  // its server went before it took the connection
    GameClock::Instance().Advance(10);
    QCoreApplication::processEvents(QEventLoop::AllEvents, 5);
    QCoreApplication::sendPostedEvents(nullptr, QEvent::DeferredDelete);
#ifdef __SANITIZE_ADDRESS__
    QThread::msleep(5);  // Qt's network thread has its say too
#endif
  }
  return result;
}
