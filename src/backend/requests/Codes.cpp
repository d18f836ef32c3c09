/*
 * Sends gift and referral codes, reads the rewards they bring and builds the list of invitation
 * rewards. A code travels as a single payload field. For the list, ReadInvitation turns each slot
 * but the endless one into an InviteReward, and the result is sorted by priority.
 */
#include "backend/requests/Codes.h"

#include "backend/requests/Reading.h"
#include "services/texts/UtilityService.h"

GiftCodeRequest::GiftCodeRequest(const QString& code)
    : RequestFor(RequestMethod::POST, "api/player/gift-code/", true) {
  Payload["code"] = code;
}

GiftCodeResponse::GiftCodeResponse(const JsonNode& node) {
  const JsonNode package = node["package"];
  // The order of these two loops matters: the header promises the boosters last.
  for (const JsonNode& item : Reading::List(package["items"])) rewards.append(Reading::IndexedReward(item));
  for (const JsonNode& booster : Reading::List(package["boosters"]))
    rewards.append(Reading::BoosterReward(booster));
}

ReferralCodeUseRequest::ReferralCodeUseRequest(const QString& code)
    : RequestFor(RequestMethod::POST, "api/player/referral/use/", true) {
  Payload["referral_code"] = code;
}

ReferralCodeUseResponse::ReferralCodeUseResponse(const JsonNode& node)
    : rewards(Reading::ShownRewards(node["package"]["package"]["items"])) {}

QString ReferralListResponse::ReturnRewardTitleBasedOnPriority(int priority) {
  static const QStringList steps{"first", "second",  "third",  "fourth", "fifth",
                                 "sixth", "seventh", "eighth", "nineth", "tenth"};
  // Priorities count from 1 and the list from 0, so 3 takes steps[2] and gives
  // "third_invitation_reward". Numbers outside 1 to 10, such as 0 or 11, get the general key.
  const QString key = priority >= 1 && priority <= steps.size() ? steps[priority - 1] + "_invitation_reward"
                                                                : QStringLiteral("invitation_reward");
  return Texts()->GetGeneralLocalizedString(key);
}

static InviteReward ReadInvitation(const JsonNode& slot) {
  const JsonNode reward = slot["reward"];
  const auto items = Reading::List(reward["items"]);
  if (items.isEmpty()) throw JsonError("an invitation without a reward");
  const BasicReward basic = Reading::IndexedReward(items.first());
  const CurrencyType type = basic.bundleReward.bundleRewardType;
  // Relies on the order in which CurrencyType declares its values, as does the test against Gem
  // below. One refused reward makes the whole list fail, since nothing here catches the exception.
  if (type > CurrencyType::Piece) throw JsonError("a reward that no invitation brings");

  InviteReward invite;
  invite.bundleReward = basic.bundleReward;
  invite.priority = reward["priority"].ToInt();
  if (type > CurrencyType::Gem) invite.rewardIndex = basic.rewardIndex;
  if (type == CurrencyType::Sticker) invite.rewardInstanceIndex = 1;
  const JsonNode invited = slot["invited"];
  // A free slot gets a title from its priority; a used one is marked as claimed and carries the
  // friend's name and avatar instead.
  if (Reading::IsEmpty(invited)) {
    invite.rewardTitle = ReferralListResponse::ReturnRewardTitleBasedOnPriority(invite.priority);
  } else {
    invite.rewardState = InviteRewardState::Claimed;
    invite.playerName = invited["profile_name"].ToText();
    invite.playerAvatarType = invited["avatar"]["current"].ToInt();
  }
  return invite;
}

ReferralListResponse::ReferralListResponse(const JsonNode& node) {
  // The name is tested before the slot is parsed, so the endless reward never meets the checks in
  // ReadInvitation.
  for (const JsonNode& slot : Reading::List(node))
    if (slot["reward"]["name"].ToText() != "ReferralEndlessReward")
      inviteRewards.append(ReadInvitation(slot));
  std::ranges::stable_sort(inviteRewards, {}, &InviteReward::priority);
}
