#pragma once

#include "platform/OrderedMap.h"
#include "platform/Rows.h"
#include "screens/friends/FriendItemPresenter.h"
#include "screens/friends/StoredChats.h"

struct FriendData;

// The player's friends: those who are there and who wrote stand above the others.
class FriendSection : public QObject {
  Q_OBJECT
  QML_ELEMENT
  QML_UNCREATABLE("part of the friends' tab")

 public:
  VIEW(bool, loading){false};
  VIEW(bool, nothingText){false};
  VIEW(bool, unread){false};        // somebody's words
  VIEW(QString, friendsText);       // how many there are
  VIEW(QString, inviteFriendText);  // the number by which others find the player
  VIEW_ROWS(FriendItemPresenter, friends);

  explicit FriendSection(StoredChats& chats) : chats(chats) {}

  void Setup();  // each time it is shown
  Q_INVOKABLE void InviteFriendButton();

 private:
  QCoro::Task<bool> LoadFriends(Load load);
  void SetupSection();
  void ShowTotals();
  void ReIndexFriendsBasedMessages(const QList<StoredChat>& chats);
  void FollowEvents();
  FriendItemPresenter* CreateFriendItem(const QString& nakamaUsername, const FriendData& known);
  FriendItemPresenter* RowOf(const QString& nakamaUsername) const;
  int GetFirstUnchatIndex() const;
  void MoveItemToTop(FriendItemPresenter* row) { friends.Move(row, 0); }

  void FriendDictionaryRecivedChange(const QString& nakamaUsername);
  void UpdateItem(const StoredChat& chat);

  StoredChats& chats;
  OrderedMap<QString, FriendItemPresenter*> friendsItemDict;  // by numeric id, in the order of their making
  bool isInitialized = false;
  Loads loads{loading};
};
