#pragma once

#include <QCoro/QCoroTask>

#include "platform/Rows.h"
#include "screens/friends/chat/ChatViewItem.h"

// The messages of the chat.
class ChatViewManager : public QObject {
  Q_OBJECT
  QML_ELEMENT
  QML_UNCREATABLE("part of the chat")

 public:
  VIEW_ROWS(ChatViewItem, messages);  // the newest first

  QString channelId;

  bool AddPage(const QList<ChannelMessage>& page);  // older than those that are here; whether any is shown
  void ReceivedMessage(const ChannelMessage& message);
  Q_INVOKABLE void OpenPopupRemoveMessage(ChatViewItem* item);

 signals:
  void received();  // the newest message is shown at once

 private:
  void RemoveItem(const QString& messageId);
  ChatViewItem* Find(const QString& messageId) const;
  QCoro::Task<> RemoveMessage(QString messageId);
};
