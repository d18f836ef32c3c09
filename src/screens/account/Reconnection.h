#pragma once

#include <QObject>
#include <optional>

#include "platform/ServiceLocator.h"

enum class ConnectionLoss;

// The way back after the connection to the realtime server was lost.
//
// The game loads anew, which also finds an unfinished match again. What fails on the way is tried again
// behind the loading screen, with waits that grow; after some 15 s the player is asked. A connection that is
// lost again soon belongs to the same trouble: its waits go on growing. When another device has taken the
// account over, only the player can take it back.
class Reconnection : public QObject, public IService {
 public:
  Reconnection();  // hears of the present services' losses

  // In how many seconds the loading goes on by itself. None when the player decides.
  std::optional<double> NextTry();
  void End();  // the player is online again, or plays offline

 private:
  void OnLost(ConnectionLoss loss);
  bool GoesOn() const;
  void LeaveToPlayer();

  std::optional<double> lostAt;  // while on the way
  double wait = 0;               // before the next try
};
