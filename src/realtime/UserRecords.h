#pragma once

#include "model/User.h"
#include "model/UserStatisticsData.h"
#include "realtime/NakamaConnection.h"

// The players that the realtime server knows. A player's user name there is "Tarnwick_" and the numeric id;
// what others may see of a player stands in the account's metadata.
class UserRecords {
 public:
  explicit UserRecords(NakamaConnection& connection);

  std::optional<RealtimeAccount> account;  // the own one, as last read

  QString GetSelfUserId() const { return connection.GetNakamaUserId(); }
  // Reads the own account anew. Answers whether it had another name and got this one.
  QCoro::Task<bool> TryUpdateNakamaUser(QString username);
  // Lets the others see the player's card and statistics.
  QCoro::Task<> UpdateUserSmallData(UserSmallData userSmallData, UserStatisticsData userStatisticsData);

  QCoro::Task<std::optional<RealtimeUser>> GetUserAccountByUsername(QString username);
  QCoro::Task<QString> GetOtherUsersByUsername(QString username);  // the user's id; empty when there is none
  QCoro::Task<UserSmallData> GetUserSmallDataByUsername(QString username);

  // What is missing or broken there is a placeholder here, and zeros.
  static UserSmallData ExtractSmallDataFromUser(const RealtimeUser& user);
  static UserStatisticsData ExtractUserStatisticsDataFromUser(const RealtimeUser& user);
  static UserDonationStatistics ExtractDonationStatisticsFromUser(const RealtimeUser& user);
  static UserSmallData PlaceholderCard(const QString& username);

 private:
  QCoro::Task<> Publish();

  NakamaConnection& connection;
};
