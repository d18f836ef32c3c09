#pragma once

#include "platform/KeyValueStore.h"

// Every value that the key-value store keeps: its key, its default, and whether it is a secret.
namespace Settings {

inline const Setting<int> SelectedLanguage{"_LANGUAGE_KEY_"};
inline const Setting<int> CurrentArenaIndex{"CurrentArenaIndex"};
inline const Setting<int> LastMatchPlayerNumber{"LastMatchPlayerNumber"};

}  // namespace Settings
