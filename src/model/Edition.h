#pragma once

#include "model/GameConfigurationManager.h"

// The three games that players meet. What only the region decides asks `ClientState::isVarezoduNabar`.
enum class Edition {
  Home,       // all there is, with the adverts, channels and announcements of the home region
  Foreign,    // a build of its own: other cities, no Persian, one terms page less
  Publisher,  // the home build seen from elsewhere: the publisher's name and look, no shop, stickers,
              // referral
};

Edition CurrentEdition(const InstalledGame& game = *Configuration());
