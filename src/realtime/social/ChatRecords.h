#pragma once

#include "model/MatchNames.h"
#include "model/StickerNumber.h"
#include "model/UserSmallData.h"
#include "platform/GuardedList.h"

// What chat messages carry beside plain text. The names of these records travel with them.

struct StickerChatDataType {
  int stickerPackIndex = 0;
  StickerNumber stickerNumber = StickerNumber::None;

  JSON_FIELDS(StickerChatDataType, stickerPackIndex, stickerNumber)
};

enum class PartyState { OpenTojoin = 0, Full = 1, MatchStarted = 2 };

// An invitation of the whole clan into the sender's party.
struct GroupPartyInviteData {
  int avatarProfileTypeIndex = 0;
  int frameProfileTypeIndex = 0;
  QString name;
  int level = 0;
  Arena_Type arena = Arena_Type::Arena_Tehran;
  qint64 betAmount = 0;
  int arenaId = 0;
  PartyState partyState = PartyState::OpenTojoin;
  QString partyID;

  JSON_FIELDS(GroupPartyInviteData, avatarProfileTypeIndex, frameProfileTypeIndex, name, level, arena,
              betAmount, arenaId, partyState, partyID)
};

struct GroupJoinRequestData {
  UserSmallData userSmallData;
  QString nakamaUserId;

  JSON_FIELDS(GroupJoinRequestData, userSmallData, nakamaUserId)
};

struct GroupLevelUpData {
  QString level;

  JSON_FIELDS(GroupLevelUpData, level)
};

struct Donator {
  UserSmallData SmallData;
  int DonationsCount = 0;

  static void Fields(auto&& field) {
    field("small_data", &Donator::SmallData);
    field("count", &Donator::DonationsCount);
  }
};

// A member's request for re-rolls, which the server writes anew with each donation.
struct GroupDonationRequestData {
  QString DisplayName;
  QString ID;  // the requester's numeric id
  int RerollMaxCount = 0;
  int RerollCurrentCount = 0;
  int Cost = 0;           // of one donation, in gems
  int DonationLimit = 0;  // for each donor
  int GroupXpRewardCount = 0;
  int UserXpRewardCount = 0;
  GuardedList<Donator> Donators;

  static void Fields(auto&& field) {
    field("display_name", &GroupDonationRequestData::DisplayName);
    field("id", &GroupDonationRequestData::ID);
    field("reroll_max_count", &GroupDonationRequestData::RerollMaxCount);
    field("reroll_current_count", &GroupDonationRequestData::RerollCurrentCount);
    field("cost", &GroupDonationRequestData::Cost);
    field("donation_limit", &GroupDonationRequestData::DonationLimit);
    field("group_xp_reward_count", &GroupDonationRequestData::GroupXpRewardCount);
    field("user_xp_reward_count", &GroupDonationRequestData::UserXpRewardCount);
    field("donators", &GroupDonationRequestData::Donators);
  }
};

// A message that stays in sight of the clan.
struct PinedMessageStruct {
  QString type;  // the name of the record
  QString channelID;
  QString userID;  // who wrote it
  QString messageID;
  GroupDonationRequestData content;

  static void Fields(auto&& field) {
    field("type", &PinedMessageStruct::type);
    field("channel_id", &PinedMessageStruct::channelID);
    field("uuid", &PinedMessageStruct::userID);
    field("message_id", &PinedMessageStruct::messageID);
    field("content", &PinedMessageStruct::content);
  }
};
