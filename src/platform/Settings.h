#pragma once

#include "platform/KeyValueStore.h"

// Every value that the key-value store keeps: its key, its default, and whether it is a secret.
namespace Settings {

inline const Setting<int> SelectedLanguage{"_LANGUAGE_KEY_"};
inline const Setting<int> CurrentArenaIndex{"CurrentArenaIndex"};
inline const Setting<int> LastMatchPlayerNumber{"LastMatchPlayerNumber"};
inline const Setting<int> TosAgreed{"_TOS_"};
inline const Setting<int> VoiceChatState{"_VOICE_CHAT_STATE_", 1};
inline const Setting<int> SeenEnterName{"_SEEN_ENTER_NAME"};
inline const Setting<int> SeenEnterEmail{"_SEEN_ENTER_EMAIL"};
inline const Setting<QString> CachedServerUrl{"CachedServerUrl"};
inline const Setting<int> RerollFailed{"REROLL-FAILED"};  // 1: no more re-rolls in this match
inline const Setting<bool> PlayerRated{"PLAYER_RATED"};

// The stored sign-in.
inline const Setting<QString> AccountData{"ACCOUNT_DATA", {}, Storage::Secret};
inline const Setting<QString> AuthorizeData{"AUTHORIZE_DATA", {}, Storage::Secret};

}  // namespace Settings
