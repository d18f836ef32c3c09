#pragma once

#include "screens/chat/ChatLine.h"
#include "screens/clan/chat/GroupChatHistory.h"
#include "screens/clan/chat/GroupChatMessageTooltip.h"
#include "screens/clan/donations/GroupChatDonations.h"

// The clan's chat. All that happens in it comes as messages of its channel, the player's own words included;
// here each finds its place.
class GroupChatPresenter : public QObject {
  Q_OBJECT
  QML_ELEMENT
  QML_UNCREATABLE("part of the clan's tab")

 public:
  GroupChatPersons persons;

  VIEW(bool, loading){false};
  VIEW(bool, isLoaded){false};
  VIEW_OBJECT(GroupChatHistory, history){persons};
  VIEW_OBJECT(PinedMessages, pins){persons};
  VIEW_OBJECT(GroupChatDonations, donations){pins};
  VIEW_OBJECT(ChatLine, line);
  VIEW_OBJECT(GroupChatMessageTooltip, groupChatMessageTooltip);

  ~GroupChatPresenter() override { SetInSight(false); }

  void Setup();  // each time it comes into sight; what has been loaded stays
  void OnHidden();
  void ClearData();
  Q_INVOKABLE void OnMessageItemClick(GroupChatMessageItemPresenter* item);

  static QCoro::Task<> SeeNewest();  // what is there by now has been seen

 signals:
  void playerWrote();  // the newest message is shown at once

 private:
  void BeginChat();
  QCoro::Task<bool> LoadChat(Load load);
  QCoro::Task<> FollowClan();
  void ReceivedMessage(const ChannelMessage& message);
  void Change(const ChannelMessage& message);
  void Remove(const QString& messageId);
  void Add(const ChannelMessage& message);
  void SetInSight(bool isInSight);

  QString clanId;  // whose chat it is
  bool inSight = false;
  QList<ChannelMessage> waiting;      // for the first page
  std::unique_ptr<QObject> listener;  // while there is a chat
  Loads loads{loading};
};
