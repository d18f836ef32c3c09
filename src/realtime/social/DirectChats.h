#pragma once

#include "model/DirectChatChannels.h"
#include "realtime/UserRecords.h"
#include "realtime/social/ChatChannels.h"
#include "realtime/social/Friends.h"

// The chats with each friend, and the notices of messages that wait there.
class DirectChats {
 public:
  DirectChats(NakamaConnection& connection, UserRecords& users, Friends& friends, ChatChannels& channels);

  std::optional<RealtimeChannel> chatChannel;  // the one joined last
  QString openDirectChat;  // on screen, by the friend's realtime user name: needs no notices
  // Friends who wrote and were announced. Opening the chat with one takes the name out, so that the next
  // message is announced again.
  QStringList mutedNotificationNakamaUsernameList;

  // Asks the other to be a friend, or accepts where he has asked. A new friend is followed, and the chat with
  // him is joined. False when the player has too many friends, who is then told so.
  QCoro::Task<bool> Befriend(QString userId);
  QCoro::Task<> MeetNewFriend(QString userId);  // who has accepted, too

  // These fail when the server refuses.
  // None for who is no friend. This device remembers the chat.
  QCoro::Task<std::optional<RealtimeChannel>> JoinDirectChatByUsername(QString nakamaUsername);
  // He began it: this device remembers the chat, and the player hears of what was said before it did.
  QCoro::Task<> HearFirstWords(QString nakamaUsername);
  // Of those who are there, one after another; then forgets the chats with former friends.
  QCoro::Task<> JoinDirectChatAllMutualFriend();
  void ForgetFormerFriends();  // what this device remembers of their chats

  QCoro::Task<> NotifyNotReadDirectMessage();  // only once

 private:
  QCoro::Task<RealtimeChannel> Join(QString userId);
  QCoro::Task<> NotifyIfNotRead(QString nakamaUsername, DirectChatChannelPersistentData chat);
  void OnReceivedDirectMessage(const ChannelMessage& message);
  void Announce(const QString& nakamaUsername, const UserSmallData& card);  // unless he was already

  NakamaConnection& connection;
  UserRecords& users;
  Friends& friends;
  ChatChannels& channels;
  bool IsNotifyNotReadDirectMessageRunned = false;
};
