#include "screens/clan/chat/GroupChatMessageItemData.h"

#include "model/AccountManager.h"
#include "model/GameConfigurationManager.h"
#include "platform/Guarded.h"
#include "realtime/social/ChatContent.h"
#include "screens/chat/ChatTypes.h"
#include "services/texts/UtilityService.h"

using Item = GroupChatMessageItemData;
using Kind = GroupChatMessageTypeEnum;

// By the message's code: what happens to the members.
static const OrderedMap<int, Kind> alerts{{3, Kind::GroupJoinedAlert},  {4, Kind::GroupAddedToGroupAlert},
                                          {5, Kind::GroupLeftAlert},    {6, Kind::GroupKickAlert},
                                          {7, Kind::GroupPromoteAlert}, {9, Kind::GroupDemoteAlert}};

bool IsDonationAvailable() {
  for (const FeatureScope& scope : Configuration()->FeaturesScopeList)
    if (scope.Feature == Feature::Donation) return scope.Available;
  return false;
}

static bool IsShownHere(const ChatContent& content) {
  if (content.Holds<StickerChatDataType>()) return AreStickersShown();
  return !content.Holds<GroupDonationRequestData>() || IsDonationAvailable();
}

// Fills the item last: until all is read, it is unsupported.
static void ReadContent(const ChatContent& content, Item& item) {
  const auto take = [&]<class Record>(Kind kind, Record Item::*record) {
    if (!content.Holds<Record>()) return;
    item.*record = content.As<Record>();
    item.groupChatMessageType = kind;
  };
  take(Kind::String, &Item::messageString);
  take(Kind::StickerChatDataType, &Item::stickerChatData);
  take(Kind::GroupPartyInvite, &Item::groupPartyInviteData);
  take(Kind::GroupJoinRequest, &Item::groupJoinRequestData);
  take(Kind::GroupLevelUp, &Item::groupLevelUpData);
  take(Kind::GroupDonationRequest, &Item::groupDonationRequestData);
}

static Item From(const ChannelMessage& message) {
  Item item;
  item.messageID = message.MessageId;
  item.writerId = message.SenderId;
  item.velmoraNumericId = UtilityService::GetVelmoraNumericId(message.Username);
  return item;
}

std::optional<Item> Item::Read(const ChannelMessage& message) {
  Item item = From(message);
  if (message.Code != 0) {
    const Kind* alert = alerts.Find(message.Code);
    if (!alert) return std::nullopt;
    item.groupChatMessageType = *alert;
    return item;
  }
  bool isShown = true;
  Guarded("a clan's message", [&] {
    const ChatContent content = ChatContent::Read(message.Content);
    isShown = IsShownHere(content);
    if (isShown) ReadContent(content, item);
  });
  if (!isShown) return std::nullopt;
  // The server writes for the clan; somebody who wants in isn't a member yet.
  if (item.groupChatMessageType == Kind::GroupLevelUp ||
      item.groupChatMessageType == Kind::GroupDonationRequest)
    item.velmoraNumericId = Account()->userModel->velmoraNumericId;
  if (item.groupChatMessageType == Kind::GroupJoinRequest)
    item.velmoraNumericId = item.groupJoinRequestData.userSmallData.velmoraNumericId;
  return item;
}

std::optional<Item> Item::ReadChange(const ChannelMessage& message) {
  Item item = From(message);
  Guarded("a clan's message", [&] { ReadContent(ChatContent::Read(message.Content), item); });
  const bool changes = item.groupChatMessageType == Kind::GroupPartyInvite ||
                       item.groupChatMessageType == Kind::GroupDonationRequest;
  return changes ? std::optional(item) : std::nullopt;
}
