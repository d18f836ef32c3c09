#pragma once

#include "localserver/LocalServer.h"
#include "realtime/RealtimeTest.h"

// Two players' clients at the server that the game is played against at home.
class TwoClientsTest : public RealtimeTest {
 protected:
  TwoClientsTest() {
    configuration->NakamaConnection = {"http", "127.0.0.1", local.Port(), "defaultkey", 30000};
    Connect();
    QCoro::waitFor(sara->Connect("custom-id of Sara", "Tarnwick_43"));
  }
  ~TwoClientsTest() override { sara->GiveUp(); }

  LocalServer local;
  const std::shared_ptr<NakamaManager> sara = std::make_shared<NakamaManager>();
};
