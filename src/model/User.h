#pragma once

#include "model/UserSmallData.h"

// The signed-in player, as the last profile answer told.
struct User {
  User() = default;
  User(const QString& uuid, const QString& id, const QString& username, const QString& profileName, int level,
       int currentAvatar, int currentDice, int currentPiece, int currentBoard, int currentBanner,
       int currentFrame, bool isVoiceChatEnabled);

  UserSmallData GetUserSmallData() const;

  QString uuid;
  QString id;        // the numeric account id
  QString username;  // the account's user name, also the realtime custom id
  QString profileName;
  int level = 0;
  qint64 xp = 1;
  int currentAvatar = 0;
  int currentDice = 0;
  int currentPiece = 0;
  int currentBoard = 0;
  int currentBanner = 0;
  int currentFrame = 0;
  bool isVoiceChatEnabled = false;

  // Owned cosmetics, by index, in the order of the profile answer.
  QList<int> avatars, stickers, chatpacks, dices{0}, pieces, boards, banners, frames;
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
