/*
 * Keeps the account record as one JSON text in the key-value store, with four device flags beside
 * it as integers. The constructor loads the record once; setters built on Store change a field and
 * call Save, which rewrites the whole record. The flags stay out of the record: each is looked up
 * in the store when asked for and saved as soon as it is set.
 */
#include "model/AccountManager.h"

#include "platform/Guarded.h"
#include "platform/SecretMask.h"
#include "platform/Settings.h"

// Only a stored 1 counts as set; any other number reads as false.
static bool IsSet(const Setting<int>& flag) {
  return KeyValueStore::Instance().Get(flag) == 1;
}

static void SetFlag(const Setting<int>& flag, bool value) {
  KeyValueStore::Instance().Set(flag, value ? 1 : 0);
  KeyValueStore::Instance().Save();
}

AccountManager::AccountManager() {
  Load();
}

// A record that can't be read counts as absent, and stays where it is until the next change.
void AccountManager::Load() {
  const QString stored = KeyValueStore::Instance().Get(Settings::AccountData);
  SecretMask::Hide(stored);
  // Empty text skips the parse, and data is assigned only after the parse has returned, so one
  // that throws leaves the defaults.
  const bool isRead =
      !stored.isEmpty() && Guarded("stored account", [&] { data = FromJsonText<UserAccountData>(stored); });
  GlobalLogger::Log(isRead ? "Loaded OLD Local Data" : "Loaded Fresh Local Data");
  GlobalLogger::Log(EnumName(data.AuthenticateState));
}

void AccountManager::Save() const {
  KeyValueStore::Instance().Set(Settings::AccountData, ToJsonText(data));
  KeyValueStore::Instance().Save();
}

bool AccountManager::IsTOSAgreed() const {
  return IsSet(Settings::TosAgreed);
}
void AccountManager::SetIsTOSAgreed(bool agreed) {
  SetFlag(Settings::TosAgreed, agreed);
}
bool AccountManager::IsVoiceChatEnabled() const {
  return IsSet(Settings::VoiceChatState);
}
void AccountManager::SetIsVoiceChatEnabled(bool enabled) {
  SetFlag(Settings::VoiceChatState, enabled);
}
bool AccountManager::HasSeenEnterName() const {
  return IsSet(Settings::SeenEnterName);
}
void AccountManager::SetHasSeenEnterName(bool seen) {
  SetFlag(Settings::SeenEnterName, seen);
}
bool AccountManager::HasSeenEnterEmail() const {
  return IsSet(Settings::SeenEnterEmail);
}
void AccountManager::SetHasSeenEnterEmail(bool seen) {
  SetFlag(Settings::SeenEnterEmail, seen);
}
