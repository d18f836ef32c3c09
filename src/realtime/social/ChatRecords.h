#pragma once

#include "model/MatchNames.h"
#include "model/StickerNumber.h"
#include "model/UserSmallData.h"
#include "platform/GuardedList.h"

// What chat messages carry beside plain text. The names of these records travel with them.

struct StickerChatDataType {
  int stickerPackIndex = 0;
  StickerNumber stickerNumber = StickerNumber::None;

  static constexpr auto Fields() {
    return std::tuple(JsonField("stickerPackIndex", &StickerChatDataType::stickerPackIndex),
                      JsonField("stickerNumber", &StickerChatDataType::stickerNumber));
  }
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

  static constexpr auto Fields() {
    using Data = GroupPartyInviteData;
    return std::tuple(JsonField("avatarProfileTypeIndex", &Data::avatarProfileTypeIndex),
                      JsonField("frameProfileTypeIndex", &Data::frameProfileTypeIndex),
                      JsonField("name", &Data::name), JsonField("level", &Data::level),
                      JsonField("arena", &Data::arena), JsonField("betAmount", &Data::betAmount),
                      JsonField("arenaId", &Data::arenaId), JsonField("partyState", &Data::partyState),
                      JsonField("partyID", &Data::partyID));
  }
};

struct GroupJoinRequestData {
  UserSmallData userSmallData;
  QString nakamaUserId;

  static constexpr auto Fields() {
    return std::tuple(JsonField("userSmallData", &GroupJoinRequestData::userSmallData),
                      JsonField("nakamaUserId", &GroupJoinRequestData::nakamaUserId));
  }
};

struct GroupLevelUpData {
  QString level;

  static constexpr auto Fields() { return std::tuple(JsonField("level", &GroupLevelUpData::level)); }
};

struct Donator {
  UserSmallData SmallData;
  int DonationsCount = 0;

  static constexpr auto Fields() {
    return std::tuple(JsonField("small_data", &Donator::SmallData),
                      JsonField("count", &Donator::DonationsCount));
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

  static constexpr auto Fields() {
    using Data = GroupDonationRequestData;
    return std::tuple(JsonField("display_name", &Data::DisplayName), JsonField("id", &Data::ID),
                      JsonField("reroll_max_count", &Data::RerollMaxCount),
                      JsonField("reroll_current_count", &Data::RerollCurrentCount),
                      JsonField("cost", &Data::Cost), JsonField("donation_limit", &Data::DonationLimit),
                      JsonField("group_xp_reward_count", &Data::GroupXpRewardCount),
                      JsonField("user_xp_reward_count", &Data::UserXpRewardCount),
                      JsonField("donators", &Data::Donators));
  }
};

// A message that stays in sight of the clan.
struct PinedMessageStruct {
  QString type;  // the name of the record
  QString channelID;
  QString userID;  // who wrote it
  QString messageID;
  GroupDonationRequestData content;

  static constexpr auto Fields() {
    return std::tuple(JsonField("type", &PinedMessageStruct::type),
                      JsonField("channel_id", &PinedMessageStruct::channelID),
                      JsonField("uuid", &PinedMessageStruct::userID),
                      JsonField("message_id", &PinedMessageStruct::messageID),
                      JsonField("content", &PinedMessageStruct::content));
  }
};
