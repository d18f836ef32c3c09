#pragma once

#include "model/UserSmallData.h"

// The signed-in player, as the last profile answer told: what everybody sees of him, and what only he has.
struct User : UserSmallData {
  qint64 xp = 1;

  // Owned cosmetics, by index, in the order of the profile answer.
  QList<int> avatars, stickers, chatpacks, dices{0}, pieces, boards, banners, frames;

  bool IsKnown() const { return !velmoraNumericId.isEmpty(); }  // a profile answer has told who it is
  const UserSmallData& GetUserSmallData() const { return *this; }
};

struct UserDonationStatistics {
  int monthlyClanDonations = 0;
  int allDonations = 0;

  QString ToString() const {
    return QStringLiteral("monthly_group_donations: %1\nall_group_donations: %2\n")
        .arg(monthlyClanDonations)
        .arg(allDonations);
  }
};
