#include "realtime/notifications/NotificationReactions.h"

#include "frame/ClientCoordinator.h"
#include "frame/popups/Popup_AuthorizationAlert.h"
#include "model/AccountManager.h"
#include "model/ClientState.h"
#include "model/GameConfigurationManager.h"
#include "realtime/NakamaManager.h"
#include "realtime/notifications/NotificationContent.h"
#include "services/analytics/BIManager.h"
#include "services/texts/UtilityService.h"

static std::optional<NakamaRewardRecords>& HeldRewards() {
  return Account()->NakamaRewardRecords;
}

static void OfferRewards(const NakamaRewardRecords& rewards) {
  const bool isDailyReady = rewards.EligibleLoginStreak || rewards.EligibleDaysActive;
  if (isDailyReady && Texts()->IsPlayedBefore()) Coordinator().Flows().OpenDailyLoginReward(rewards);
  if (rewards.EligibleWelcomeBackReward && ClientState::isVarezoduNabar)
    Coordinator().Flows().OpenWelcomeBack();
}

void NotificationReactions::TakeOverRewards(const Notification& notification, bool isReplayed) {
  GlobalLogger::Log(" REWAAAAAAAAAAAAAAAAAAAAARD " + notification.Content);
  auto rewards = FromJsonText<NakamaRewardRecords>(notification.Content);
  auto& held = HeldRewards();
  if (held) {
    if (held->CalculationUnixDate >= rewards.CalculationUnixDate) return;
    rewards.NextGemTime = held->NextGemTime;  // has notifications of its own
    if (!isReplayed) rewards.EligibleWelcomeBackReward = held->EligibleWelcomeBackReward;
  }
  held = rewards;
  OfferRewards(rewards);
}

void NotificationReactions::TakeOverAdCooldown(NakamaManager&, const Notification& notification) {
  GlobalLogger::Log("Ad Reward Record: " + notification.Content);
  auto rewards = FromJsonText<NakamaRewardRecords>(notification.Content);
  rewards.CalculationUnixDate = 0;  // any record of a day is newer
  auto& held = HeldRewards();
  if (held)
    held->NextGemTime = rewards.NextGemTime;
  else
    held = rewards;
}

static bool MayDonate(const JsonNode& donation, const QString& userId) {
  switch (donation["scope"].ToInt()) {
    case 1:
      return FromJson<QStringList>(donation["developers"]).contains(userId);
    case 2:
      return false;
    default:
      return true;
  }
}

void NotificationReactions::SwitchDonations(NakamaManager& nakama, const Notification& notification) {
  const JsonNode donation = ContentOf(notification).Get("donation");
  const bool isAvailable = donation && MayDonate(donation, nakama.GetNakamaUserId());
  Configuration()->FeaturesScopeList += {Feature::Donation, isAvailable};
}

void NotificationReactions::ReportClanLevel(NakamaManager&, const Notification& notification) {
  GlobalLogger::Log(" GroupLevelUp " + notification.Content);
  const JsonNode content = ContentOf(notification);
  GlobalLogger::Log([&] { return content.ToJsonPrettyPrintString(); });
  Analytics()->GameAnalyticsDesign("Group", "Level", "LevelUp", content["group_level"].ToText());
}

void NotificationReactions::ShowWarning(NakamaManager&, const Notification&) {
  Coordinator().OpenPopup<Popup_AuthorizationAlert>(false)->Setup({});
}

void NotificationReactions::FileAnnouncement(const Notification& notification) {
  auto& personal = Configuration()->PersonalDeveloperAnnouncements;
  if (personal.Contains(notification.Id)) return;
  DeveloperAnnouncement announcement(ContentOf(notification));
  announcement.ID = notification.Id;
  personal[announcement.ID] = announcement;
  std::stable_sort(personal.begin(), personal.end(),
                   [](const auto& a, const auto& b) { return a.second.Order < b.second.Order; });
}

void NotificationReactions::ShowText(const char* key) {
  Coordinator().CreateToastMsg(Texts()->GetGeneralLocalizedString(key));
}

// Not before the player has read why.
void NotificationReactions::OpenClanPageSoon() {
  if (!Coordinator().Flows().IsHomeUp()) return;
  Clock().Delay(&Coordinator(), 1, [] { Coordinator().Flows().OpenClanPage(); });
}
