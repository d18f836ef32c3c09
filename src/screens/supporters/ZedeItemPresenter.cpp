/*
 * Turns a supporter's record, or the game's introduction of itself, into the texts, addresses and
 * flags of a card. Both kinds get their links from PrepareSocialLink and their age from
 * CalculateApprovedDate, so a change there shows on either. SetBackground is a call of its own,
 * because the caller knows whether the card is the player's or the best one. The buttons act on
 * what was set before: without an id or an active card they do nothing.
 */
#include "screens/supporters/ZedeItemPresenter.h"

#include "frame/ClientCoordinator.h"
#include "model/GameConfigurationManager.h"
#include "platform/Links.h"
#include "screens/players/Popup_ProfileInspector.h"
#include "screens/supporters/Panel_ZedeLeaderboard.h"
#include "services/assets/AssetLoader.h"
#include "services/audio/AudioManager.h"
#include "services/texts/Amounts.h"
#include "services/texts/UtilityService.h"

void ZedeItemPresenter::Setup(const SupporterInfoData& supporter, bool opensBoard) {
  ShowPlayer(supporter.userSmallData);
  titleMessageText = UtilityService::GetCensorizedString(supporter.messageData.title);
  rtlMessageText = UtilityService::GetCensorizedText(supporter.messageData.text);
  zedeDateText = CalculateApprovedDate(supporter.approvedDateTime());
  PrepareSocialLink(supporter.socialLink);
  reasonText = Texts()->GetLocalizedString("Screens", "supporter_reason");
  isItemButtonActive = opensBoard;
}

void ZedeItemPresenter::SetupDravelin() {
  const auto configuration = Configuration();
  SocialLink own;
  // Takes the name from the end of the address: one that ends in "/game" gives "game". One that
  // ends in a slash gives an empty name, and so no link.
  own.instagram = QUrl(configuration->InstagramLink).fileName();
  own.url = configuration->RedirectionLinks.referal.GetLink(configuration->market);
  ShowExample("Dravelin", own);
}

void ZedeItemPresenter::SetupQuenda() {
  ShowExample("dazev_quenda", {});
}

// The game introduces itself, and its face is its badge.
void ZedeItemPresenter::ShowExample(const char* title, const SocialLink& link) {
  // The empty id keeps AvatarButton from opening a profile, as there is no player behind this
  // card.
  velmoraNumericId = "";
  isItemButtonActive = false;
  avatarImage = ServiceLocator::Find<AssetLoader>()->GetLocalizedSprite("icon_large");
  titleMessageText = Texts()->GetGeneralLocalizedString(title);
  rtlMessageText = Texts()->GetGeneralLocalizedString("introduce_yourself_or_business");
  zedeDateText = CalculateApprovedDate(Configuration()->GetCurrentServerTimeUtc());
  PrepareSocialLink(link);
}

void ZedeItemPresenter::SetBackground(bool isSelf, bool isBest) {
  isSelfItem = isSelf;
  isBestZede = isBest;
}

// Players write their names as they like: no name reaches beyond its place in the address.
void ZedeItemPresenter::PrepareSocialLink(const SocialLink& link) {
  // "a&b" becomes "a%26b", which can't start a second parameter. An empty name gives an empty
  // address, which stands for no link.
  const auto page = [](const char* address, const QString& name) {
    return name.isEmpty() ? QString() : address + QString::fromLatin1(QUrl::toPercentEncoding(name));
  };
  instagram = page("instagram://user?username=", link.instagram);
  telegram = page("tg://resolve?domain=", link.telegram);
  // Without a scheme the address gets https in front. Case is ignored, so that one typed in
  // capitals isn't given a second scheme; an empty one stays empty.
  const bool isWhole = link.url.isEmpty() || link.url.startsWith("https://", Qt::CaseInsensitive) ||
                       link.url.startsWith("http://", Qt::CaseInsensitive);
  url = isWhole ? link.url : "https://" + link.url;
}

// The largest part of its age, and the next smaller one unless that is 0.
QString ZedeItemPresenter::CalculateApprovedDate(const QDateTime& createdDate) {
  const qint64 seconds = createdDate.secsTo(Configuration()->GetCurrentServerTimeUtc());
  // A date ahead of the server's time counts as 0 minutes, not as a negative age.
  const qint64 minutes = std::max<qint64>(0, seconds / 60);
  // 1500 minutes are 1 day and, as 25 % 24, 1 hour.
  const qint64 days = minutes / 1440, hours = minutes / 60 % 24;
  const auto part = [](qint64 number, const char* word) {
    return AmountText(number) + " " + Texts()->GetGeneralLocalizedString(word);
  };
  // Minutes are dropped once there are days: 2 days and 40 minutes read as 2 days. The "ago"
  // belongs to the last part, so the word for the first depends on whether another follows.
  if (days > 0) return hours > 0 ? part(days, "day") + " " + part(hours, "hour_ago") : part(days, "day_ago");
  if (hours == 0) return part(minutes, "minute_ago");
  // 125 minutes are 2 hours and a rest of 5; 120 leave no rest and show the hours alone.
  const qint64 rest = minutes % 60;
  return rest > 0 ? part(hours, "hour") + " " + part(rest, "minute_ago") : part(hours, "hour_ago");
}

void ZedeItemPresenter::AvatarButton() {
  if (velmoraNumericId.isEmpty()) return;
  AudioManager::Instance().Play("BUTTON");
  Coordinator().OpenPopup<Popup_ProfileInspector>(true)->Setup(velmoraNumericId, false, 0);
}

void ZedeItemPresenter::ItemButton() {
  if (!isItemButtonActive) return;
  AudioManager::Instance().Play("BUTTON");
  // Popups close before the board opens, so that none of them is left over it.
  Coordinator().CloseAllPopup();
  Coordinator().OpenPanel<Panel_ZedeLeaderboard>(true)->Setup();
}

void ZedeItemPresenter::LinkButton(const QString& address) {
  AudioManager::Instance().Play("BUTTON");
  Links::Open(address);
}
