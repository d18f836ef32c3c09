#pragma once

#include <functional>

#include "platform/Rows.h"
#include "screens/arena/ArenaCell.h"
#include "services/device/PermissionCtrl.h"

// The arenas to choose from, one in the middle. A tap on that one confirms it.
class ArenaScrollCtrl : public QObject {
  Q_OBJECT
  QML_ELEMENT
  QML_UNCREATABLE("part of the home screen")

 public:
  using SelectAction = std::function<void(int playerNumber, int index)>;

  VIEW(bool, isFilled){false};
  VIEW(int, selectedIndex){-1};
  VIEW(bool, isVoiceChatEnabled){true};
  VIEW(bool, voiceChatToggle){true};
  VIEW_ROWS(ArenaCell, cells);

  void Setup(int playerNumber, SelectAction selectAction);
  void Leave();  // the picker is put away

  Q_INVOKABLE void UpdateSelection(int index);  // another card came to rest in the middle
  Q_INVOKABLE void SelectCell(int index);       // a card was tapped
  Q_INVOKABLE void ExplainVoiceChat();

 private:
  void OnSelectSelected(int index);
  void SelectFourPlayerArena(int index);
  void SetUpAgain();

  int playerNumber = -1;
  SelectAction OnSelectAction;
  PermissionCtrl permissionCtrl;
  std::unique_ptr<QObject> watch;  // of the arenas' maintenance
};
