/*
 * Fills one place of a ranking for a player, a clan or nobody, and keeps in onClick what a touch
 * on it does. Setup and GroupSetup both begin with ShowResult for rank and score, then add the
 * face or the emblem. The derived podium places and rows build on these two and overwrite single
 * views afterwards, so the base setup has to run first. A clan's touch searches for the clan by
 * name before its popup can open.
 */
#include "screens/rankings/LeaderboardPlace.h"

#include "frame/ClientCoordinator.h"
#include "model/AccountManager.h"
#include "realtime/social/ClanDirectory.h"
#include "screens/clan/settings/Popup_InspectGroup.h"
#include "services/assets/CosmeticLoader.h"
#include "services/audio/AudioManager.h"
#include "services/texts/Amounts.h"
#include "services/texts/UtilityService.h"

static QUrl IconOf(CurrencyType currency) {
  const auto pictures = ServiceLocator::Find<AssetLoader>();
  switch (currency) {
    case CurrencyType::Coin:
      return pictures->GetCoin();
    case CurrencyType::CRC:
      return pictures->GetCRC();
    case CurrencyType::ClanXP:
      return pictures->GetSprite("Clan_Xp_Progress");
    default:
      return pictures->GetShopIconSprite(ShopIconType::Gem_01);
  }
}

void LeaderboardPlace::ShowResult(const LeaderboardUserData& data, CurrencyType scoreType) {
  bool isRanked = false;
  const qint64 rank = data.rank.toLongLong(&isRanked);
  // A rank that isn't a number, such as "-" or an empty text, is shown as "-".
  rankText = isRanked ? QString::number(rank) : "-";
  scoreText = UtilityService::GetNumericDisplayAmountFromRaw(data.score);
  scoreIcon = IconOf(scoreType);
  // Clears what an earlier filling left, so SetupCashReward may write its tickets only after this
  // has run.
  ticketText = "";
}

void LeaderboardPlace::Setup(const LeaderboardUserData& data, CurrencyType scoreType, ItemClick onItemClick) {
  ShowResult(data, scoreType);
  isClan = false;
  UserSmallData player;
  player.velmoraNumericId = data.id;
  player.profileName = data.profileName;
  player.currentAvatar = data.currentAvatar;
  player.currentFrame = data.currentFrame;
  ShowPlayer(player);
  // The id is copied because the click comes long after data may be gone. An empty onItemClick is
  // allowed and makes the touch do nothing.
  onClick = [id = data.id, click = std::move(onItemClick)] {
    if (click) click(id);
  };
}

void LeaderboardPlace::GroupSetup(const LeaderboardUserData& data, CurrencyType scoreType) {
  ShowResult(data, scoreType);
  isClan = true;
  nameText = UtilityService::GetCensorizedString(data.profileName);
  const auto avatar = Cosmetics()->GetGroupAvatar(data.currentAvatar);
  // A clan whose avatar isn't found gets the same emblem as the place of no clan.
  emblem = avatar ? avatar->GetSprite() : ServiceLocator::Find<AssetLoader>()->GetClanNullIcon();
  emblemLevel = LudoExtension::ToFixFarsi(data.level);
  onClick = [this, name = data.profileName, id = data.id] {
    AudioManager::Instance().Play("BUTTON");
    Launch("a clan of the ranking", OpenGroupInspect(name, id));
  };
}

void LeaderboardPlace::SetupCashReward(const LeaderboardUserData& data, double ticketCost,
                                       ItemClick onItemClick) {
  Setup(data, CurrencyType::CRC, std::move(onItemClick));
  // The fraction is dropped: a score of 250 at a cost of 100 gives 2 tickets. A cost of zero or
  // less gives none and avoids the division.
  const qint64 tickets = ticketCost > 0 ? qint64(data.score.toDouble() / ticketCost) : 0;
  ticketText = UtilityService::GetNumericDisplayAmountFromRaw(QString::number(tickets));
}

void LeaderboardPlace::ShowNoClan() {
  isClan = true;
  emblem = ServiceLocator::Find<AssetLoader>()->GetClanNullIcon();
  emblemLevel = "";
}

void LeaderboardPlace::Click() {
  if (onClick) onClick();
}

// A board tells too little of a clan for its card. The search gives no more than thirty of a name.
QCoro::Task<> LeaderboardPlace::OpenGroupInspect(QString groupName, QString groupId) {
  // A second touch while a search is running is ignored, so one popup opens and not two.
  if (isSearching) co_return;
  const Load load = searches.Begin();
  const auto clans = ServiceLocator::Find<ClanDirectory>();
  const QList<RealtimeGroup> found = co_await clans->SearchForGroups(groupName);
  // Checked right after the wait, before the result is used or a popup opened.
  if (!load) co_return;
  // A name can match several clans, so the id decides which of the results is meant.
  const auto clan = std::ranges::find(found, groupId, &RealtimeGroup::Id);
  if (clan != found.end()) {
    Coordinator().OpenPopup<Popup_InspectGroup>(true)->Setup(*clan, false, 0);
  } else {
    GlobalLogger::Log("Requested group was not found!");
    Coordinator().ShowNotice(Texts()->GetGeneralLocalizedString("internet_connection_error"), false);
  }
}

void LeaderBoardTop3Item::SetEmpty(LeaderBoardTop3ItemType type) {
  LeaderboardUserData nobody;
  nobody.rank = "-";
  nobody.score = "0";
  nobody.currentAvatar = 1;
  const bool isGroup = type == LeaderBoardTop3ItemType::Group;
  // Setup comes first because it resets isClan, the name and the click. The lines below then
  // replace the name, remove the click and, for a clan, put the placeholder emblem in.
  Setup(nobody, isGroup ? CurrencyType::ClanXP : CurrencyType::Coin, {});
  onClick = {};
  nameText = Texts()->GetGeneralLocalizedString("dravelin_user");
  if (isGroup) ShowNoClan();
  HideReward();
}

void LeaderBoardTop3Item::SetReward(const BasicReward& reward) {
  rewardText = AmountText(reward.bundleReward.amount, "x ");
  rewardIcon = IconOf(reward.bundleReward.bundleRewardType);
}

void ShowNobody(Podium& podium, LeaderBoardTop3Item::LeaderBoardTop3ItemType type) {
  while (podium.size() < 3) podium.Append(new LeaderBoardTop3Item);
  // Existing places are refilled and not replaced, so a pointer from PlaceOf stays good across
  // boards.
  for (int i = 0; i < podium.size(); ++i) podium.at(i)->SetEmpty(type);
}

LeaderBoardTop3Item* PlaceOf(const Podium& podium, const QString& rank) {
  const int number = rank.toInt();
  // Ranks count from 1 and rows from 0: "2" gives row 1. A text such as "-" converts to 0 and so
  // gives no place.
  return number >= 1 && number <= podium.size() ? podium.at(number - 1) : nullptr;
}

// The player's own look may be newer than the board.
void List_LeaderboardItem::SetupCashReward(LeaderboardUserData data, bool self, double ticketCost,
                                           ItemClick onItemClick) {
  isSelf = self;
  if (self) {
    const auto user = Account()->userModel;
    // data is the function's own copy, so the caller's entry keeps the board's look.
    data.currentAvatar = user->currentAvatar;
    data.currentFrame = user->currentFrame;
  }
  LeaderboardPlace::SetupCashReward(data, ticketCost, std::move(onItemClick));
}

void List_LeaderboardItem::GroupNullSetup(std::function<void()> onJoinGroup) {
  joinGroupButton = true;
  ShowNoClan();
  // Set directly, since no Setup runs here: the touch joins a clan and doesn't inspect one.
  onClick = std::move(onJoinGroup);
}

void LeaderboardItem::Setup(const LeaderboardUserData& data, bool self) {
  LeaderboardPlace::Setup(data, CurrencyType::Coin, {});
  isSelf = self;
  const int rank = data.rank.toInt();
  // "2" gives the badge rank-2.svg. A rank of 4 or "-", which converts to 0, clears the icon, also
  // when the row was filled before.
  const bool isOnPodium = rank >= 1 && rank <= 3;
  rankBadgeIcon =
      isOnPodium ? QUrl(QStringLiteral("qrc:/assets/pictures/look/rank-%1.svg").arg(rank)) : QUrl();
}
