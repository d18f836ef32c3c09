#pragma once

#include "model/UserSmallData.h"
#include "realtime/NakamaConnection.h"

// The players that the realtime server knows. A player's user name there is "Tarnwick_" and the numeric id.
class UserRecords {
 public:
  explicit UserRecords(NakamaConnection& connection) : connection(connection) {}

  QCoro::Task<std::optional<RealtimeUser>> GetUserAccountByUsername(QString username);
  QCoro::Task<QString> GetOtherUsersByUsername(QString username);  // the user's id; empty when there is none
  QCoro::Task<UserSmallData> GetUserSmallDataByUsername(QString username);

  static UserSmallData ExtractSmallDataFromUser(const RealtimeUser& user);
  // Shown for a player whose own card is missing or broken.
  static UserSmallData PlaceholderCard(const QString& username);

 private:
  NakamaConnection& connection;
};
