#pragma once

#include "frame/look/PlayerView.h"
#include "screens/party/PartyMemberState.h"

// A seat of the party lobby, taken or not.
class PartyUIItem : public PlayerView {
  Q_OBJECT
  QML_ELEMENT
  QML_UNCREATABLE("part of the party lobby")

 public:
  static constexpr double noticeTime = 3.7;  // whatever is said over a seat

  VIEW(bool, taken){false};
  VIEW(bool, leaderMark){false};
  VIEW(bool, ready){false};
  VIEW(bool, notReady){false};  // neither: nobody waits for this player
  VIEW(bool, kickButton){false};
  VIEW(bool, addGroup){false};  // a friend can be invited here
  VIEW(bool, lockedButton){false};
  VIEW(bool, lockedNotice){false};
  VIEW(QString, chatText);

  void SetBlank(PartyMemberState role);
  void SetMember(const UserSmallData& player);
  void SetReady(bool isReady);
  void ShowChatMsg(const QString& msg);
  Q_INVOKABLE void ShowLockedNotice();

 private:
  void Clear();
};
