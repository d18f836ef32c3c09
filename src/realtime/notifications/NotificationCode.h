#pragma once

// What a notification of the realtime server tells. Negative ones are the server's own, the others the
// game's.
enum class NotificationCode {
  Banned = -8,
  SocketClosedForSingleSocketRule = -7,
  FriendJoinedTheGame = -6,
  WantsToJoinYourGroup = -5,
  GroupJoinRequestAccepted = -4,
  FriendRequestAccepted = -3,
  FriendRequest = -2,
  MessageReceivedFromUserX = -1,
  Reserved = 0,
  DailyLoginRewards = 1,
  CashoutResult = 2,
  FeatureScope = 3,
  AdRewardCooldown = 4,
  GroupDeletedByLeader = 66,
  GroupLevelUp = 67,
  GroupDeleteMessage = 68,
  DeveloperWarning = 70,
  DeveloperAnnouncment = 80,
  PartyInvite = 100,
  FriendRemoved = 200,
  GroupMonthlyLeaderboardReward = 300,
};
