#include "frame/campaigns/Popup_DeveloperAnnouncement.h"

#include "backend/requests/Codes.h"
#include "frame/ClientCoordinator.h"
#include "frame/purchases/Gifts.h"
#include "model/GameConfigurationManager.h"
#include "platform/Links.h"
#include "realtime/notifications/StoredNotifications.h"
#include "services/analytics/BIManager.h"
#include "services/audio/AudioManager.h"
#include "services/files/MediaCache.h"
#include "services/texts/UtilityService.h"

namespace {

const GameConfigurationManager::Announcements& AnnouncementsOf(AnnouncementScope scope) {
  switch (scope) {
    case AnnouncementScope::Personal:
      return Configuration()->PersonalDeveloperAnnouncements;
    case AnnouncementScope::Special:
      return Configuration()->SpecialDeveloperAnnouncements;
    default:
      return Configuration()->PublicDeveloperAnnouncements;
  }
}

bool IsExpired(const DeveloperAnnouncement& announcement) {
  return announcement.AnnouncementScope == AnnouncementScope::Special &&
         Configuration()->HasPassed(announcement.End());
}

// Special ones go before personal ones, and these before public ones.
std::pair<int, int> Rank(const DeveloperAnnouncement& announcement) {
  return {announcement.Order, -int(announcement.AnnouncementScope)};
}

}  // namespace

void Popup_DeveloperAnnouncement::Setup(const QList<AnnouncementScope>& scopes,
                                        std::optional<AnnouncementMode> modeFilter) {
  const QStringList seen = Configuration()->SeenDeveloperAnnouncements();
  for (const AnnouncementScope scope : scopes)
    for (const auto& [id, announcement] : AnnouncementsOf(scope))
      if (!seen.contains(id) && (!modeFilter || announcement.AnnouncementMode == *modeFilter) &&
          !IsExpired(announcement))
        Announcements.append(announcement);
  if (Announcements.isEmpty()) return TakeAway();
  std::ranges::stable_sort(Announcements, {}, Rank);
  Appear();
  ShowAnnouncement();
}

void Popup_DeveloperAnnouncement::SetupSpecial(const QString& announcementId) {
  const auto* announcement = Configuration()->SpecialDeveloperAnnouncements.Find(announcementId);
  if (!announcement || IsExpired(*announcement)) return Close();
  Announcements = {*announcement};
  Appear();
  ShowAnnouncement();
}

void Popup_DeveloperAnnouncement::ShowAnnouncement() {
  GlobalLogger::Log(Announcements.size());
  if (Announcements.isEmpty()) return Close();
  current = Announcements.takeFirst();
  Report("Show");
  title = current.Title;
  description = current.Message;
  buttonText = current.LinkButtonLabel;
  isPortrait = current.MediaAspect == MediaAspect::Portrait;
  hasClose = current.AnnouncementType == AnnouncementType::ShownTillTakenDown;
  isAnswered = false;
  if (!BringsGift()) MarkSeen(current);
  ShowMedia();
}

void Popup_DeveloperAnnouncement::ShowMedia() {
  AudioManager::Instance().Play("MUSIC");
  hasMedia = current.AnnouncementMediaType != AnnouncementMediaType::None;
  image = QUrl();
  video = QUrl();
  mediaOwner = std::make_unique<QObject>();
  if (current.AnnouncementMediaType == AnnouncementMediaType::Image)
    MediaCache::GetSpriteFromData(current.ID, current.MediaURL, mediaOwner.get(),
                                  [this](const QUrl& file) { image = file; });
  if (current.AnnouncementMediaType == AnnouncementMediaType::Video)
    MediaCache::GetVideoFromData(current.ID, current.MediaURL, mediaOwner.get(),
                                 [this](const QUrl& file) { video = file; });
}

void Popup_DeveloperAnnouncement::CloseButton() {
  if (isAnswered) return;
  AudioManager::Instance().Play("BUTTON");
  ShowAnnouncement();
}

void Popup_DeveloperAnnouncement::ActionButton() {
  if (isAnswered) return;
  isAnswered = true;
  AudioManager::Instance().Play("BUTTON");
  Report("Action", EnumName(current.AnnouncementScope));
  if (BringsGift()) return void(Launch("an announced gift", RedeemGiftCode()));
  Settle(current);
  if (!current.Link.isEmpty()) Links::Open(current.Link);
  ShowAnnouncement();
}

static Gifts::Rewards ReadGift(const QString& code, const GiftCodeResponse& answer) {
  const auto analytics = Analytics();
  for (const BasicReward& reward : answer.rewards)
    analytics->GameAnalyticsResource(true, reward.bundleReward.bundleRewardType, reward.bundleReward.amount,
                                     "GiftCode", true);
  analytics->GameAnalyticsDesign("GiftCode", "CodeEntered_Announcement", code);
  return answer.rewards;
}

// A gift that couldn't be asked for comes back with the next run.
QCoro::Task<> Popup_DeveloperAnnouncement::RedeemGiftCode() {
  static const OrderedMap<int, QString> forGood{
      {400, "code_already_used"}, {404, "incorrect_gift_id"}, {409, "code_already_used"}};
  const QPointer self(this);
  const DeveloperAnnouncement asked = current;
  const auto request = std::make_shared<GiftCodeRequest>(asked.GiftCode);
  const auto read = [code = asked.GiftCode](const auto& answer) { return ReadGift(code, *answer.record); };
  const Settled gift =
      co_await Gifts::Claim("gift code " + asked.GiftCode, request, Gifts::HasGained(), read);
  const QString* refusal = gift ? nullptr : forGood.Find(gift.status);
  if (gift || refusal) Settle(asked);
  if (self) ShowAnnouncement();
  if (refusal)
    Coordinator().ShowNotice(Texts()->GetGeneralLocalizedString(*refusal));
  else if (!gift)
    Gifts::TellWhyNot(gift);
}

bool Popup_DeveloperAnnouncement::BringsGift() const {
  return current.Link.isEmpty() && !current.GiftCode.isEmpty();
}

// The player has answered it, and it needn't come back.
void Popup_DeveloperAnnouncement::Settle(const DeveloperAnnouncement& answered) {
  MarkSeen(answered);
  if (answered.AnnouncementScope == AnnouncementScope::Personal)
    Launch("deleting a notification",
           ServiceLocator::Find<StoredNotifications>()->DeleteNotificationId(answered.ID));
}

void Popup_DeveloperAnnouncement::MarkSeen(const DeveloperAnnouncement& seen) {
  if (seen.AnnouncementType == AnnouncementType::ShownTillTakenDown) return;
  if (!Configuration()->SeenDeveloperAnnouncements().contains(seen.ID))
    Configuration()->AddSeenDeveloperAnnouncements({seen.ID});
}

void Popup_DeveloperAnnouncement::Report(const QString& event, const QString& scope) const {
  Analytics()->GameAnalyticsDesign("DeveloperAnnouncement", event, EnumName(current.AnnouncementMode),
                                   EnumName(current.AnnouncementType), scope);
}
