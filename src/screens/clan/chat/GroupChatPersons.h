#pragma once

#include "model/GroupMemberStatus.h"
#include "realtime/client/Records.h"
#include "screens/chat/ChatTypes.h"

// Who is behind a message.
struct GroupChatPersonInfo {
  ChatPersonTypeEnum chatPersonTypeEnum = ChatPersonTypeEnum::Left;
  GroupMemberStatus memberStatus = GroupMemberStatus::Member;
  QString velmoraNumericId;
  QString name;

  bool operator==(const GroupChatPersonInfo&) const = default;
};

// Everybody who is behind the clan's messages, by numeric id.
class GroupChatPersons {
 public:
  void Learn(const QList<GroupUser>& members);  // who isn't among them any more keeps his name
  GroupChatPersonInfo GetGroupChatPersonInfo(const QString& id) const;  // a placeholder for strangers
  void Clear() { persons.Clear(); }

 private:
  OrderedMap<QString, GroupChatPersonInfo> persons;
};
