#pragma once

#include "model/ChannelType.h"
#include "platform/GuardedList.h"

// What the realtime server speaks of, in its own words. Members that hold a default value are absent on the
// wire; 64-bit numbers travel as texts.

struct UserPresence {
  QString UserId;
  QString SessionId;
  QString Username;
  QString Status;
  bool Persistence = false;

  static void Fields(auto&& field) {
    field("user_id", &UserPresence::UserId);
    field("session_id", &UserPresence::SessionId);
    field("username", &UserPresence::Username);
    field("status", &UserPresence::Status);
    field("persistence", &UserPresence::Persistence);
  }
};

struct PresenceEvent {  // of a match, a party, a chat, or the friends' status
  QString MatchId;
  QString PartyId;
  QString ChannelId;
  QList<UserPresence> Joins;
  QList<UserPresence> Leaves;

  static void Fields(auto&& field) {
    field("match_id", &PresenceEvent::MatchId);
    field("party_id", &PresenceEvent::PartyId);
    field("channel_id", &PresenceEvent::ChannelId);
    field("joins", &PresenceEvent::Joins);
    field("leaves", &PresenceEvent::Leaves);
  }
};

struct RealtimeMatch {
  QString MatchId;
  bool Authoritative = false;
  QString Label;
  int Size = 0;
  QList<UserPresence> Presences;
  UserPresence Self;

  static void Fields(auto&& field) {
    field("match_id", &RealtimeMatch::MatchId);
    field("authoritative", &RealtimeMatch::Authoritative);
    field("label", &RealtimeMatch::Label);
    field("size", &RealtimeMatch::Size);
    field("presences", &RealtimeMatch::Presences);
    field("self", &RealtimeMatch::Self);
  }
};

struct RealtimeState {  // sent within a match or a party
  QString MatchId;
  QString PartyId;
  std::optional<UserPresence> Presence;  // none when the server itself speaks
  qint64 OpCode = 0;
  QString Data;  // base64

  QByteArray Bytes() const { return QByteArray::fromBase64(Data.toLatin1()); }

  static void Fields(auto&& field) {
    field("match_id", &RealtimeState::MatchId);
    field("party_id", &RealtimeState::PartyId);
    field("presence", &RealtimeState::Presence);
    field("op_code", &RealtimeState::OpCode);
    field("data", &RealtimeState::Data);
  }
};

struct MatchmakerUser {
  UserPresence Presence;
  QString PartyId;
  OrderedMap<QString, QString> StringProperties;

  static void Fields(auto&& field) {
    field("presence", &MatchmakerUser::Presence);
    field("party_id", &MatchmakerUser::PartyId);
    field("string_properties", &MatchmakerUser::StringProperties);
  }
};

struct MatchmakerMatched {
  QString Ticket;
  QString MatchId;  // or a token, where the server made no match of its own
  QString Token;
  QList<MatchmakerUser> Users;
  MatchmakerUser Self;

  static void Fields(auto&& field) {
    field("ticket", &MatchmakerMatched::Ticket);
    field("match_id", &MatchmakerMatched::MatchId);
    field("token", &MatchmakerMatched::Token);
    field("users", &MatchmakerMatched::Users);
    field("self", &MatchmakerMatched::Self);
  }
};

struct RealtimeParty {
  QString PartyId;
  bool Open = false;
  int MaxSize = 0;
  UserPresence Self;
  UserPresence Leader;
  QList<UserPresence> Presences;

  static void Fields(auto&& field) {
    field("party_id", &RealtimeParty::PartyId);
    field("open", &RealtimeParty::Open);
    field("max_size", &RealtimeParty::MaxSize);
    field("self", &RealtimeParty::Self);
    field("leader", &RealtimeParty::Leader);
    field("presences", &RealtimeParty::Presences);
  }
};

struct PartyLeader {
  QString PartyId;
  UserPresence Presence;

  static void Fields(auto&& field) {
    field("party_id", &PartyLeader::PartyId);
    field("presence", &PartyLeader::Presence);
  }
};

struct PartyTicket {  // also the event that a party was closed, which names only the party
  QString PartyId;
  QString Ticket;

  static void Fields(auto&& field) {
    field("party_id", &PartyTicket::PartyId);
    field("ticket", &PartyTicket::Ticket);
  }
};

struct PartyJoinRequest {
  QString PartyId;
  QList<UserPresence> Presences;

  static void Fields(auto&& field) {
    field("party_id", &PartyJoinRequest::PartyId);
    field("presences", &PartyJoinRequest::Presences);
  }
};

struct RealtimeChannel {
  QString Id;
  QList<UserPresence> Presences;
  UserPresence Self;
  QString RoomName;
  QString GroupId;
  QString UserIdOne;
  QString UserIdTwo;

  static void Fields(auto&& field) {
    field("id", &RealtimeChannel::Id);
    field("presences", &RealtimeChannel::Presences);
    field("self", &RealtimeChannel::Self);
    field("room_name", &RealtimeChannel::RoomName);
    field("group_id", &RealtimeChannel::GroupId);
    field("user_id_one", &RealtimeChannel::UserIdOne);
    field("user_id_two", &RealtimeChannel::UserIdTwo);
  }
};

struct ChannelMessage {
  QString ChannelId;
  QString MessageId;
  int Code = 0;  // 0 chat, 1 update, 2 removal, 3 to 9 what happens in a clan
  QString SenderId;
  QString Username;
  QString Content;  // a JSON object
  QString CreateTime;
  QString UpdateTime;
  bool Persistent = false;
  QString GroupId;
  QString UserIdOne;
  QString UserIdTwo;

  static void Fields(auto&& field) {
    field("channel_id", &ChannelMessage::ChannelId);
    field("message_id", &ChannelMessage::MessageId);
    field("code", &ChannelMessage::Code);
    field("sender_id", &ChannelMessage::SenderId);
    field("username", &ChannelMessage::Username);
    field("content", &ChannelMessage::Content);
    field("create_time", &ChannelMessage::CreateTime);
    field("update_time", &ChannelMessage::UpdateTime);
    field("persistent", &ChannelMessage::Persistent);
    field("group_id", &ChannelMessage::GroupId);
    field("user_id_one", &ChannelMessage::UserIdOne);
    field("user_id_two", &ChannelMessage::UserIdTwo);
  }
};

struct ChannelMessageList {
  GuardedList<ChannelMessage> Messages;
  QString NextCursor;
  QString PrevCursor;
  QString CacheableCursor;

  static void Fields(auto&& field) {
    field("messages", &ChannelMessageList::Messages);
    field("next_cursor", &ChannelMessageList::NextCursor);
    field("prev_cursor", &ChannelMessageList::PrevCursor);
    field("cacheable_cursor", &ChannelMessageList::CacheableCursor);
  }
};

struct RealtimeNotification {
  QString Id;
  QString Subject;
  QString Content;  // JSON
  int Code = 0;
  QString SenderId;
  QString CreateTime;
  bool Persistent = false;

  static void Fields(auto&& field) {
    field("id", &RealtimeNotification::Id);
    field("subject", &RealtimeNotification::Subject);
    field("content", &RealtimeNotification::Content);
    field("code", &RealtimeNotification::Code);
    field("sender_id", &RealtimeNotification::SenderId);
    field("create_time", &RealtimeNotification::CreateTime);
    field("persistent", &RealtimeNotification::Persistent);
  }
};

struct NotificationList {
  GuardedList<RealtimeNotification> Notifications;
  QString CacheableCursor;

  static void Fields(auto&& field) {
    field("notifications", &NotificationList::Notifications);
    field("cacheable_cursor", &NotificationList::CacheableCursor);
  }
};

struct RealtimeUser {
  QString Id;
  QString Username;
  QString DisplayName;
  QString AvatarUrl;
  QString LangTag;
  QString Location;
  QString Timezone;
  QString Metadata;  // JSON
  bool Online = false;
  int EdgeCount = 0;
  QString CreateTime;
  QString UpdateTime;

  static void Fields(auto&& field) {
    field("id", &RealtimeUser::Id);
    field("username", &RealtimeUser::Username);
    field("display_name", &RealtimeUser::DisplayName);
    field("avatar_url", &RealtimeUser::AvatarUrl);
    field("lang_tag", &RealtimeUser::LangTag);
    field("location", &RealtimeUser::Location);
    field("timezone", &RealtimeUser::Timezone);
    field("metadata", &RealtimeUser::Metadata);
    field("online", &RealtimeUser::Online);
    field("edge_count", &RealtimeUser::EdgeCount);
    field("create_time", &RealtimeUser::CreateTime);
    field("update_time", &RealtimeUser::UpdateTime);
  }
};

struct RealtimeAccount {
  RealtimeUser User;
  QString Wallet;
  QString CustomId;

  static void Fields(auto&& field) {
    field("user", &RealtimeAccount::User);
    field("wallet", &RealtimeAccount::Wallet);
    field("custom_id", &RealtimeAccount::CustomId);
  }
};

struct RealtimeUsers {
  GuardedList<RealtimeUser> Users;

  static void Fields(auto&& field) { field("users", &RealtimeUsers::Users); }
};

enum class FriendState { Mutual = 0, InvitationSent = 1, InvitationReceived = 2, Blocked = 3 };

struct RealtimeFriend {
  RealtimeUser User;
  FriendState State = FriendState::Mutual;
  QString UpdateTime;

  static void Fields(auto&& field) {
    field("user", &RealtimeFriend::User);
    field("state", &RealtimeFriend::State);
    field("update_time", &RealtimeFriend::UpdateTime);
  }
};

struct FriendList {
  GuardedList<RealtimeFriend> Friends;
  QString Cursor;

  static void Fields(auto&& field) {
    field("friends", &FriendList::Friends);
    field("cursor", &FriendList::Cursor);
  }
};

struct RealtimeGroup {
  QString Id;
  QString CreatorId;
  QString Name;
  QString Description;
  QString LangTag;
  QString Metadata;  // JSON
  QString AvatarUrl;
  bool Open = false;
  int EdgeCount = 0;
  int MaxCount = 0;
  QString CreateTime;
  QString UpdateTime;

  static void Fields(auto&& field) {
    field("id", &RealtimeGroup::Id);
    field("creator_id", &RealtimeGroup::CreatorId);
    field("name", &RealtimeGroup::Name);
    field("description", &RealtimeGroup::Description);
    field("lang_tag", &RealtimeGroup::LangTag);
    field("metadata", &RealtimeGroup::Metadata);
    field("avatar_url", &RealtimeGroup::AvatarUrl);
    field("open", &RealtimeGroup::Open);
    field("edge_count", &RealtimeGroup::EdgeCount);
    field("max_count", &RealtimeGroup::MaxCount);
    field("create_time", &RealtimeGroup::CreateTime);
    field("update_time", &RealtimeGroup::UpdateTime);
  }
};

struct GroupList {
  GuardedList<RealtimeGroup> Groups;
  QString Cursor;

  static void Fields(auto&& field) {
    field("groups", &GroupList::Groups);
    field("cursor", &GroupList::Cursor);
  }
};

struct GroupUser {
  RealtimeUser User;
  int State = 0;

  static void Fields(auto&& field) {
    field("user", &GroupUser::User);
    field("state", &GroupUser::State);
  }
};

struct GroupUserList {
  GuardedList<GroupUser> GroupUsers;
  QString Cursor;

  static void Fields(auto&& field) {
    field("group_users", &GroupUserList::GroupUsers);
    field("cursor", &GroupUserList::Cursor);
  }
};

struct UserGroup {
  RealtimeGroup Group;
  int State = 0;

  static void Fields(auto&& field) {
    field("group", &UserGroup::Group);
    field("state", &UserGroup::State);
  }
};

struct UserGroupList {
  GuardedList<UserGroup> UserGroups;
  QString Cursor;

  static void Fields(auto&& field) {
    field("user_groups", &UserGroupList::UserGroups);
    field("cursor", &UserGroupList::Cursor);
  }
};

struct StorageObject {
  QString Collection;
  QString Key;
  QString UserId;
  QString Value;  // JSON
  QString Version;
  int PermissionRead = 1;
  int PermissionWrite = 1;
  QString CreateTime{};
  QString UpdateTime{};

  static void Fields(auto&& field) {
    field("collection", &StorageObject::Collection);
    field("key", &StorageObject::Key);
    field("user_id", &StorageObject::UserId);
    field("value", &StorageObject::Value);
    field("version", &StorageObject::Version);
    field("permission_read", &StorageObject::PermissionRead);
    field("permission_write", &StorageObject::PermissionWrite);
    field("create_time", &StorageObject::CreateTime);
    field("update_time", &StorageObject::UpdateTime);
  }
};

struct StorageObjects {
  QList<StorageObject> Objects;

  static void Fields(auto&& field) { field("objects", &StorageObjects::Objects); }
};

struct LeaderboardRecord {
  QString LeaderboardId;
  QString OwnerId;
  QString Username;
  qint64 Score = 0;
  QString Metadata;  // JSON
  qint64 Rank = 0;
  QString ExpiryTime;  // of the board's present season

  static void Fields(auto&& field) {
    field("leaderboard_id", &LeaderboardRecord::LeaderboardId);
    field("owner_id", &LeaderboardRecord::OwnerId);
    field("username", &LeaderboardRecord::Username);
    field("score", &LeaderboardRecord::Score);
    field("metadata", &LeaderboardRecord::Metadata);
    field("rank", &LeaderboardRecord::Rank);
    field("expiry_time", &LeaderboardRecord::ExpiryTime);
  }
};

struct LeaderboardRecordList {
  GuardedList<LeaderboardRecord> Records;
  GuardedList<LeaderboardRecord> OwnerRecords;
  QString NextCursor;
  QString PrevCursor;

  static void Fields(auto&& field) {
    field("records", &LeaderboardRecordList::Records);
    field("owner_records", &LeaderboardRecordList::OwnerRecords);
    field("next_cursor", &LeaderboardRecordList::NextCursor);
    field("prev_cursor", &LeaderboardRecordList::PrevCursor);
  }
};
