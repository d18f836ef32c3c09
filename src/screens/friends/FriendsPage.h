#pragma once

#include "frame/Page.h"
#include "frame/ui/TabManager.h"
#include "screens/friends/FriendSection.h"
#include "screens/friends/MessagesSection.h"

class Panel;

// The friends' tab: who is around, and what was said last.
class FriendsPage : public Page {
  Q_OBJECT
  QML_ELEMENT
  QML_UNCREATABLE("part of the home screen")

 public:
  enum Tab { FriendsTab, MessagesTab };
  Q_ENUM(Tab)

  StoredChats chats;

  VIEW_OBJECT(TabManager, tabManager){TabType::EmbededTab, FriendsTab};
  VIEW_OBJECT(FriendSection, friendSection){chats};
  VIEW_OBJECT(MessagesSection, messagesSection){chats};

  FriendsPage();
  void OnShown() override { ShowTab(tabManager.currentIndex); }

  static void OpenInPlaceOf(const Panel* panel);  // unless that isn't on top any more

 private:
  void ShowTab(int tab) { tab == FriendsTab ? friendSection.Setup() : messagesSection.Setup(); }
};
