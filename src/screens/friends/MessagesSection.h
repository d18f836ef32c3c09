#pragma once

#include "platform/Rows.h"
#include "screens/friends/FriendItemPresenter.h"
#include "screens/friends/StoredChats.h"

// The chats with friends in which something was said.
class MessagesSection : public QObject {
  Q_OBJECT
  QML_ELEMENT
  QML_UNCREATABLE("part of the friends' tab")

 public:
  VIEW(bool, loading){false};
  VIEW(bool, nothingText){false};
  VIEW(bool, unread){false};  // any of them
  VIEW_ROWS(FriendItemPresenter, messages);

  explicit MessagesSection(StoredChats& chats) : chats(chats) {}

  void Setup();  // each time it is shown

 private:
  QCoro::Task<> LoadChats();
  void FollowEvents();
  void Show(const StoredChat& chat);
  FriendItemPresenter* RowOf(const QString& nakamaUsername) const;
  void ShowTotals();

  StoredChats& chats;
  bool isInitialized = false;
  Loads loads{loading};
};
