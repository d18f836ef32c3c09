#pragma once

#include "model/AccountManager.h"
#include "model/Rewards.h"

// What the player has when it is made. When the answer that names a gift is lost, what he has gained since
// then is shown to him.
class Belongings {
 public:
  QList<BasicReward> Gained() const;

 private:
  const Wallet wallet = *Account()->wallet;
  const std::shared_ptr<const User> user = Account()->userModel;  // each profile makes a new one
};
