/*
 * Measures how many whole games the model gets through in a second, advancing the clock by hand
 * instead of waiting for real frames.
 */
#include <benchmark/benchmark.h>

#include "engine/CommandInvoker.h"
#include "engine/InstantView.h"
#include "engine/LudoGameModel.h"
#include "engine/RecordedCounters.h"
#include "platform/GameClock.h"
#include "platform/GlobalLogger.h"

// Whole games, refereed frame by frame as on the screen.
static void Game(benchmark::State& state) {
  GlobalLogger::Level = LogLevel::Disabled;
  ServiceLocator::Init();
  ServiceLocator::Replace<IMatchCounters>(std::make_shared<RecordedCounters>());
  quint32 roll = 158;
  qint64 commands = 0;
  for (auto _ : state) {
    const auto game = std::make_shared<LudoGameModel>(int(state.range(0)));
    game->gameProcessor.dice.Roll = [&roll] {
      // A linear congruential generator that starts at 158 in each run, so the dice repeat from
      // run to run. Its low bits have short periods, hence the shift: 158 becomes 409245567,
      // shifted 6244, and 6244 % 6 + 1 is a 5.
      roll = (1103515245 * roll + 12345) & 0x7fffffff;
      return int((roll >> 16) % 6 + 1);
    };
    InstantView view;
    game->ludoGameViewPort = &view;
    CommandInvoker invoker;
    invoker.Setup(game->commandManager);
    game->StartGame();
    while (!view.isFinished) GameClock::Instance().Advance(1.0 / 60);
    commands += view.steps;
  }
  state.counters["games"] = benchmark::Counter(double(state.iterations()), benchmark::Counter::kIsRate);
  state.counters["commands/game"] = double(commands) / double(state.iterations());
}
BENCHMARK(Game)->ArgName("players")->Arg(2)->Arg(4)->Unit(benchmark::kMicrosecond);
