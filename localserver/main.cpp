/*
 * Runs the server as a console program. The options are read from the command line, the assets and
 * the frame loop are set up before the server, and its address is printed before the event loop
 * takes over. Sign-in codes go to standard output and, where there is a session bus, to the
 * desktop as well.
 */
#include <QCommandLineParser>
#include <QCoreApplication>
#include <QDBusConnection>
#include <QDBusMessage>
#include <cstdio>

#include "frame/FrameLoop.h"
#include "localserver/LocalServer.h"
#include "platform/Assets.h"

static void Print(const QString& line) {
  std::printf("%s\n", qPrintable(line));
  // Output to a pipe is buffered in blocks, so without the flush a program waiting for the address
  // might not see it.
  std::fflush(stdout);
}

// There is no mail and no phone: whoever plays sees the code here, and on the desktop where it shows such
// things.
static void Deliver(const QString& address, const QString& code) {
  const QString text = QStringLiteral("The code for %1 is %2").arg(address, code);
  Print(text);
  if (qEnvironmentVariableIsEmpty("DBUS_SESSION_BUS_ADDRESS")) return;
  const QString service = "org.freedesktop.Notifications", path = "/org/freedesktop/Notifications";
  QDBusMessage call = QDBusMessage::createMethodCall(service, path, service, "Notify");
  // The argument types form the call's signature, so 0u must stay unsigned and -1 signed. Zero
  // replaces no earlier notification, and -1 leaves the duration to the desktop.
  call << "Ludo" << 0u << ""
       << "Ludo" << text << QStringList() << QVariantMap() << -1;
  QDBusConnection::sessionBus().send(call);
}

static server::ServerOptions ReadOptions() {
  QCommandLineParser parser;
  parser.setApplicationDescription(
      "A server to play against. It runs until it is stopped, and keeps nothing.");
  parser.addHelpOption();
  parser.addPositionalArgument("port", "where to listen; any free port unless said");
  parser.addOptions(
      {{"level", "the level at which new players begin", "level", "8"},
       {"coins", "the coins that they have", "coins", "20000"},
       {"gems", "their gems", "gems", "500"},
       {"away", "for how long they haven't played; after three days a gift waits", "days", "0"},
       {"quiet", "the bots only play"},
       {"plain", "no offers, tournament, news and daily gifts"},
       {"roaming", "the network changes every so many seconds", "seconds", "0"},
       {"careless", "of a hundred answers, so many are lost or late, or come twice", "percent", "0"},
       {"seed", "makes the same things happen again", "number", "0"}});
  // Needs the application object to exist, and ends the program itself after the help or an
  // unknown option.
  parser.process(*QCoreApplication::instance());
  // Without a port the text is empty and toInt gives 0, which stands for any free port. A level of
  // 0 is raised to 1.
  return {.port = quint16(parser.positionalArguments().value(0).toInt()),
          .startLevel = std::clamp(parser.value("level").toInt(), 1, PlayerAccount::lastLevel),
          .coins = parser.value("coins").toLongLong(),
          .gems = parser.value("gems").toLongLong(),
          .daysAway = parser.value("away").toInt(),
          .life = parser.isSet("quiet") ? server::BotLife::None : server::BotLife::Lively,
          .season = !parser.isSet("plain"),
          .roaming = parser.value("roaming").toInt(),
          .careless = parser.value("careless").toInt(),
          .seed = parser.value("seed").toUInt()};
}

int main(int argc, char** argv) {
  QCoreApplication app(argc, argv);
  RegisterAssets();
  const FrameLoop time(Clock(), nullptr);
  LocalServer server(ReadOptions());
  // Set before exec, so that nothing the event loop delivers finds it missing.
  server.backend().signIn.codes.onSent = Deliver;
  server.realtime().chat.mixesSeconds = true;
  Print(server.Address());
  return app.exec();
}
