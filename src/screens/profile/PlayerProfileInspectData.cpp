#include "screens/profile/PlayerProfileInspectData.h"

#include "model/AccountManager.h"
#include "realtime/UserRecords.h"

PlayerProfileInspectData PlayerProfileInspectData::Own() {
  const auto account = Account();
  const auto records = ServiceLocator::Find<UserRecords>();
  PlayerProfileInspectData own{
      account->userModel->GetUserSmallData(), account->statisticsData, account->userModel->xp, 0, {}};
  if (const auto& known = records->account) {
    own.allDonations = UserRecords::ExtractDonationStatisticsFromUser(known->User).allDonations;
    own.createTime = known->User.CreateTime;
  }
  return own;
}
