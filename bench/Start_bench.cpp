#include <benchmark/benchmark.h>

#include <QElapsedTimer>
#include <QGuiApplication>
#include <QProcess>
#include <QQuickView>

#include "app/Game.h"
#include "frame/ClientCoordinator.h"
#include "screens/home/Panel_Main.h"
#include "screens/home/Popup_OfflineOptions.h"
#include "screens/settings/Popup_Setting.h"

// From the start of a process to its first frame, for an empty window and for the game; and how long a popup
// takes to open once it was open before.

namespace {

void QuitAtFirstFrame(QQuickWindow* window) {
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

template <class T, class... Args>
void OpenAgain(benchmark::State& state, Args... args) {
  static Game& game = *new Game;  // it outlives the benchmarks
  QEventLoop frame;
  QObject::connect(game.window, &QQuickWindow::frameSwapped, &frame, &QEventLoop::quit, Qt::QueuedConnection);
  ClientCoordinator& coordinator = ClientCoordinator::Instance();
  if (!coordinator.PanelIsUp<Panel_Main>()) coordinator.PlayOffline();
  const auto draw = [&] {
    game.window->requestUpdate();
    frame.exec();
  };
  const auto open = [&] {
    T* popup = coordinator.OpenPopup<T>(true);
    popup->Setup(args...);
    draw();
    return popup;
  };
  for (int i = 0; i < 30; ++i) draw();
  coordinator.Back(open());
  for (auto _ : state) {
    Popup* popup = open();
    state.PauseTiming();
    coordinator.Back(popup);
    draw();
    state.ResumeTiming();
  }
}

}  // namespace

int main(int argc, char** argv) {
  QGuiApplication app(argc, argv);
  if (argc == 2 && (QString(argv[1]) == "game" || QString(argv[1]) == "empty")) return ShowOneFrame(argv[1]);
  const auto measured = [](benchmark::internal::Benchmark* bench) {
    bench->Unit(benchmark::kMillisecond)->UseRealTime();
  };
  measured(benchmark::RegisterBenchmark("FirstFrame/empty window", FirstFrame, "empty")->Iterations(5));
  measured(benchmark::RegisterBenchmark("FirstFrame/game", FirstFrame, "game")->Iterations(5));
  measured(benchmark::RegisterBenchmark("OpenAgain/offline options", OpenAgain<Popup_OfflineOptions>)
               ->Iterations(20));
  measured(benchmark::RegisterBenchmark("OpenAgain/settings",
                                        OpenAgain<Popup_Setting, Popup_Setting::SettingType, Panel_LudoGame*>,
                                        Popup_Setting::SettingType::MainPanel, nullptr)
               ->Iterations(20));
  benchmark::Initialize(&argc, argv);
  benchmark::RunSpecifiedBenchmarks();
}
