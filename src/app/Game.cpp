#include "app/Game.h"

#include <QtQuick3D/qquick3d.h>

#include <QGuiApplication>
#include <QQuickWindow>

#include "app/GameFlows.h"
#include "frame/ClientCoordinator.h"
#include "model/GameConfigurationManager.h"
#include "platform/Assets.h"
#include "platform/CrashFile.h"
#include "platform/GameClock.h"
#include "platform/Pictures.h"
#include "platform/SystemKeyring.h"

void qml_register_types_Ludo();

Game::Game() {
  QGuiApplication::setApplicationName("ludo");
  SystemKeyring::Ask();
  QSurfaceFormat format = QQuick3D::idealSurfaceFormat();
  format.setSamples(0);  // Qt Quick smooths its own edges; the die's view has its own multisampling
  QSurfaceFormat::setDefaultFormat(format);
  RegisterAssets();

  qml_register_types_Ludo();
  Pictures::Serve(engine);
  engine.load(QUrl("qrc:/Ludo/Main.qml"));
  if (engine.rootObjects().isEmpty()) return;

  window = qobject_cast<QQuickWindow*>(engine.rootObjects().first());
  loop.emplace(Clock(), window);
  life.emplace(window);
  Coordinator().Start(std::make_unique<GameFlows>());
  firebase.emplace(std::make_shared<CrashFile>(),
                   FirebaseInit::Options{.IsDeveloperMode = Configuration()->gameConfig->developerMode});
}
