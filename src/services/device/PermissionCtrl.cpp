/*
 * Asks for the microphone permission unless it is already granted. Both ways end in
 * SetHasPermission, which tells listeners through MicrophonePermissionCallback.
 */
#include "services/device/PermissionCtrl.h"

#include "platform/EnumName.h"
#include "platform/GlobalLogger.h"
#include "platform/IPermissions.h"

static const char microphone[] = "android.permission.RECORD_AUDIO";

PermissionCtrl::PermissionCtrl(bool autoStart) {
  if (autoStart) CheckPermission();
}

bool PermissionCtrl::CheckHasPermission() {
  return ServiceLocator::Find<IPermissions>()->Has(microphone);
}

void PermissionCtrl::CheckPermission() {
  if (CheckHasPermission()) return SetHasPermission(true);
  GlobalLogger::Log("PermissionCtrl :: Android Microphone Permission Request");
  isRequesting = true;
  // The answer may come after this object is gone; the QPointer is null then and the answer is
  // dropped.
  const auto onAnswer = [self = QPointer(this)](PermissionAnswer answer) {
    if (!self) return;
    self->SetHasPermission(answer == PermissionAnswer::Granted);
    GlobalLogger::Log("PermissionCtrl :: " + QString(microphone) + " Permission" + EnumName(answer));
  };
  ServiceLocator::Find<IPermissions>()->Request(microphone, onAnswer);
}

void PermissionCtrl::SetHasPermission(bool granted) {
  // Raised before hasPermission changes, so listeners must go by the argument and not the field.
  MicrophonePermissionCallback.Raise(granted);
  hasPermission = granted;
}
