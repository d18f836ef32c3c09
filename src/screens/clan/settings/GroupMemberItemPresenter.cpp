#include "screens/clan/settings/GroupMemberItemPresenter.h"

#include "frame/look/PresenceLook.h"
#include "model/AccountManager.h"
#include "model/FriendStatus.h"
#include "realtime/UserRecords.h"
#include "services/texts/Amounts.h"
#include "services/texts/UtilityService.h"

void GroupMemberItemPresenter::Setup(const GroupUser& member, int number, qint64 earnedCoins) {
  ShowPlayer(UserRecords::ExtractSmallDataFromUser(member.User));
  itemNumberText = QString::number(number);
  roleText = LudoExtension::ToStringFarsi(GroupMemberStatus(member.State));
  coinText = UtilityService::GetNumericDisplayAmountFromRaw(QString::number(earnedCoins));
  const int donations = UserRecords::ExtractDonationStatisticsFromUser(member.User).monthlyClanDonations;
  donationText = AmountText(donations);
  onlineStatusImage = PresenceLook(member.User.Online ? FriendStatus::Menu : FriendStatus::Offline).icon;
  own = member.User.Username == Account()->userModel->RealtimeName();
}
