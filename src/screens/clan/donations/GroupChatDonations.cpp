#include "screens/clan/donations/GroupChatDonations.h"

#include "frame/ClientCoordinator.h"
#include "model/AccountManager.h"
#include "model/EventBroker.h"
#include "model/GameConfigurationManager.h"
#include "realtime/social/ClanDonations.h"
#include "realtime/social/ClanSettings.h"
#include "services/analytics/BIManager.h"
#include "services/assets/AssetLoader.h"
#include "services/device/NotificationManager.h"
#include "services/texts/Amounts.h"
#include "services/texts/UtilityService.h"

void GroupChatDonations::OnShown() {
  listener = std::make_unique<QObject>();
  const auto events = Events();
  events->RerollDonationRequestSent.Add(listener.get(), [this] { InitButton(); });
  events->DonationRecordsUpdated.Add(listener.get(), [this] { InitButton(); });
  events->StartDonateXpAnimation.Add(
      listener.get(), [this](int clan, int player) { experience.DonationXpAnimation(clan, player); });
  InitButton();
  Launch("collecting re-rolls", CheckForCashOut());
}

void GroupChatDonations::OnHidden() {
  listener.reset();
  cooldown.Stop();
}

// The button

void GroupChatDonations::InitButton() {
  cooldown.Stop();
  donationButton = IsDonationAvailable();
  if (!donationButton) return;
  const auto clan = ServiceLocator::Find<ClanDonations>();
  const auto assets = ServiceLocator::Find<AssetLoader>();
  if (!clan->RerollDonationAvailable()) {
    donationButtonImage = assets->GetGrayDonationRequestButton();
    return cooldown.Until(clan->NextRequest(), [this] { InitButton(); });
  }
  const bool isWaiting = clan->ActiveRequestAvailible() || clan->GetCurrentRerollCount() > 0;
  donationButtonImage =
      isWaiting ? assets->GetOrangeDonationRequestButton() : assets->GetNormalDonationRequestButton();
  cooldownTimerText = OutOf(clan->GetCurrentRerollCount(), clan->GetMaxRerollCount());
}

static void Tell(const char* key, bool keepLastPopup = true) {
  Coordinator().ShowNotice(Texts()->GetGroupLocalizedString(key), keepLastPopup);
}

void GroupChatDonations::OnDonationButton() {
  const auto clan = ServiceLocator::Find<ClanDonations>();
  if (!clan->RerollDonationAvailable()) return Tell("reroll_donation_cooldown_not_finish");
  if (clan->ActiveRequestAvailible()) {
    pins.pinnedTab = true;
    pins.ScrollToItem(clan->GetActiveRequestMessageId());
    return Tell("cashout_previous_donation", false);
  }
  if (clan->GetCurrentRerollCount() != 0) return Tell("backpack_not_empty_message");
  if (!asking) Launch("a request for re-rolls", AskClan());
}

static QString ClanLevel() {
  return QString::number(ServiceLocator::Find<OwnClan>()->GroupStorageStatistics.Level);
}

// The request itself comes as a message.
QCoro::Task<> GroupChatDonations::AskClan() {
  const Load rest = asks.Begin();
  const auto clan = ServiceLocator::Find<ClanDonations>();
  const auto player = Account()->userModel;
  const auto ask = [clan, player] {
    return clan->SendDonationRequest(player->profileName, player->velmoraNumericId);
  };
  const Truth hasAsked = []() -> QCoro::Task<std::optional<bool>> {
    const auto own = ServiceLocator::Find<ClanDonations>();
    co_await own->GetDonationRecords();
    co_return !own->RerollDonationAvailable();
  };
  const Settled asked = co_await Spend("a request for re-rolls", ask, hasAsked);
  if (asked) {
    Events()->CallRerollDonationRequestSent();
    const QDateTime next = Configuration()->GetCurrentServerTimeUtc().addSecs(1800);
    ServiceLocator::Find<NotificationManager>()->RegisterDonationCooldownNotification(next);
    Analytics()->GameAnalyticsDesign("Group", "Donation", "Request", ClanLevel(),
                                     QString::number(clan->GetMaxRerollCount()));
    co_return;
  }
  if (asked.status == 406) co_return Tell("reroll_donation_cooldown_not_finish");
  Analytics()->GameAnalyticsDesign("Investigate", "DonationError", "Request",
                                   QStringLiteral("Error Code: %1").arg(asked.status));
  if (asked.ending == Ending::Unknown)
    co_return Coordinator().ShowNotice(Texts()->GetGeneralLocalizedString("internet_connection_error"));
  const QString failure = Texts()->GetGroupLocalizedString("reroll_donation_request_failed");
  Coordinator().ShowNotice(QString(failure).replace("{0}", QString::number(asked.status)));
}

// A filled request of the player's own is collected as soon as he looks.
QCoro::Task<> GroupChatDonations::CheckForCashOut() {
  const auto clan = ServiceLocator::Find<ClanDonations>();
  const QString id = clan->GetActiveRequestMessageId();
  const auto* own = pins.Find(id);
  if (collecting || !clan->ActiveRequestAvailible() || !own) co_return;
  const GroupDonationRequestData request = own->groupChatMessageItemData.groupDonationRequestData;
  if (request.RerollCurrentCount < request.RerollMaxCount) co_return;
  const Load rest = collects.Begin();
  const QString channel = ServiceLocator::Find<OwnClan>()->groupChatChannelId;
  const Settled collected = co_await DonationRequestItem::Collect();
  if (!collected)
    co_return Analytics()->GameAnalyticsDesign("Group", "Donation", "Error", "Auto Cashout",
                                               QStringLiteral("Error Code: %1").arg(collected.status));
  co_await ServiceLocator::Find<ClanSettings>()->DeleteGroupChatMessage(channel, id);
  Events()->CallDeleteGroupMessage(id);
  Events()->CallDeletePinMessage(id);
  Analytics()->GameAnalyticsDesign("Group", "Donation", "Auto Cashout", ClanLevel(),
                                   QString::number(request.RerollCurrentCount));
}
