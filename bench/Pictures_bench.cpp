/*
 * Times the opening of a small QML screen of thirteen pictures in three settings: without
 * Pictures, with it and an emptied folder of drawn pictures, and with that folder kept. Each
 * iteration builds a new engine, creates the screen and then runs the event loop until no picture
 * is loading. The creation alone is the benchmark's time; the whole wait is reported as
 * complete_ms.
 */
#include <benchmark/benchmark.h>

#include <QDir>
#include <QElapsedTimer>
#include <QGuiApplication>
#include <QQmlComponent>
#include <QQmlEngine>
#include <QQuickItem>
#include <QQuickWindow>
#include <QTemporaryDir>

#include "platform/Assets.h"
#include "platform/DataFolder.h"
#include "platform/Pictures.h"

// A screen's pictures: how long its template keeps the main thread, and when the last picture is there.
static void OpenScreen(benchmark::State& state, bool beside, bool drawnBefore) {
  const QTemporaryDir data;
  DataFolder::Use(data.path());
  double complete = 0;
  for (auto _ : state) {
    // Empties Qt Quick's picture cache, which outlives the engine; otherwise later iterations
    // would find their pictures in memory.
    QQuickWindow().releaseResources();
    if (!drawnBefore) QDir(data.filePath("pictures.drawn")).removeRecursively();
    QQmlEngine engine;
    if (beside) Pictures::Serve(engine);
    QQmlComponent component(&engine);
    component.setData(R"(
      import QtQuick
      Item {
        Image { source: "qrc:/assets/pictures/look/courtyard.svg"; sourceSize: Qt.size(1080, 1920) }
        Repeater {
          model: ["coin", "gem", "star", "trophy", "chest", "crown", "shop", "home", "clan", "friends", "chat", "dice"]
          Image { source: `qrc:/assets/pictures/look/${modelData}.svg`; sourceSize: Qt.size(104, 104) }
        }
      })",
                      {});
    QElapsedTimer clock;
    clock.start();
    const std::unique_ptr<QObject> screen(component.create());
    state.SetIterationTime(double(clock.nsecsElapsed()) / 1e9);
    const auto missing = [&] {
      // The Repeater is among these children too, but has no status, which reads as 0. Status 2 is
      // Image.Loading, so a picture that failed also ends the wait.
      const auto pictures = qobject_cast<QQuickItem*>(screen.get())->childItems();
      return std::any_of(pictures.begin(), pictures.end(),
                         [](const QQuickItem* picture) { return picture->property("status").toInt() == 2; });
    };
    while (missing()) QCoreApplication::processEvents(QEventLoop::WaitForMoreEvents);
    complete += double(clock.nsecsElapsed()) / 1e6;
  }
  state.counters["complete_ms"] = complete / double(state.iterations());
}
BENCHMARK_CAPTURE(OpenScreen, DrawnOnTheMainThread, false, false)
    ->UseManualTime()
    ->Unit(benchmark::kMillisecond);
// The count is fixed because the library would otherwise choose it by the manual time, which
// leaves out the wait for the pictures.
BENCHMARK_CAPTURE(OpenScreen, DrawnBeside, true, false)
    ->Iterations(20)
    ->UseManualTime()
    ->Unit(benchmark::kMillisecond);
BENCHMARK_CAPTURE(OpenScreen, DrawnBefore, true, true)
    ->Iterations(20)
    ->UseManualTime()
    ->Unit(benchmark::kMillisecond);

int main(int argc, char** argv) {
  // Must be set before the application is made, which picks its platform plugin then.
  qputenv("QT_QPA_PLATFORM", "offscreen");
  const QGuiApplication app(argc, argv);
  RegisterAssets();
  benchmark::Initialize(&argc, argv);
  benchmark::RunSpecifiedBenchmarks();
}
