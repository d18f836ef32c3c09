/*
 * Runs the coordinator offline on a clock that moves only when a test steps it. Each frame
 * advances GameClock by a sixtieth of a second and then hands out Qt's deferred deletions. The
 * flows given at the start append each sign-in request to a list which the test can read.
 */
#pragma once

#include <QCoreApplication>

#include "app/GameFlows.h"
#include "frame/ClientCoordinator.h"
#include "model/ClientState.h"
#include "platform/GameClock.h"
#include "tests/platform/DataFolderFixture.h"

// The game without a window and without a network. What its screens ask the server for is noted only.
class GameFixture : public DataFolderFixture {
 protected:
  struct OfflineFlows : GameFlows {
    explicit OfflineFlows(QStringList& asked) : asked(asked) {}
    void OpenSignIn() override { asked.append("sign-in"); }

    QStringList& asked;
  };

  GameFixture() {
    ClientState::SwitchClientState(LudoClientState::Offline);
    Coordinator().Start(std::make_unique<OfflineFlows>(asked));
  }
  ~GameFixture() override {
    Coordinator().CloseAllPopup();
    Coordinator().CloseAllPanels();
    // Panels and popups that were closed may still await deletion; these frames let them go before
    // the next test uses the same coordinator instance.
    Run(0.1);
  }

  static ClientCoordinator& Coordinator() { return ClientCoordinator::Instance(); }

  static void Frame() {
    GameClock::Instance().Advance(1.0 / 60);
    QCoreApplication::sendPostedEvents(nullptr, QEvent::DeferredDelete);
  }
  static void Run(double seconds) {
    // The tolerance keeps rounding in the summed sixtieths from costing another frame: 0.1 s is
    // six frames, not seven.
    const double end = GameClock::Instance().Now() + seconds;
    while (GameClock::Instance().Now() < end - 1e-6) Frame();
  }
  // Answers how long it took.
  static double RunUntil(const std::function<bool()>& holds, double limit = 60) {
    const double start = GameClock::Instance().Now();
    while (!holds() && GameClock::Instance().Now() < start + limit) Frame();
    EXPECT_TRUE(holds()) << "still not after " << limit << " s";
    return GameClock::Instance().Now() - start;
  }

  QStringList asked;
};
