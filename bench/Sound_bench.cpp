/*
 * Times the setting up of the audio once, and then the call that starts a sound, over and over.
 */
#include <benchmark/benchmark.h>

#include <QCoreApplication>
#include <QElapsedTimer>

#include "platform/Assets.h"
#include "services/audio/AudioManager.h"

// What a sound costs the main thread.
static void PlaySound(benchmark::State& state) {
  AudioManager& audio = AudioManager::Instance();
  for (auto _ : state) audio.Play("BUTTON");
}
BENCHMARK(PlaySound)->Unit(benchmark::kMicrosecond);

int main(int argc, char** argv) {
  const QCoreApplication app(argc, argv);
  RegisterAssets();
  QElapsedTimer clock;
  clock.start();
  AudioManager& audio = AudioManager::Instance();
  audio.Setup();
  printf("set up in %.2f ms\n", double(clock.nsecsElapsed()) / 1e6);
  // Plays once to the end before the benchmark, so that the work of a first play isn't counted.
  // The events must be processed meanwhile, each time for about a millisecond.
  audio.Play("BUTTON");
  while (audio.IsSoundPlaying("BUTTON")) QCoreApplication::processEvents(QEventLoop::AllEvents, 1);
  benchmark::Initialize(&argc, argv);
  benchmark::RunSpecifiedBenchmarks();
}
