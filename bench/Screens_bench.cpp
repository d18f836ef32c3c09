#include <time.h>

#include <QEventLoop>
#include <QGuiApplication>
#include <QQmlApplicationEngine>
#include <QQuickWindow>
#include <QTimer>

#include "app/Game.h"
#include "frame/FrameLoop.h"
#include "platform/Assets.h"
#include "platform/GlobalLogger.h"
#include "platform/Pictures.h"
#include "tests/screens/ScreensTest.h"

// Opens every screen that the tests know, twice, in the game's window: what that costs the main thread until
// the first frame is there, and how many frames are drawn afterwards, while nobody touches anything. Prints
// what is over its frame, and who doesn't rest. It fails when there is any, or when a screen showed nothing.
//   bench_screens [--all] [SECONDS AT REST] [--gtest_filter=*Home*]

void qml_register_types_Ludo();

namespace {

constexpr double frame = 1000.0 / 60;
double secondsAtRest = 1;
bool printsAll = false;

struct Measured {
  std::string name;
  double first = 0, again = 0;  // ms of the main thread
  double atRest = 0;            // frames a second

  bool IsOver() const { return first > 3 * frame || again > frame || atRest > 0; }
};
int measured = 0, over = 0;

double MainThreadMilliseconds() {
  timespec time{};
  clock_gettime(CLOCK_THREAD_CPUTIME_ID, &time);
  return double(time.tv_sec) * 1000 + double(time.tv_nsec) / 1e6;
}

void Pass(double seconds) {
  QEventLoop loop;
  QTimer::singleShot(int(seconds * 1000), Qt::PreciseTimer, &loop, &QEventLoop::quit);
  loop.exec();
}

double MillisecondsToShow(QQuickWindow& window, const std::function<void()>& open) {
  QEventLoop swapped;
  QObject::connect(
      &window, &QQuickWindow::frameSwapped, &swapped, [&] { swapped.exit(1); }, Qt::QueuedConnection);
  const double start = MainThreadMilliseconds();
  open();
  window.requestUpdate();
  QTimer::singleShot(10000, &swapped, &QEventLoop::quit);
  EXPECT_TRUE(swapped.exec()) << "no frame came";
  return MainThreadMilliseconds() - start;
}

int FramesWithin(QQuickWindow& window, double seconds) {
  int frames = 0;
  const auto counting = QObject::connect(&window, &QQuickWindow::frameSwapped, &window, [&] { ++frames; });
  Pass(seconds);
  QObject::disconnect(counting);
  return frames;
}

// What was opened has sprung in, and its pictures are there.
void Settle(QQuickWindow& window, double longest = 3) {
  for (double passed = 0; passed < longest && FramesWithin(window, 0.2) > 0; passed += 0.2) continue;
}

double FramesAtRest(QQuickWindow& window) {
  Settle(window, 20);  // light turns for a while, lanterns swing until they hang still
  return FramesWithin(window, secondsAtRest) / secondsAtRest;
}

Measured MeasureEmptyWindow() {
  QQuickWindow window;
  window.resize(540, 960);
  Measured result{.name = "an empty window"};
  result.first = MillisecondsToShow(window, [&] { window.show(); });
  result.again = MillisecondsToShow(window, [] {});
  result.atRest = FramesAtRest(window);
  return result;
}

QQuickWindow& GameWindow() {
  static QQuickWindow* window = [] {
    auto* engine = new QQmlApplicationEngine;  // it outlives the tests
    Pictures::Serve(*engine);
    engine->load(QUrl("qrc:/Ludo/Main.qml"));
    auto* made = qobject_cast<QQuickWindow*>(engine->rootObjects().first());
    new FrameLoop(Clock(), made);
    return made;
  }();
  return *window;
}

void Print(const Measured& screen) {
  printf("%-32s %7.1f %7.1f %7.1f\n", screen.name.c_str(), screen.first, screen.again, screen.atRest);
  fflush(stdout);  // whoever waits sees how far it is
}

}  // namespace

TEST_P(ScreensTest, IsMeasured) {
  GlobalLogger::Level = LogLevel::Disabled;
  QQuickWindow& window = GameWindow();
  Settle(window);
  Measured screen{.name = GetParam().name};
  screen.first = screen.again = MillisecondsToShow(window, GetParam().open);
  for (int i = 0; i < 3; ++i) {  // the best of three: what else the window does meanwhile doesn't count
    Settle(window);
    Coordinator().CloseAllPopup();
    Coordinator().OpenHome();
    Settle(window);
    screen.again = std::min(screen.again, MillisecondsToShow(window, GetParam().open));
  }
  screen.atRest = FramesAtRest(window);
  ++measured;
  over += screen.IsOver();
  if (printsAll || screen.IsOver()) Print(screen);
}

int main(int argc, char** argv) {
  const QGuiApplication app(argc, argv);
  Game::SetSurfaceFormat();
  RegisterAssets();
  qml_register_types_Ludo();
  GTEST_FLAG_SET(filter, "*/ScreensTest.IsMeasured/*");
  GTEST_FLAG_SET(brief, true);  // what failed
  testing::InitGoogleTest(&argc, argv);
  const QStringList arguments = QCoreApplication::arguments().mid(1);
  printsAll = arguments.contains("--all");
  for (const QString& argument : arguments)
    if (argument.toDouble() > 0) secondsAtRest = argument.toDouble();

  printf("%-32s %7s %7s %7s\n", "", "first", "again", "frames");
  printf("%-32s %7s %7s %7s\n", "", "ms", "ms", "/s");
  Print(MeasureEmptyWindow());
  const int result = RUN_ALL_TESTS();
  printf("%d of %d fit\n", measured - over, measured);
  return result != 0 || over > 0 || measured == 0;
}
