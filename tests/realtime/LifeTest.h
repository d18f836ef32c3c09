#pragma once

#include "localserver/LocalServer.h"
#include "realtime/RealtimeTest.h"

// A single player among bots that answer, at the server that the game is played against at home.
class LifeTest : public RealtimeTest {
 protected:
  explicit LifeTest(server::BotLife life = server::BotLife::Answers) : local({.life = life, .seed = 7}) {
    GlobalLogger::Level = LogLevel::Error;
    configuration->NakamaConnection = {"http", "127.0.0.1", local.Port(), "defaultkey", 30000};
    local.backend().accounts.Known(42);
    EXPECT_EQ(Connect(), ConnectCompleteStatus::OK);
  }

  // Time passes in half seconds, and everybody hears what there is to hear.
  bool StepUntil(const std::function<bool()>& holds, double seconds = 60) {
    for (double passed = 0; passed < seconds && !holds(); passed += 0.5) {
      Clock().Advance(0.5);
      Settle();
    }
    return holds();
  }

  LocalServer local;
  QObject owner;
};
