#include "app/Game.h"

#include <QGuiApplication>
#include <QQuickWindow>

#include "frame/ClientCoordinator.h"
#include "model/GameConfigurationManager.h"
#include "platform/Assets.h"
#include "platform/CrashFile.h"
#include "platform/GameClock.h"
#include "platform/Pictures.h"
#include "platform/SystemKeyring.h"

void qml_register_types_Ludo();

// To ask the die's engine would load it, also for those who only chat.
void Game::SetSurfaceFormat() {
  QSurfaceFormat format;
  format.setVersion(3, 3);
  format.setProfile(QSurfaceFormat::CoreProfile);
  format.setDepthBufferSize(24);
  format.setStencilBufferSize(8);
  QSurfaceFormat::setDefaultFormat(format);
}

Game::Game() {
  QGuiApplication::setApplicationName("ludo");
  SystemKeyring::Ask();
  SetSurfaceFormat();
  RegisterAssets();
  flows = std::make_unique<GameFlows>();

  qml_register_types_Ludo();
  Pictures::Serve(engine);
  engine.setInitialProperties({{"firstPicture", flows->FirstPicture()}});
  engine.load(QUrl("qrc:/Ludo/Main.qml"));
  if (engine.rootObjects().isEmpty()) return;

  window = qobject_cast<QQuickWindow*>(engine.rootObjects().first());
  QObject::connect(
      window, &QQuickWindow::frameSwapped, window, [this] { Start(); },
      Qt::ConnectionType(Qt::QueuedConnection | Qt::SingleShotConnection));
}

void Game::Start() {
  loop.emplace(Clock(), window);
  life.emplace(window);
  Coordinator().Start(std::move(flows));
  firebase.emplace(std::make_shared<CrashFile>(),
                   FirebaseInit::Options{.IsDeveloperMode = Configuration()->gameConfig->developerMode});
}
