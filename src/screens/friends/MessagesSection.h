#pragma once

#include "platform/Rows.h"
#include "screens/friends/FriendItemPresenter.h"

struct StoredChat;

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

  void Setup();  // only once, unless it fails

 private:
  QCoro::Task<> UpdateAndRefreshItems();
  void FollowEvents();
  void AddItem(const StoredChat& chat);

  bool isInitialized = false;
  std::unique_ptr<QObject> listener;  // since it was first shown
  Loads loads{loading};
};
