#include "engine/GlobalVariables.h"

#include "model/GameConfigurationManager.h"
#include "platform/Settings.h"

static void Store(const Setting<int>& setting, int value) {
  KeyValueStore::Instance().Set(setting, value);
  KeyValueStore::Instance().Save();
}

int GlobalVariables::CurrentArenaIndex() {
  return KeyValueStore::Instance().Get(Settings::CurrentArenaIndex);
}

void GlobalVariables::SetCurrentArenaIndex(int index) {
  Store(Settings::CurrentArenaIndex, index);
}

void GlobalVariables::ChooseArena(int players, int arenaId) {
  SetCurrentArenaIndex(Configuration()->ArenaIndexOf(players, arenaId));
}

int GlobalVariables::LastMatchPlayerNumber() {
  return KeyValueStore::Instance().Get(Settings::LastMatchPlayerNumber);
}

void GlobalVariables::SetLastMatchPlayerNumber(int number) {
  Store(Settings::LastMatchPlayerNumber, number);
}
