#pragma once

#include "platform/KeyValueStore.h"

// Every value that the key-value store keeps: its key, its default, and whether it is a secret.
namespace Settings {

inline const Setting<int> SelectedLanguage{"_LANGUAGE_KEY_"};
inline const Setting<int> CurrentArenaIndex{"CurrentArenaIndex"};
inline const Setting<int> LastMatchPlayerNumber{"LastMatchPlayerNumber"};
inline const Setting<int> TosAgreed{"_TOS_"};
inline const Setting<int> VoiceChatState{"_VOICE_CHAT_STATE_", 1};
inline const Setting<QString> VoiceMutes{"_PhotonVoicePlayerState_"};  // by seat, as JSON
inline const Setting<int> SeenEnterName{"_SEEN_ENTER_NAME"};
inline const Setting<int> SeenEnterEmail{"_SEEN_ENTER_EMAIL"};
inline const Setting<QString> LastSeenClanMessage{"_GroupChatChannelPersistentData_MessageID_", ""};
inline const Setting<QString> LastSeenClanMessageTime{"_GroupChatChannelPersistentData_MessageTime_", ""};
// Whose coins or gems are still owed a clan, and a clan's new name: an account's number.
inline const Setting<QString> ClanPaidBy{"CLAN_PAID_BY", ""};
inline const Setting<QString> ClanNamePaidBy{"CLAN_NAME_PAID_BY", ""};
inline const Setting<QString> WantedClanName{"WANTED_CLAN_NAME", ""};  // the last that was to be paid
// The coins or gems before a payment that nobody has answered yet, by what it is for and whose it is.
inline Setting<qint64> BalanceBefore(const QString& payment) {
  return {"BALANCE_BEFORE_" + payment};
}
inline const Setting<QString> PhoneLinkedBy{"PHONE_LINKED_BY", ""};  // and has no gift for it yet
// Who has paid for a special offer that the realtime server still shows him.
inline Setting<QString> SpecialOfferPaidBy(const QString& offer) {
  return {"SPECIAL_OFFER_PAID_BY_" + offer, ""};
}
inline const Setting<QString> OpenOrders{"OPEN_ORDERS", ""};  // paid in the store, as JSON
inline const Setting<QString> DirectChatChannels{"_DirectChatChannelPersistentData_List_"};  // once
// What the player has seen in the notifications popup: a notification's id, and who asked to be a friend.
inline const Setting<QString> LastSeenNotificationId{"_kLastSeenNotificationId_", ""};
inline const Setting<QString> LastSeenFriendRequest{"_kLastSeenFriendRequestNotificationId_", ""};
inline const Setting<QString> CachedServerUrl{"CachedServerUrl"};
inline const Setting<QString> SuggestionsFriend{"_suggestionsFriend_"};  // cards by numeric id, as JSON
inline const Setting<QString> CatalogDate{"CatalogDate"};  // of the kept catalogue of remote assets
inline const Setting<int> RerollFailed{"REROLL-FAILED"};   // 1: no more re-rolls in this match
inline const Setting<int> PaidRerolls{"PAID_REROLLS"};     // in this match: each costs more
inline const Setting<bool> PlayerRated{"PLAYER_RATED"};
inline const Setting<QString> AudioSetting{"AUDIO-SETTING"};  // music and effects, as JSON
inline const Setting<int> MusicOff{"MusicOff"};               // 1: none is started; only ever read
inline const Setting<int> SfxOff{"SfxOff"};

// The stored sign-in.
inline const Setting<QString> AccountData{"ACCOUNT_DATA", {}, Storage::Secret};
inline const Setting<QString> AuthorizeData{"AUTHORIZE_DATA", {}, Storage::Secret};
inline const Setting<QString> NakamaSession{"nakama.session", {}, Storage::Secret};
inline const Setting<QString> DeviceId{"DeviceId", {}, Storage::Secret};  // where the device has none

// The online match to rejoin.
inline const Setting<QString> LastNakamaMatchId{"LAST-NAKAMA-MATCH-ID", ""};
inline const Setting<int> LastNakamaMatchPartyState{"LAST-NAKAMA-MATCH-PARTY-STATE", -1};
inline const Setting<int> LastNakamaMatchPlayerId{"LAST-NAKAMA-MATCH-PLAYER-ID", -1};

// Matches loaded, won, lost, started and finished.
inline const Setting<int> LoadOffline2Match{"LOAD_OFFLINE_2_MATCH"};
inline const Setting<int> LoadOffline4Match{"LOAD_OFFLINE_4_MATCH"};
inline const Setting<int> LoadOnline2Match{"LOAD_ONLINE_2_MATCH"};
inline const Setting<int> LoadOnline4Match{"LOAD_ONLINE_4_MATCH"};
inline const Setting<int> WinOffline2Match{"WIN_OFFLINE_2_MATCH"};
inline const Setting<int> WinOffline4Match{"WIN_OFFLINE_4_MATCH"};
inline const Setting<int> WinOnline2Match{"WIN_ONLINE_2_MATCH"};
inline const Setting<int> WinOnline4Match{"WIN_ONLINE_4_MATCH"};
inline const Setting<int> LoseOffline2Match{"LOSE_OFFLINE_2_MATCH"};
inline const Setting<int> LoseOffline4Match{"LOSE_OFFLINE_4_MATCH"};
inline const Setting<int> LoseOnline2Match{"LOSE_ONLINE_2_MATCH"};
inline const Setting<int> LoseOnline4Match{"LOSE_ONLINE_4_MATCH"};
inline const Setting<int> StartMatch{"START_MATCH"};  // online
inline const Setting<int> StartMatchOffline{"START_MATCH_OFFLINE"};
inline const Setting<int> FinishMatch{"FINISH_MATCH"};  // online
inline const Setting<int> FinishMatchOffline{"FINISH_MATCH_OFFLINE"};

// 1 once the step was reported.
inline Setting<int> OnboardingStep(const QString& name) {
  return {name};
}

// The reminder of each kind that is ahead.
inline const Setting<int> DayOneReminder{"DAY_1_NOTIFICATION", -1};
inline const Setting<int> DayThreeReminder{"DAY_3_NOTIFICATION", -1};
inline const Setting<int> DaySevenReminder{"DAY_7_NOTIFICATION", -1};
inline const Setting<int> LuckyWheelReminder{"LUCKYWHEEL_NOTIFICATION", -1};
inline const Setting<int> MonthlyLeaderboardReminder{"MONTHLY_LEADERBOARD_NOTIFICATION", -1};
inline const Setting<int> WeeklyLeaderboardReminder{"WEEKLY_LEADERBOARD_NOTIFICATION", -1};
inline const Setting<int> CashRewardStartReminder{"CASH_REWARD_START_NOTIFICATION", -1};
inline const Setting<int> CashReward7Reminder{"CASH_REWARD_7_NOTIFICATION", -1};
inline const Setting<int> CashReward3Reminder{"CASH_REWARD_3_NOTIFICATION", -1};
inline const Setting<int> CashReward1Reminder{"CASH_REWARD_1_NOTIFICATION", -1};
inline const Setting<int> CashBoosterReminder{"BOOSTER_LAST_30_MINUTES", -1};
inline const Setting<int> DailyLoginRewardReminder{"LOGIN_REWARD_NOTIFICATION", -1};
inline const Setting<int> DonationCooldownReminder{"DONATION_COOLDOWN_NOTIFICATION", -1};
inline const Setting<QString> ScheduledNotifications{
    "SCHEDULED_NOTIFICATIONS"};  // where the system keeps none

// Where a picture of the media cache came from, and where a sound or video did.
inline Setting<QString> PictureAddress(const QString& name) {
  return {name + "URL"};
}
inline Setting<QString> MediaAddress(const QString& name) {
  return {name + "_URL"};
}

// The server's last change of a list when its cached answer was stored.
inline Setting<QString> ResponseDate(const QString& cacheKey) {
  return {cacheKey};
}

inline const Setting<qint64> SegmentUpdate{"Segment_Update_Key"};    // when the next is due, in Unix seconds
inline const Setting<QString> JoinedCashReward{"CashReward"};        // the event's name
inline const Setting<QString> ProductPlacement{"ProductPlacement"};  // "True" while a campaign runs

// The supporter's card that the player wrote last, as JSON.
inline const Setting<QString> SupporterLinks{"_Supporter_SocialLink_Key", ""};
inline const Setting<QString> SupporterMessage{"_Supporter_MessageData_Key", ""};

}  // namespace Settings
