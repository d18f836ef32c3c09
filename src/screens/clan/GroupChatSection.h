#pragma once

#include "screens/clan/GroupChatInformationPresenter.h"
#include "screens/clan/chat/GroupChatPresenter.h"

// The player's clan: its head, and its chat.
class GroupChatSection : public QObject {
  Q_OBJECT
  QML_ELEMENT
  QML_UNCREATABLE("part of the clan's tab")

 public:
  VIEW_OBJECT(GroupChatInformationPresenter, groupChatInformationPresenter);
  VIEW_OBJECT(GroupChatPresenter, groupChatPresenter);

  void Setup();  // each time it is shown
  void OnHidden() { groupChatPresenter.OnHidden(); }
  void ClearData();

 private:
  void ReceivedMessage(const ChannelMessage& message);

  std::unique_ptr<QObject> listener;  // while there is something to show
};
