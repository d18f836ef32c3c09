#pragma once

#include "model/NakamaPersistentData.h"
#include "model/NakamaSessionData.h"
#include "model/ProgressionManager.h"
#include "realtime/NakamaConnection.h"

class AccountManager;

// The two records that the realtime server keeps for the player, and its clock. The account manager holds
// their last copies, which later reads answer with. Reads and writes fail with the server.
class AccountStorage : public ILevelClaims {
 public:
  explicit AccountStorage(NakamaConnection& connection) : connection(connection) {}

  QCoro::Task<NakamaSessionData> GetSessionData();  // made when there is none
  QCoro::Task<> SetSessionData(bool adJustWatched);
  QCoro::Task<std::optional<NakamaPersistentData>> GetPersistentData();
  QCoro::Task<> RenewPersistentData();  // what was claimed elsewhere, or without an answer, is known then
  QCoro::Task<Claims*> LevelClaims() override;
  QCoro::Task<QDateTime> GetServerTime();  // the backend's when the server can't tell

 private:
  QCoro::Task<> StoreSession(std::shared_ptr<AccountManager> account, bool adJustWatched);
  QCoro::Task<QString> Read(QString key);  // null when there is no such object

  NakamaConnection& connection;
};
