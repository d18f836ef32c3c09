#pragma once

#include "realtime/social/ChatChannels.h"

// A chat that this device remembers, and what was said last in it.
struct StoredChat {
  QString nakamaUsername;  // the friend's
  QString lastSeenMessageId;
  LastMessage last;

  bool HasMessage() const { return !last.Content.isNull(); }
  bool IsUnread() const;
};

// In stored order; all are asked for at once. With a channel, only the chat that it belongs to.
QCoro::Task<QList<StoredChat>> FetchStoredChats(QString channelId = {});

// The preview of a message: its words or only the first of them, or that it is a sticker. Empty for all else.
QString GetMessageFromJson(const QString& content, bool isShort = false);
