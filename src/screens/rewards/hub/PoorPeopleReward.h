#pragma once

#include <QUrl>

// The ways to earn something without paying, as the free rewards list them.
enum class PoorPeopleRewardType {
  Daily = 0,
  Instagram = 1,
  Reffered = 2,
  Cashreward = 3,
  GiftCode = 4,
  Luckywheel = 5,
  Adgem = 6,
  LinkAccount = 7,
  DailyLoginReward = 8,
  Bale = 9,
  Rubika = 10,
};

// What the row of one of them says.
struct PoorPeopleReward {
  QUrl icon;
  QString title, descreption;

  static PoorPeopleReward Of(PoorPeopleRewardType kind);
};
