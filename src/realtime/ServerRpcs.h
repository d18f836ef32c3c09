/*
 * Ties the id of each procedure to the record that its answer is read into, so that Call picks the
 * reading at compile time. A record with Fields is filled from an object's members by their JSON
 * names; one with FromMessage takes the message apart itself, because it is a bare value, a list
 * or a nested object. The message is read only after a code from 200 to 299. With NoRecord the
 * code alone counts.
 */
#pragma once

#include "realtime/ServerRpc.h"
#include "realtime/social/ChatRecords.h"

// The server's procedures, with what they answer.

struct RewardEntry {
  QString currencyName;
  int amount = 0;
  int index = 0;

  static void Fields(auto&& field) {
    field("currency_name", &RewardEntry::currencyName);
    field("amount", &RewardEntry::amount);
    field("index", &RewardEntry::index);
  }
};

struct ClaimNakamaRewardResponse {
  QList<RewardEntry> RewardEntries;

  // The message itself is the list, with no object around it, so it can't be described by Fields.
  static ClaimNakamaRewardResponse FromMessage(const JsonNode& message) {
    return {FromJson<QList<RewardEntry>>(message)};
  }
};

struct ClaimAdGemRewardResponse {
  QList<RewardEntry> RewardEntries;
  qint64 NextGemTime = 0;  // Unix seconds

  // Here the rewards are one member of an object, beside the time of the next gem.
  static void Fields(auto&& field) {
    field("rewards", &ClaimAdGemRewardResponse::RewardEntries);
    field("nextGemTime", &ClaimAdGemRewardResponse::NextGemTime);
  }
};

struct CreateMatchFullPartyResponse {
  QString MatchID;

  static void Fields(auto&& field) { field("match_id", &CreateMatchFullPartyResponse::MatchID); }
};

// The player's own state of donated re-rolls.
struct MainDonationStack {
  qint64 CooldownExpirationDate = 0;  // Unix seconds
  QString ActiveRequestMessageId;
  int MaxRerollCount = 0;
  int CurrentRerollCount = 0;
  bool ActiveRequest = false;
  int ActiveRequestRerollCount = 0;
};

struct GetDonationRecordsResponse {
  ::MainDonationStack MainDonationStack;

  // Flattens two objects below "donation": "donation_main" gives the cooldown and the re-roll
  // counts, "donation_request" gives the open request. No flag for an open request is read: a
  // message id that isn't empty stands for one, so "m1" gives ActiveRequest true and an empty id
  // gives false.
  static GetDonationRecordsResponse FromMessage(const JsonNode& message) {
    const JsonNode own = message["donation"]["donation_main"];
    const JsonNode request = message["donation"]["donation_request"];
    const QString messageId = request["message_id"].ToText();
    // The values are matched by position to the fields of MainDonationStack. Reordering those
    // fields means reordering this list too, since two swapped counts would still compile.
    return {{own["cooldown"].ToLong(), messageId, own["main_reroll_max_count"].ToInt(),
             own["main_reroll_count"].ToInt(), !messageId.isEmpty(),
             request["request_reroll_count"].ToInt()}};
  }
};

struct GetGroupMonthlyDonationRecordsResponse {
  QString DonationCount = "0";

  // The whole message is the count, and it is kept as text.
  static GetGroupMonthlyDonationRecordsResponse FromMessage(const JsonNode& message) {
    return {message.ToText()};
  }
};

struct DonationRequestResponse {
  qint64 CooldownExpirationDate = 0;  // Unix seconds at which the next request is allowed

  // The message is a bare number, not an object with a member for the time.
  static DonationRequestResponse FromMessage(const JsonNode& message) { return {message.ToLong()}; }
};

struct GetPinMessagesResponse {
  QList<PinedMessageStruct> MessagesList;

  static GetPinMessagesResponse FromMessage(const JsonNode& message) {
    return {FromJson<GuardedList<PinedMessageStruct>>(message)};
  }
};

inline constexpr ServerRpc<ClaimNakamaRewardResponse> ClaimLoginRewardRpc{"authoritative_claim_login_reward"};
inline constexpr ServerRpc<ClaimNakamaRewardResponse> ClaimNakamaRewardRpc{"claim_nakama_reward"};
// Has the same id as ClaimNakamaRewardRpc but another record: the message is read as an object
// with "rewards" and "nextGemTime", not as a bare list. The caller must pick the constant that
// fits its payload.
inline constexpr ServerRpc<ClaimAdGemRewardResponse> ClaimAdGemRewardRpc{"claim_nakama_reward"};
// With NoRecord a success still sets RpcAnswer::Message, to an empty NoRecord, so the answer can
// be tested as a bool like the others.
inline constexpr ServerRpc<NoRecord> ClaimSpecialOfferRpc{"claim_special_offer_reward"};
inline constexpr ServerRpc<CreateMatchFullPartyResponse> CreateMatchFullPartyRpc{"match_full_party"};
inline constexpr ServerRpc<NoRecord> SendPartyInviteRpc{"send_party_invite"};
inline constexpr ServerRpc<NoRecord> SendCustomNotificationRpc{"send_custom_notification"};
inline constexpr ServerRpc<NoRecord> SendGroupNotificationRpc{"send_group_notification"};
inline constexpr ServerRpc<NoRecord> SendGroupJoinRequestRpc{"send_join_request_message"};
inline constexpr ServerRpc<NoRecord> DeleteGroupChatMessageRpc{"delete_group_chat_message"};
inline constexpr ServerRpc<NoRecord> CreateGroupRpc{"create_group"};
inline constexpr ServerRpc<NoRecord> UpdateGroupRpc{"update_group"};
inline constexpr ServerRpc<NoRecord> UpdateUserMetadataRpc{"update_user_metadata"};
inline constexpr ServerRpc<GetDonationRecordsResponse> GetDonationRecordsRpc{"user_get_donation_records"};
inline constexpr ServerRpc<GetGroupMonthlyDonationRecordsResponse> GetGroupMonthlyDonationRecordsRpc{
    "group_get_monthly_donation_records"};
inline constexpr ServerRpc<DonationRequestResponse> SendDonationRequestRpc{"group_request_donation"};
inline constexpr ServerRpc<NoRecord> DonateRpc{"group_donate"};
inline constexpr ServerRpc<NoRecord> DonationCashOutRpc{"user_cash_out"};
inline constexpr ServerRpc<NoRecord> UseDonatedRerollRpc{"group_use_reroll"};
inline constexpr ServerRpc<GetPinMessagesResponse> GetPinMessagesRpc{"group_get_pin_messages"};
