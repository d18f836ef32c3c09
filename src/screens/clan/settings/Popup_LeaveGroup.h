#pragma once

#include <QCoro/QCoroTask>

#include "frame/ClickPopup.h"
#include "frame/Load.h"
#include "model/GroupMemberStatus.h"
#include "realtime/client/Records.h"

// Asks before the player leaves his clan. Its leader takes the whole clan with him.
class Popup_LeaveGroup : public ClickPopup {
  Q_OBJECT
  QML_ELEMENT
  QML_UNCREATABLE("opened by the coordinator")

 public:
  VIEW(QUrl, groupAvatar);
  VIEW(bool, leader){false};
  VIEW(bool, busy){false};

  void Setup(const RealtimeGroup& group, GroupMemberStatus selfStatus);
  Q_INVOKABLE void OnYesButton();
  Q_INVOKABLE void OnNoButton();

 private:
  QCoro::Task<> Leave();

  RealtimeGroup group;
  Loads leaving{busy};
};
