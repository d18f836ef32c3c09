/*
 * Measures a whole start by running its own executable again, with the word "game" or "empty" as
 * the only argument. The child shows its window and exits at the first swapped frame, and the
 * parent times how long the child lives.
 */
#include <benchmark/benchmark.h>

#include <QElapsedTimer>
#include <QGuiApplication>
#include <QProcess>
#include <QQuickView>

#include "app/Game.h"

// From the start of a process to its first frame, for an empty window and for the game.

namespace {

void QuitAtFirstFrame(QQuickWindow* window) {
  // Leaves without running destructors, so that tearing down the window or the game isn't part of
  // the time.
  QObject::connect(window, &QQuickWindow::frameSwapped, window, [] { std::_Exit(0); });
}

int ShowOneFrame(const QString& what) {
  if (what == "game") {
    const Game game;
    QuitAtFirstFrame(game.window);
    return QGuiApplication::exec();
  }
  QQuickView empty;
  empty.resize(540, 960);
  QuitAtFirstFrame(&empty);
  empty.show();
  return QGuiApplication::exec();
}

void FirstFrame(benchmark::State& state, const char* what) {
  for (auto _ : state) QProcess::execute(QCoreApplication::applicationFilePath(), {what});
}

}  // namespace

int main(int argc, char** argv) {
  QGuiApplication app(argc, argv);
  // Only a child has exactly one of these words; a benchmark option falls through to the
  // measuring.
  if (argc == 2 && (QString(argv[1]) == "game" || QString(argv[1]) == "empty")) return ShowOneFrame(argv[1]);
  const auto measured = [](benchmark::internal::Benchmark* bench) {
    // Real time, since the parent only waits and its own processor time would say nothing about
    // the child.
    bench->Unit(benchmark::kMillisecond)->UseRealTime();
  };
  measured(benchmark::RegisterBenchmark("FirstFrame/empty window", FirstFrame, "empty")->Iterations(5));
  measured(benchmark::RegisterBenchmark("FirstFrame/game", FirstFrame, "game")->Iterations(5));
  benchmark::Initialize(&argc, argv);
  benchmark::RunSpecifiedBenchmarks();
}
