#include <QtQuick3D/qquick3d.h>

#include <QGuiApplication>
#include <QQmlApplicationEngine>
#include <QQuickWindow>

#include "app/AppLife.h"
#include "app/GameFlows.h"
#include "frame/ClientCoordinator.h"
#include "frame/FrameLoop.h"
#include "frame/analytics/FirebaseInit.h"
#include "platform/Assets.h"
#include "platform/CrashFile.h"
#include "platform/GameClock.h"
#include "platform/Pictures.h"
#include "platform/SystemKeyring.h"

void qml_register_types_Ludo();

int main(int argc, char** argv) {
  QGuiApplication app(argc, argv);
  QGuiApplication::setApplicationName("ludo");
  SystemKeyring::Ask();
  QSurfaceFormat format = QQuick3D::idealSurfaceFormat();
  format.setSamples(0);  // Qt Quick smooths its own edges; the die's view has its own multisampling
  QSurfaceFormat::setDefaultFormat(format);
  RegisterAssets();

  qml_register_types_Ludo();
  QQmlApplicationEngine engine;
  Pictures::Serve(engine);
  engine.load(QUrl("qrc:/Ludo/Main.qml"));
  if (engine.rootObjects().isEmpty()) return 1;

  auto* window = qobject_cast<QQuickWindow*>(engine.rootObjects().first());
  FrameLoop loop(GameClock::Instance(), window);
  AppLife life(window);
  ClientCoordinator::Instance().Start(std::make_unique<GameFlows>());
  const FirebaseInit firebase(std::make_shared<CrashFile>(), {});
  return app.exec();
}
