#include <QGuiApplication>

#include "app/Game.h"

int main(int argc, char** argv) {
  QGuiApplication app(argc, argv);
  const Game game;
  return game.window ? app.exec() : 1;
}
