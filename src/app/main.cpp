#include <malloc.h>

#include <QGuiApplication>

#include "app/Game.h"

int main(int argc, char** argv) {
#ifdef M_ARENA_MAX
  mallopt(M_ARENA_MAX, 2);  // else each thread keeps what it once needed for a picture
  mallopt(M_MMAP_THRESHOLD, 128 * 1024);
#endif
  QGuiApplication app(argc, argv);
  const Game game;
  return game.window ? app.exec() : 1;
}
