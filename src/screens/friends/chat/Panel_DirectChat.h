#pragma once

#include <optional>

#include "frame/Load.h"
#include "frame/Panel.h"
#include "realtime/social/ChatChannels.h"
#include "screens/clan/chat/ChatLine.h"
#include "screens/friends/chat/ChatPlayerPresenter.h"
#include "screens/friends/chat/ChatViewManager.h"

// Two friends talk.
class Panel_DirectChat : public Panel {
  Q_OBJECT
  QML_ELEMENT
  QML_UNCREATABLE("opened by the coordinator")

 public:
  VIEW(bool, loading){false};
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
  void OnRemoveAllMsgs() { Launch("removing all messages", RemoveAllMessages()); }

 private:
  QCoro::Task<> Join(QString nakamaUsername);
  QCoro::Task<> FetchMessages();
  QCoro::Task<> RemoveAllMessages();
  void FollowEvents();
  void OnReceivedChatMessage(const ChannelMessage& message);
  void MarkSeen(const LastMessage& message);
  QCoro::Task<> SeeNewest();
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
