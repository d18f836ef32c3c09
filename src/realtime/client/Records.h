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

  static constexpr auto Fields() {
    return std::tuple(
        JsonField("user_id", &UserPresence::UserId), JsonField("session_id", &UserPresence::SessionId),
        JsonField("username", &UserPresence::Username), JsonField("status", &UserPresence::Status),
        JsonField("persistence", &UserPresence::Persistence));
  }
};

struct PresenceEvent {  // of a match, a party, a chat, or the friends' status
  QString MatchId;
  QString PartyId;
  QString ChannelId;
  QList<UserPresence> Joins;
  QList<UserPresence> Leaves;

  static constexpr auto Fields() {
    return std::tuple(JsonField("match_id", &PresenceEvent::MatchId),
                      JsonField("party_id", &PresenceEvent::PartyId),
                      JsonField("channel_id", &PresenceEvent::ChannelId),
                      JsonField("joins", &PresenceEvent::Joins), JsonField("leaves", &PresenceEvent::Leaves));
  }
};

struct RealtimeMatch {
  QString MatchId;
  bool Authoritative = false;
  QString Label;
  int Size = 0;
  QList<UserPresence> Presences;
  UserPresence Self;

  static constexpr auto Fields() {
    return std::tuple(JsonField("match_id", &RealtimeMatch::MatchId),
                      JsonField("authoritative", &RealtimeMatch::Authoritative),
                      JsonField("label", &RealtimeMatch::Label), JsonField("size", &RealtimeMatch::Size),
                      JsonField("presences", &RealtimeMatch::Presences),
                      JsonField("self", &RealtimeMatch::Self));
  }
};

struct RealtimeState {  // sent within a match or a party
  QString MatchId;
  QString PartyId;
  std::optional<UserPresence> Presence;  // none when the server itself speaks
  qint64 OpCode = 0;
  QString Data;  // base64

  QByteArray Bytes() const { return QByteArray::fromBase64(Data.toLatin1()); }

  static constexpr auto Fields() {
    return std::tuple(JsonField("match_id", &RealtimeState::MatchId),
                      JsonField("party_id", &RealtimeState::PartyId),
                      JsonField("presence", &RealtimeState::Presence),
                      JsonField("op_code", &RealtimeState::OpCode), JsonField("data", &RealtimeState::Data));
  }
};

struct MatchmakerUser {
  UserPresence Presence;
  QString PartyId;
  OrderedMap<QString, QString> StringProperties;

  static constexpr auto Fields() {
    return std::tuple(JsonField("presence", &MatchmakerUser::Presence),
                      JsonField("party_id", &MatchmakerUser::PartyId),
                      JsonField("string_properties", &MatchmakerUser::StringProperties));
  }
};

struct MatchmakerMatched {
  QString Ticket;
  QString MatchId;  // or a token, where the server made no match of its own
  QString Token;
  QList<MatchmakerUser> Users;
  MatchmakerUser Self;

  static constexpr auto Fields() {
    return std::tuple(
        JsonField("ticket", &MatchmakerMatched::Ticket), JsonField("match_id", &MatchmakerMatched::MatchId),
        JsonField("token", &MatchmakerMatched::Token), JsonField("users", &MatchmakerMatched::Users),
        JsonField("self", &MatchmakerMatched::Self));
  }
};

struct RealtimeParty {
  QString PartyId;
  bool Open = false;
  int MaxSize = 0;
  UserPresence Self;
  UserPresence Leader;
  QList<UserPresence> Presences;

  static constexpr auto Fields() {
    return std::tuple(JsonField("party_id", &RealtimeParty::PartyId), JsonField("open", &RealtimeParty::Open),
                      JsonField("max_size", &RealtimeParty::MaxSize), JsonField("self", &RealtimeParty::Self),
                      JsonField("leader", &RealtimeParty::Leader),
                      JsonField("presences", &RealtimeParty::Presences));
  }
};

struct PartyLeader {
  QString PartyId;
  UserPresence Presence;

  static constexpr auto Fields() {
    return std::tuple(JsonField("party_id", &PartyLeader::PartyId),
                      JsonField("presence", &PartyLeader::Presence));
  }
};

struct PartyTicket {  // also the event that a party was closed, which names only the party
  QString PartyId;
  QString Ticket;

  static constexpr auto Fields() {
    return std::tuple(JsonField("party_id", &PartyTicket::PartyId),
                      JsonField("ticket", &PartyTicket::Ticket));
  }
};

struct PartyJoinRequest {
  QString PartyId;
  QList<UserPresence> Presences;

  static constexpr auto Fields() {
    return std::tuple(JsonField("party_id", &PartyJoinRequest::PartyId),
                      JsonField("presences", &PartyJoinRequest::Presences));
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

  static constexpr auto Fields() {
    return std::tuple(
        JsonField("id", &RealtimeChannel::Id), JsonField("presences", &RealtimeChannel::Presences),
        JsonField("self", &RealtimeChannel::Self), JsonField("room_name", &RealtimeChannel::RoomName),
        JsonField("group_id", &RealtimeChannel::GroupId),
        JsonField("user_id_one", &RealtimeChannel::UserIdOne),
        JsonField("user_id_two", &RealtimeChannel::UserIdTwo));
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

  static constexpr auto Fields() {
    return std::tuple(
        JsonField("channel_id", &ChannelMessage::ChannelId),
        JsonField("message_id", &ChannelMessage::MessageId), JsonField("code", &ChannelMessage::Code),
        JsonField("sender_id", &ChannelMessage::SenderId), JsonField("username", &ChannelMessage::Username),
        JsonField("content", &ChannelMessage::Content), JsonField("create_time", &ChannelMessage::CreateTime),
        JsonField("update_time", &ChannelMessage::UpdateTime),
        JsonField("persistent", &ChannelMessage::Persistent), JsonField("group_id", &ChannelMessage::GroupId),
        JsonField("user_id_one", &ChannelMessage::UserIdOne),
        JsonField("user_id_two", &ChannelMessage::UserIdTwo));
  }
};

struct ChannelMessageList {
  GuardedList<ChannelMessage> Messages;
  QString NextCursor;
  QString PrevCursor;
  QString CacheableCursor;

  static constexpr auto Fields() {
    return std::tuple(JsonField("messages", &ChannelMessageList::Messages),
                      JsonField("next_cursor", &ChannelMessageList::NextCursor),
                      JsonField("prev_cursor", &ChannelMessageList::PrevCursor),
                      JsonField("cacheable_cursor", &ChannelMessageList::CacheableCursor));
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

  static constexpr auto Fields() {
    return std::tuple(
        JsonField("id", &RealtimeNotification::Id), JsonField("subject", &RealtimeNotification::Subject),
        JsonField("content", &RealtimeNotification::Content), JsonField("code", &RealtimeNotification::Code),
        JsonField("sender_id", &RealtimeNotification::SenderId),
        JsonField("create_time", &RealtimeNotification::CreateTime),
        JsonField("persistent", &RealtimeNotification::Persistent));
  }
};

struct NotificationList {
  GuardedList<RealtimeNotification> Notifications;
  QString CacheableCursor;

  static constexpr auto Fields() {
    return std::tuple(JsonField("notifications", &NotificationList::Notifications),
                      JsonField("cacheable_cursor", &NotificationList::CacheableCursor));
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

  static constexpr auto Fields() {
    return std::tuple(
        JsonField("id", &RealtimeUser::Id), JsonField("username", &RealtimeUser::Username),
        JsonField("display_name", &RealtimeUser::DisplayName),
        JsonField("avatar_url", &RealtimeUser::AvatarUrl), JsonField("lang_tag", &RealtimeUser::LangTag),
        JsonField("location", &RealtimeUser::Location), JsonField("timezone", &RealtimeUser::Timezone),
        JsonField("metadata", &RealtimeUser::Metadata), JsonField("online", &RealtimeUser::Online),
        JsonField("edge_count", &RealtimeUser::EdgeCount),
        JsonField("create_time", &RealtimeUser::CreateTime),
        JsonField("update_time", &RealtimeUser::UpdateTime));
  }
};

struct RealtimeAccount {
  RealtimeUser User;
  QString Wallet;
  QString CustomId;

  static constexpr auto Fields() {
    return std::tuple(JsonField("user", &RealtimeAccount::User),
                      JsonField("wallet", &RealtimeAccount::Wallet),
                      JsonField("custom_id", &RealtimeAccount::CustomId));
  }
};

struct RealtimeUsers {
  GuardedList<RealtimeUser> Users;

  static constexpr auto Fields() { return std::tuple(JsonField("users", &RealtimeUsers::Users)); }
};

enum class FriendState { Mutual = 0, InvitationSent = 1, InvitationReceived = 2, Blocked = 3 };

struct RealtimeFriend {
  RealtimeUser User;
  FriendState State = FriendState::Mutual;
  QString UpdateTime;

  static constexpr auto Fields() {
    return std::tuple(JsonField("user", &RealtimeFriend::User), JsonField("state", &RealtimeFriend::State),
                      JsonField("update_time", &RealtimeFriend::UpdateTime));
  }
};

struct FriendList {
  GuardedList<RealtimeFriend> Friends;
  QString Cursor;

  static constexpr auto Fields() {
    return std::tuple(JsonField("friends", &FriendList::Friends), JsonField("cursor", &FriendList::Cursor));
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

  static constexpr auto Fields() {
    return std::tuple(
        JsonField("id", &RealtimeGroup::Id), JsonField("creator_id", &RealtimeGroup::CreatorId),
        JsonField("name", &RealtimeGroup::Name), JsonField("description", &RealtimeGroup::Description),
        JsonField("lang_tag", &RealtimeGroup::LangTag), JsonField("metadata", &RealtimeGroup::Metadata),
        JsonField("avatar_url", &RealtimeGroup::AvatarUrl), JsonField("open", &RealtimeGroup::Open),
        JsonField("edge_count", &RealtimeGroup::EdgeCount), JsonField("max_count", &RealtimeGroup::MaxCount),
        JsonField("create_time", &RealtimeGroup::CreateTime),
        JsonField("update_time", &RealtimeGroup::UpdateTime));
  }
};

struct GroupList {
  GuardedList<RealtimeGroup> Groups;
  QString Cursor;

  static constexpr auto Fields() {
    return std::tuple(JsonField("groups", &GroupList::Groups), JsonField("cursor", &GroupList::Cursor));
  }
};

struct GroupUser {
  RealtimeUser User;
  int State = 0;

  static constexpr auto Fields() {
    return std::tuple(JsonField("user", &GroupUser::User), JsonField("state", &GroupUser::State));
  }
};

struct GroupUserList {
  GuardedList<GroupUser> GroupUsers;
  QString Cursor;

  static constexpr auto Fields() {
    return std::tuple(JsonField("group_users", &GroupUserList::GroupUsers),
                      JsonField("cursor", &GroupUserList::Cursor));
  }
};

struct UserGroup {
  RealtimeGroup Group;
  int State = 0;

  static constexpr auto Fields() {
    return std::tuple(JsonField("group", &UserGroup::Group), JsonField("state", &UserGroup::State));
  }
};

struct UserGroupList {
  GuardedList<UserGroup> UserGroups;
  QString Cursor;

  static constexpr auto Fields() {
    return std::tuple(JsonField("user_groups", &UserGroupList::UserGroups),
                      JsonField("cursor", &UserGroupList::Cursor));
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

  static constexpr auto Fields() {
    return std::tuple(JsonField("collection", &StorageObject::Collection),
                      JsonField("key", &StorageObject::Key), JsonField("user_id", &StorageObject::UserId),
                      JsonField("value", &StorageObject::Value),
                      JsonField("version", &StorageObject::Version),
                      JsonField("permission_read", &StorageObject::PermissionRead),
                      JsonField("permission_write", &StorageObject::PermissionWrite),
                      JsonField("create_time", &StorageObject::CreateTime),
                      JsonField("update_time", &StorageObject::UpdateTime));
  }
};

struct StorageObjects {
  QList<StorageObject> Objects;

  static constexpr auto Fields() { return std::tuple(JsonField("objects", &StorageObjects::Objects)); }
};

struct LeaderboardRecord {
  QString LeaderboardId;
  QString OwnerId;
  QString Username;
  qint64 Score = 0;
  QString Metadata;  // JSON
  qint64 Rank = 0;
  QString ExpiryTime;  // of the board's present season

  static constexpr auto Fields() {
    return std::tuple(
        JsonField("leaderboard_id", &LeaderboardRecord::LeaderboardId),
        JsonField("owner_id", &LeaderboardRecord::OwnerId),
        JsonField("username", &LeaderboardRecord::Username), JsonField("score", &LeaderboardRecord::Score),
        JsonField("metadata", &LeaderboardRecord::Metadata), JsonField("rank", &LeaderboardRecord::Rank),
        JsonField("expiry_time", &LeaderboardRecord::ExpiryTime));
  }
};

struct LeaderboardRecordList {
  GuardedList<LeaderboardRecord> Records;
  GuardedList<LeaderboardRecord> OwnerRecords;
  QString NextCursor;
  QString PrevCursor;

  static constexpr auto Fields() {
    return std::tuple(JsonField("records", &LeaderboardRecordList::Records),
                      JsonField("owner_records", &LeaderboardRecordList::OwnerRecords),
                      JsonField("next_cursor", &LeaderboardRecordList::NextCursor),
                      JsonField("prev_cursor", &LeaderboardRecordList::PrevCursor));
  }
};
