/*
 * Keeps the mutes as one JSON text in the key-value store, which is read anew for each question,
 * and the speakers' map in memory for the room last entered.
 */
#include "match/voice/PhotonVoicePlayerStates.h"

#include "platform/Settings.h"

using Mutes = OrderedMap<PlayerGameID, bool>;

static Mutes Load() {
  Mutes mutes;
  const QString stored = KeyValueStore::Instance().Get(Settings::VoiceMutes);
  if (!stored.isEmpty()) Guarded("stored mutes", [&] { ReadJsonText(stored, mutes); });
  return mutes;
}

static void Keep(PlayerGameID playerID, bool muted) {
  // Reads and writes the whole map, so the other seats keep their values.
  Mutes mutes = Load();
  mutes[playerID] = muted;
  KeyValueStore::Instance().Set(Settings::VoiceMutes, ToJsonText(mutes));
}

void PhotonVoicePlayerStates::EnterRoom(const QString& name) {
  // Entering the same room again, as after a rejoin, keeps the entries.
  if (std::exchange(room, name) != name) playerIdMaps.Clear();
}

void PhotonVoicePlayerStates::AddOrSet(PlayerGameID playerID, bool muted) {
  Keep(playerID, muted);
  KeyValueStore::Instance().Save();
}

bool PhotonVoicePlayerStates::GetValue(PlayerGameID playerID) {
  const Mutes mutes = Load();
  if (!mutes.Contains(playerID)) Keep(playerID, false);  // reaches the disk with the next save
  // Reads the copy loaded before Keep, so a seat that was missing gets the map's default.
  return mutes.Get(playerID);
}

void PhotonVoicePlayerStates::Delete() {
  KeyValueStore::Instance().Delete(Settings::VoiceMutes);
}
