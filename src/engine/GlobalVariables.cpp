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

int GlobalVariables::IndexOfArena(int players, int arenaId) {
  const auto configuration = Configuration();
  const auto& arenas =
      players == 2 ? configuration->ArenaItemsTwoPlayer : configuration->ArenaItemsFourPlayer;
  int index = int(arenas.size()) - 1;
  while (index >= 0 && arenas[index].id != arenaId) --index;
  return index;
}

int GlobalVariables::LastMatchPlayerNumber() {
  return KeyValueStore::Instance().Get(Settings::LastMatchPlayerNumber);
}

void GlobalVariables::SetLastMatchPlayerNumber(int number) {
  Store(Settings::LastMatchPlayerNumber, number);
}
