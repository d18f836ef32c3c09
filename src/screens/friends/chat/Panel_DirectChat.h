#pragma once

#include <optional>

#include "frame/Load.h"
#include "frame/Panel.h"
#include "realtime/social/ChatChannels.h"
#include "screens/chat/ChatLine.h"
#include "screens/friends/chat/ChatPlayerPresenter.h"
#include "screens/friends/chat/ChatViewManager.h"

// The chat with one friend.
class Panel_DirectChat : public Panel {
  Q_OBJECT
  QML_ELEMENT
  QML_UNCREATABLE("opened by the coordinator")

 public:
  VIEW(bool, loading){false};
  VIEW(bool, failed){false};  // the chat can't be had now
  VIEW_OBJECT(ChatPlayerPresenter, chatPlayerPresenter);
  VIEW_OBJECT(ChatViewManager, chatViewManager);
  VIEW_OBJECT(ChatLine, line);

  // In place of the top panel, once the channel is joined.
  static void Open(const QString& nakamaUsername);
  // Without a channel, or with who is no friend, it goes back to the friends.
  void Setup(const std::optional<RealtimeChannel>& channel, const QString& nakamaUsername);
  void Close() override;
  void OnEscapeButton() override { Close(); }
  void OnReleased() override;

  Q_INVOKABLE void FetchPreviousMessage();
  Q_INVOKABLE void TryAgain();
  void OnRemoveAllMsgs() { Launch("removing all messages", RemoveAllMessages()); }

 private:
  QCoro::Task<> Join(QString nakamaUsername);
  bool ShowFriend(const QString& nakamaUsername);  // false for who is none
  QCoro::Task<> FetchMessages();
  QCoro::Task<> RemoveAllMessages();
  void FollowEvents();
  void OnReceivedChatMessage(const ChannelMessage& message);
  // Also when the player has left the chat meanwhile.
  static void MarkSeen(const QString& nakamaUsername, const LastMessage& newest);
  static QCoro::Task<> SeeNewest(QString nakamaUsername, QString channelId);
  template <class Content>
  QCoro::Task<> Send(Content content);

  RealtimeChannel dircetChannel;
  QString nakamauserName;   // the friend's
  QString nextCursor;       // of the next older page
  int messageCounter = -1;  // 0 once it is known that nobody has said anything
  bool isLoaded = false;
  QList<ChannelMessage> waiting;  // for the first page
  Loads loads{loading};
};
