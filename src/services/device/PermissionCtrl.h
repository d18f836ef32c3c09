#pragma once

#include "platform/Event.h"

// Asks the player for the microphone, which the talk button of online matches needs. A screen that needs it
// has one.
class PermissionCtrl : public QObject {
 public:
  static inline Event<bool> MicrophonePermissionCallback;  // with every answer, also the same again

  explicit PermissionCtrl(bool autoStart = false);

  static bool CheckHasPermission();  // right now, whatever was answered before
  void CheckPermission();

  bool IsRequesting() const { return isRequesting; }
  bool HasPermission() const { return hasPermission; }
  void SetHasPermission(bool granted);

 private:
  bool isRequesting = false;
  bool hasPermission = false;
};
