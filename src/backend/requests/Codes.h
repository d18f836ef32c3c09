/*
 * Declares the requests for gift codes, referral codes and the referral list, each tied to the
 * response that parses its answer. The two code requests take the text to send; the list request
 * takes nothing.
 */
#pragma once

#include "backend/ServerRequest.h"
#include "model/Rewards.h"

struct GiftCodeResponse : IData {
  explicit GiftCodeResponse(const JsonNode& node);

  QList<BasicReward> rewards;  // the boosters last
};

struct GiftCodeRequest : RequestFor<GiftCodeResponse> {
  explicit GiftCodeRequest(const QString& code);
};

struct ReferralCodeUseResponse : IData {
  explicit ReferralCodeUseResponse(const JsonNode& node);

  QList<BasicReward> rewards;
};

struct ReferralCodeUseRequest : RequestFor<ReferralCodeUseResponse> {
  explicit ReferralCodeUseRequest(const QString& code);
};

// What each invited friend brings, and who was invited.
struct ReferralListResponse : IData {
  explicit ReferralListResponse(const JsonNode& node);
  // Static, because the free function in Codes.cpp that reads a slot has no response at hand.
  static QString ReturnRewardTitleBasedOnPriority(int priority);

  // Without the slot named ReferralEndlessReward.
  QList<InviteReward> inviteRewards;  // by ascending priority
};

struct GetReferralListRequest : RequestFor<ReferralListResponse> {
  GetReferralListRequest() : RequestFor(RequestMethod::GET, "api/player/referral/rewards/", true) {}
};
