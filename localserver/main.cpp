#include <QCoreApplication>
#include <cstdio>

#include "frame/FrameLoop.h"
#include "localserver/LocalServer.h"

// ludo-server [PORT]: runs until it is stopped.
int main(int argc, char** argv) {
  QCoreApplication app(argc, argv);
  const FrameLoop time(Clock(), nullptr);
  const LocalServer server(argc > 1 ? quint16(std::atoi(argv[1])) : 0);
  std::printf("%s\n", qPrintable(server.Address()));
  std::fflush(stdout);
  return app.exec();
}
