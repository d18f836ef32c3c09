#include "model/Edition.h"

#include "model/ClientState.h"

Edition CurrentEdition(const InstalledGame& game) {
  if (game.IsForeign()) return Edition::Foreign;
  return ClientState::isVarezoduNabar ? Edition::Home : Edition::Publisher;
}
