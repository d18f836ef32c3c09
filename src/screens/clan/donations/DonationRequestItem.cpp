#include "screens/clan/donations/DonationRequestItem.h"

#include "backend/session/Spending.h"
#include "frame/ClientCoordinator.h"
#include "model/AccountManager.h"
#include "model/EventBroker.h"
#include "realtime/UserRecords.h"
#include "realtime/social/ClanDonations.h"
#include "screens/clan/chat/GroupChatMessageItemData.h"
#include "screens/home/HomeTabs.h"
#include "screens/players/Popup_ProfileInspector.h"
#include "services/analytics/BIManager.h"
#include "services/texts/Amounts.h"
#include "services/texts/UtilityService.h"

static int OwnDonations(const GroupDonationRequestData& request) {
  for (const Donator& donator : request.Donators)
    if (donator.SmallData.velmoraNumericId == Account()->userModel->velmoraNumericId)
      return donator.DonationsCount;
  return 0;
}

void DonationRequestItem::Show(const GroupChatMessageItemData& message) {
  messageId = message.messageID;
  request = message.groupDonationRequestData;
  donationText = Texts()
                     ->GetGroupLocalizedString("group_donation_request_message")
                     .replace("{0}", UtilityService::GetCensorizedString(request.DisplayName));
  max = request.RerollMaxCount;
  current = request.RerollCurrentCount;
  progressText = OutOf(current, max);
  costText = QString::number(request.Cost);
  const bool isOwn = request.ID == Account()->userModel->velmoraNumericId;
  cashoutButton = isOwn;
  donateButton = !isOwn && current < max;
  active = isOwn ? current > 0 : OwnDonations(request) < request.DonationLimit;
}

void DonationRequestItem::ProfileInspectButton() {
  if (!cashoutButton) Coordinator().OpenPopup<Popup_ProfileInspector>(true)->Setup(request.ID, false, 0);
}

static void TellOfRequest(const char* key) {
  Coordinator().ShowNotice(Texts()->GetGroupLocalizedString(key), false);
}

static void TellOfConnection() {
  Coordinator().ShowNotice(Texts()->GetGeneralLocalizedString("internet_connection_error"), false);
}

static QString LevelOfClan() {
  return QString::number(ServiceLocator::Find<OwnClan>()->GroupStorageStatistics.Level);
}

static void ReportFailure(const char* what, int status) {
  Analytics()->GameAnalyticsDesign("Investigate", "DonationError", what,
                                   QStringLiteral("Error Code: %1").arg(status));
}

// Giving

static void CelebrateDonation(const GroupDonationRequestData& request) {
  const auto events = Events();
  events->CallStartDonateXpAnimation(request.GroupXpRewardCount, request.UserXpRewardCount);
  events->CallUpdateCanDonateCountText();
  const auto analytics = Analytics();
  analytics->GameAnalyticsDesign("Group", "Donation", "Fill", LevelOfClan());
  analytics->GameAnalyticsResource(true, CurrencyType::XP, request.UserXpRewardCount, "Donation", true);
  analytics->GameAnalyticsResource(true, CurrencyType::ClanXP, request.GroupXpRewardCount, "Donation", true);
  analytics->GameAnalyticsResource(false, CurrencyType::Gem, request.Cost, "Donation", true);
}

static void TellWhyNot(const Settled& end, const QString& messageId) {
  const int status = end.status;
  if (end.ending == Ending::Unknown) return TellOfConnection();
  switch (status) {
    case 402:
      Coordinator().ShowNotice(Texts()->GetSmoothMessageLocalizedString("not_enough_gem"), false);
      if (IsAtHome()) OpenShopTab();
      return;
    case 404:
      TellOfRequest("cashed_out_request");
      Events()->CallDeletePinMessage(messageId);
      return ReportFailure("Fill", status);
    case 406:
      return TellOfRequest("donation_request_filled");
    case 429:
      return TellOfRequest("donation_limit_reached");
    default:
      TellOfRequest("donation_failed");
      ReportFailure("Fill", status);
  }
}

void DonationRequestItem::DonateRequest() {
  if (!active) return TellOfRequest("donation_limit_reached");
  if (!answering) Launch("a donation", Donate());
}

static qint64 Gems() {
  return Account()->wallet->GetCurrency(CurrencyType::Gem);
}

// Here nothing is drawn anew: the server writes the request's message again.
QCoro::Task<> DonationRequestItem::Donate() {
  const Load rest = answers.Begin();
  const QString id = messageId;
  const GroupDonationRequestData given = request;
  const auto clan = ServiceLocator::Find<ClanDonations>();
  const qint64 left = Gems() - given.Cost;
  const auto isPaid = InProfile([left] { return Gems() <= left; });
  const auto donate = [clan, id, given]() -> QCoro::Task<int> {
    const int status = co_await clan->SendDonateRequest(id);
    if (status / 100 == 2) CelebrateDonation(given);  // the player's experience grows before his eyes
    co_return status;
  };
  const Settled donated = co_await Spend("a donation to " + id, donate, isPaid);
  if (!donated) co_return TellWhyNot(donated, id);
  if (donated.status / 100 != 2) CelebrateDonation(given);  // the answer was lost
  const auto users = ServiceLocator::Find<UserRecords>();
  co_await users->TryUpdateNakamaUser(Account()->userModel->RealtimeName());
}

// Collecting

void DonationRequestItem::DonationRequestCashOut() {
  if (!active) return TellOfRequest("cash_out_disable");
  if (!answering && !collected) Launch("collecting re-rolls", CashOut());
}

// The request is closed with it.
QCoro::Task<Settled> DonationRequestItem::Collect() {
  const auto clan = ServiceLocator::Find<ClanDonations>();
  const auto collect = [clan] { return clan->CashOutDonationRequest(); };
  const Truth isCollected = []() -> QCoro::Task<std::optional<bool>> {
    const auto own = ServiceLocator::Find<ClanDonations>();
    co_await own->GetDonationRecords();
    co_return !own->ActiveRequestAvailible();
  };
  co_return co_await Spend("donated re-rolls", collect, isCollected);
}

QCoro::Task<> DonationRequestItem::CashOut() {
  const QPointer self(this);
  const Load rest = answers.Begin();
  const QString filled = QStringLiteral("%1/%2").arg(current).arg(max);
  const Settled end = co_await Collect();
  if (end) {
    if (self) self->collected = true;
    Analytics()->GameAnalyticsDesign("Group", "Donation", "Cashout", LevelOfClan(), filled);
    co_return;
  }
  if (end.ending == Ending::Unknown) TellOfConnection();
  if (end.status == 404) TellOfRequest("cashed_out_request");
  ReportFailure("Cashout", end.status);
}
