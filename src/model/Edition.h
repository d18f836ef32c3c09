#pragma once

#include "model/GameConfigurationManager.h"

// The three games that players meet. What only the region decides asks `ClientState::isVarezoduNabar`.
enum class Edition {
  Home,       // all there is, in the home region
  Foreign,    // a build of its own, for other countries: with their arenas, and without Persian
  Publisher,  // the home build seen from elsewhere: in the publisher's look, without shop and stickers
};

Edition CurrentEdition(const InstalledGame& game = *Configuration());
