#pragma once

#include <QQmlApplicationEngine>
#include <optional>

#include "app/AppLife.h"
#include "app/GameFlows.h"
#include "frame/FrameLoop.h"
#include "services/analytics/FirebaseInit.h"

class QQuickWindow;

// The running game: its window, and what keeps it going.
class Game {
 public:
  Game();                          // after the application object
  static void SetSurfaceFormat();  // as the die in three dimensions needs it; before the first window

  QQuickWindow* window = nullptr;  // none when it could not be made

 private:
  void Start();  // once the first picture is seen

  std::unique_ptr<GameFlows> flows;  // until the start
  QQmlApplicationEngine engine;
  std::optional<FrameLoop> loop;
  std::optional<AppLife> life;
  std::optional<FirebaseInit> firebase;
};
