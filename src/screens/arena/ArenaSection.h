#pragma once

#include <QCoro/QCoroTask>

#include "frame/Load.h"
#include "screens/arena/ArenaScrollCtrl.h"

// The part of the home screen that leads into an online match: the arenas of the chosen mode, and the way in.
class ArenaSection : public QObject {
  Q_OBJECT
  QML_ELEMENT
  QML_UNCREATABLE("part of the home screen")

 public:
  VIEW(bool, shown){false};
  VIEW(int, onlinePlayerNumber){4};
  VIEW(bool, isMaintenance){false};
  VIEW(bool, loading){false};
  VIEW(bool, twoPlayerLocked){false};  // the notice by the mode's button
  VIEW_OBJECT(ArenaScrollCtrl, picker);

  void Open(int playerNumber);
  void Close();

  Q_INVOKABLE void BackButtonClick();
  Q_INVOKABLE void OnMaintenanceInfoClick();
  Q_INVOKABLE void SelectVoiceChatMode(bool isVoiceChatEnabled);

 private:
  QCoro::Task<> FindMatchButton(int playerNumber, int index);
  void Enter(int playerNumber, const ArenaItemData& arena);

  PermissionCtrl permissionCtrl;
  std::unique_ptr<QObject> watch;  // of the arenas' maintenance, while they are shown
  Loads entries{loading};          // the ways into a match
};
