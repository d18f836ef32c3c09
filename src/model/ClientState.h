#pragma once

#include <QStringList>

enum class LudoClientState { None = 0, Online = 1, Offline = 2 };

// Two values that the whole app reads: whether it works online or offline, and whether the device is in the
// home region. A reset of the services changes only the latter.
class ClientState {
 public:
  static LudoClientState Current() { return state; }
  static void SwitchClientState(LudoClientState newState) { state = newState; }

  static inline bool isVarezoduNabar = true;  // the region flag, tested anew with every full reset

  // `zoneNames` are the id, the standard name and the display name of the device's time zone.
  static bool IsEsmeshoNabar(const QStringList& zoneNames, const QStringList& regionWords);

 private:
  static inline LudoClientState state = LudoClientState::None;
};
