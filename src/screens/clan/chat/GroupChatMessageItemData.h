#pragma once

#include "realtime/client/Records.h"
#include "realtime/social/ChatRecords.h"

enum class GroupChatMessageTypeEnum {
  String = 0,
  StickerChatDataType = 1,
  GroupPartyInvite = 2,
  GroupJoinRequest = 3,
  GroupJoinedAlert = 4,
  GroupAddedToGroupAlert = 5,
  GroupLeftAlert = 6,
  GroupKickAlert = 7,
  GroupPromoteAlert = 8,
  GroupDemoteAlert = 9,
  GroupLevelUp = 10,
  GroupDonationRequest = 11,
  UnsupportedMessage = 12,
};

// One thing in the clan's chat, read from a message of its channel.
struct GroupChatMessageItemData {
  QString messageID;
  QString writerId;          // at the realtime server
  QString velmoraNumericId;  // whom it counts as from
  GroupChatMessageTypeEnum groupChatMessageType = GroupChatMessageTypeEnum::UnsupportedMessage;

  // What its kind carries; the others stay empty.
  QString messageString;
  StickerChatDataType stickerChatData;
  GroupPartyInviteData groupPartyInviteData;
  GroupJoinRequestData groupJoinRequestData;
  GroupLevelUpData groupLevelUpData;
  GroupDonationRequestData groupDonationRequestData;

  // None for what isn't shown here. What can't be read is there all the same, as unsupported.
  static std::optional<GroupChatMessageItemData> Read(const ChannelMessage& message);
  // Of a message that was written anew; none for what doesn't change.
  static std::optional<GroupChatMessageItemData> ReadChange(const ChannelMessage& message);
};

bool IsDonationAvailable();  // as the server tells after each connection
