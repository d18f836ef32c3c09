#pragma once

#include <QCoro/QCoroTask>

#include "screens/arena/ArenaScrollCtrl.h"

// The part of the home screen that leads into an online match: the arenas of the chosen mode, and the way in.
class ArenaSection : public QObject {
  Q_OBJECT
  QML_ELEMENT
  QML_UNCREATABLE("part of the home screen")
  Q_PROPERTY(ArenaScrollCtrl* picker READ Picker CONSTANT)

 public:
  VIEW(bool, shown){false};
  VIEW(int, onlinePlayerNumber){4};
  VIEW(bool, isMaintenance){false};
  VIEW(bool, loading){false};
  VIEW(bool, twoPlayerLocked){false};  // the notice by the mode's button

  void Open(int playerNumber);
  void Close();

  Q_INVOKABLE void BackButtonClick();
  Q_INVOKABLE void OnMaintenanceInfoClick();
  Q_INVOKABLE void SelectVoiceChatMode(bool isVoiceChatEnabled);

 private:
  ArenaScrollCtrl* Picker() { return &picker; }
  void SetupMaintenanceMode();
  QCoro::Task<> FindMatchButton(int playerNumber, int index);
  void OnMayJoin(int playerNumber, const ArenaItemData& arena);
  void OnMayNotJoin(int status);

  ArenaScrollCtrl picker;
  PermissionCtrl permissionCtrl;
};
