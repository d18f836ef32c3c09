#pragma once

#include <QQmlApplicationEngine>
#include <optional>

#include "app/AppLife.h"
#include "frame/FrameLoop.h"
#include "services/analytics/FirebaseInit.h"

class QQuickWindow;

// The running game: its window, and what keeps it going.
class Game {
 public:
  Game();  // after the application object

  QQuickWindow* window = nullptr;  // none when it could not be made

 private:
  QQmlApplicationEngine engine;
  std::optional<FrameLoop> loop;
  std::optional<AppLife> life;
  std::optional<FirebaseInit> firebase;
};
