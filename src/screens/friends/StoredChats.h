#pragma once

#include <QProperty>
#include <QSet>

#include "frame/Load.h"
#include "platform/Event.h"
#include "realtime/social/ChatChannels.h"

// A chat that this device remembers, and what was said last in it.
struct StoredChat {
  QString nakamaUsername;  // the friend's
  LastMessage seen;
  LastMessage last;  // until the server has told: what was seen

  bool HasMessage() const { return !last.Content.isEmpty(); }
  bool IsUnread() const { return last.IsUnread(seen); }
};

// The chats with friends, for both lists of the friends' tab. The server is asked once for each, and again
// for the one in which something happens.
class StoredChats : public QObject {
 public:
  Event<const StoredChat&> Changed;

  // All that isn't known, at once. What can't be had comes later, by itself.
  QCoro::Task<> Fetch();
  QList<StoredChat> All() const { return chats.Values(); }  // in stored order

 private:
  void FollowEvents();
  void LookUp();
  QCoro::Task<bool> AskForMissing();
  QCoro::Task<bool> AskFor(QString channelId);

  OrderedMap<QString, StoredChat> chats;  // by channel
  QSet<QString> asked;                    // channels in which nothing has happened since
  QHash<QString, int> questions;          // counted for each channel: only the latest answer is true
  std::unique_ptr<QObject> listener;      // since they were first asked for
  QProperty<bool> loading{false};
  Loads loads{loading};
};

// The preview of a message: its words or only the first of them, or that it is a sticker. Empty for all else.
QString GetMessageFromJson(const QString& content, bool isShort = false);
