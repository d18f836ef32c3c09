#pragma once

#include "model/AccountManager.h"
#include "model/Rewards.h"

// What the player has when it is made. When the answer that names a gift is lost, what he has gained since
// then is shown to him: as far as his profile and his boosters have been asked for anew.
class Belongings {
 public:
  Belongings();
  QList<BasicReward> Gained() const;

 private:
  const Wallet wallet = *Account()->wallet;
  const std::shared_ptr<const User> user = Account()->userModel;  // each profile makes a new one
  const QDateTime boosted;                                        // until when
};
