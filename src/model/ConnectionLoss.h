#pragma once

// How the connection to the realtime server ended.
enum class ConnectionLoss {
  Cut,        // worth another try
  TakenOver,  // the same account plays on another device
};
