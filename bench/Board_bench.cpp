/*
 * Measures what a frame costs the main thread, once for an empty window as the baseline and once
 * with a board in motion. Both benchmarks hand their window to MeasureFrames, which draws one
 * frame an iteration and reports the thread's processor time by hand. The moves are started before
 * the measuring and keep themselves going through callbacks while its event loop runs.
 */
#include <benchmark/benchmark.h>
#include <time.h>

#include <QEventLoop>
#include <QGuiApplication>
#include <QQmlEngine>
#include <QQuickItem>
#include <QQuickView>

#include "app/Game.h"
#include "frame/FrameLoop.h"
#include "match/RegisteredServices.h"
#include "match/board/BoardPresenter.h"
#include "match/board/LudoInputManager.h"
#include "match/dice/DicePresenter.h"
#include "platform/Assets.h"
#include "platform/GlobalLogger.h"

void qml_register_types_Ludo();

namespace {

// Counts only the processor time of the calling thread, so waiting in the event loop for a swap
// adds next to nothing.
double MainThreadSeconds() {
  timespec time{};
  clock_gettime(CLOCK_THREAD_CPUTIME_ID, &time);
  return double(time.tv_sec) + double(time.tv_nsec) / 1e9;
}

// What each frame of the window costs the main thread. The slowest but one in a hundred counts.
void MeasureFrames(benchmark::State& state, QQuickView& window) {
  window.setColor(Qt::black);
  window.resize(1080, 1920);
  window.show();
  FrameLoop loop(GameClock::Instance(), &window);
  QEventLoop frame;
  // Queued, so that the quit is handled inside exec() even when the frame is swapped before the
  // loop starts; a quit before exec() would be lost.
  QObject::connect(&window, &QQuickWindow::frameSwapped, &frame, &QEventLoop::quit, Qt::QueuedConnection);
  const auto draw = [&] {
    window.requestUpdate();
    frame.exec();
  };
  for (int i = 0; i < 60; ++i) draw();  // pictures are drawn meanwhile

  std::vector<double> frames;
  for (auto _ : state) {
    const double start = MainThreadSeconds();
    draw();
    frames.push_back(MainThreadSeconds() - start);
    state.SetIterationTime(frames.back());
  }
  std::ranges::sort(frames);
  // With 600 frames the index is 600 * 99 / 100 = 594, so five frames come after it in the sorted
  // list.
  state.counters["p99_ms"] = frames[frames.size() * 99 / 100] * 1000;
  state.counters["max_ms"] = frames.back() * 1000;
}

void EmptyWindow(benchmark::State& state) {
  QQuickView window;
  MeasureFrames(state, window);
}

// A piece of each player hops round the board without a pause; now and then one is captured.
void PiecesInMotion(benchmark::State& state) {
  const RegisteredServices services;
  BoardPresenter board;
  DicePresenter dice;
  LudoInputManager input(dice, board);
  SeatOrder order;
  for (int seat = 0; seat < 4; ++seat) order[PlayerGameID(seat)] = BoardPlayerPlaceId(seat);
  board.Setup(PlayerGameID::Player_Zero, order, {});

  int moves = 0;
  std::function<void(BoardPlayerPlaceId)> play = [&](BoardPlayerPlaceId place) {
    ++moves;
    // A piece goes from 0 to 1 and then on by 4, so it lands exactly on 57 = 1 + 14 * 4, where the
    // capture takes the place of a move.
    const int passed = board.pieces.Find(place, 0)->passed;
    const auto next = [&play, place] { play(place); };
    if (passed == 57)
      board.OnPieceCapture(place, 0, place, 1, next);
    else
      board.OnMove_ResultSelf(PlayerGameID(place), place, 0, 4, passed == 0 ? 1 : passed + 4, 0, next);
  };

  QQuickView window;
  window.engine()->addImportPath("qrc:/");
  // Set before the source, since the root object gets them while it is made. Both objects are
  // declared before the window and so outlive it.
  window.setInitialProperties(
      {{"board", QVariant::fromValue(&board)}, {"input", QVariant::fromValue(&input)}});
  window.setSource(QUrl("qrc:/Ludo/Board.qml"));
  for (const auto& [seat, place] : order) play(place);
  MeasureFrames(state, window);
  state.counters["moves"] = moves;
}

}  // namespace

BENCHMARK(EmptyWindow)->UseManualTime()->Iterations(600)->Unit(benchmark::kMillisecond);
BENCHMARK(PiecesInMotion)->UseManualTime()->Iterations(600)->Unit(benchmark::kMillisecond);

int main(int argc, char** argv) {
  QGuiApplication app(argc, argv);
  Game::SetSurfaceFormat();
  RegisterAssets();
  qml_register_types_Ludo();
  GlobalLogger::Level = LogLevel::Disabled;
  benchmark::Initialize(&argc, argv);
  benchmark::RunSpecifiedBenchmarks();
}
