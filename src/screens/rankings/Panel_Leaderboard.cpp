/*
 * Loads the ranking chosen by the tabs and spreads it over podium, list and own row. Each switch
 * of a tab first clears the old board in SwitchState and then launches GetPlayer or GetClan. These
 * wait for the answer, show the season's countdown if the board has one, place the entries and
 * append the own row last. Since the tabs can change during a wait, both check their load before
 * they touch the rows. ShowsClans decides throughout whether entries are treated as players or
 * clans.
 */
#include "screens/rankings/Panel_Leaderboard.h"

#include "backend/data/DependencyHandler.h"
#include "frame/ClientCoordinator.h"
#include "model/AccountManager.h"
#include "model/GameConfigurationManager.h"
#include "platform/HttpStatus.h"
#include "realtime/social/ClanBoards.h"
#include "screens/home/HomeTabs.h"
#include "screens/players/Popup_ProfileInspector.h"
#include "services/audio/AudioManager.h"
#include "services/device/NotificationManager.h"

Panel_Leaderboard::Panel_Leaderboard() {
  ShowNobody(topThree, LeaderBoardTop3Item::LeaderBoardTop3ItemType::Player);
}

void Panel_Leaderboard::Setup() {
  Coordinator().UpdateSelfStatus(FriendStatus::Menu);
  // Empties the panel at once, so nothing old is seen while DependencyCheck may still be waiting.
  SwitchState();
  Launch("the ranking's boards", DependencyCheck());
}

// Which boards there are came with the sign-in, unless that failed.
QCoro::Task<> Panel_Leaderboard::DependencyCheck() {
  const auto configuration = Configuration();
  if (configuration->WeeklyLeaderboardSetKey.isEmpty() || configuration->MonthlyLeaderboardSetKey.isEmpty()) {
    const QPointer self(this);
    const Load load = loads.Begin();
    const bool isFetched = co_await DependencyHandler::GetLeaderboards();
    // The panel may have been closed during the wait, so self is tested before any member is used.
    // If fetching failed, the podium stays empty and no board is asked for.
    if (!self || !isFetched) co_return;
  }
  ShowCurrentLeaderboard();
}

void Panel_Leaderboard::SwitchGeneralTab(int index) {
  generalTabManager.SwitchTabs(index);
  ShowCurrentLeaderboard();
}

void Panel_Leaderboard::SwitchBoardTab(int index) {
  (ShowsClans() ? groupTabManager : playerTabManager).SwitchTabs(index);
  ShowCurrentLeaderboard();
}

void Panel_Leaderboard::ShowCurrentLeaderboard() {
  SwitchState();
  GetCurrentLeaderboard();
}

// Nothing of the last board stays: the next one may have fewer places.
void Panel_Leaderboard::SwitchState() {
  using enum LeaderBoardTop3Item::LeaderBoardTop3ItemType;
  AudioManager::Instance().Play("BUTTON");
  if (ShowsClans())
    GlobalLogger::DevLog(
        "[Leaderboard] Entered Clans tab (groupTab=" + QString::number(groupTabManager.currentIndex) + ")",
        Qt::white);
  ShowNobody(topThree, ShowsClans() ? Group : Player);
  currentList.Clear();
  currentSelfRecord.Clear();
  // The old season's countdown has to end here: its callback would otherwise set currentButton on
  // a board it doesn't belong to.
  countdown.Stop();
  timerShown = false;
  currentButton = false;
}

void Panel_Leaderboard::GetCurrentLeaderboard() {
  using enum LeaderboardType;
  // The order must match the tabs, whose index picks the entry: the players' starting tab 2 gives
  // PlayersWeekly, the clans' starting tab 0 gives ClansMonthly.
  static constexpr LeaderboardType players[] = {PlayersAllTime, PlayersMonthly, PlayersWeekly};
  static constexpr LeaderboardType clans[] = {ClansMonthly, ClansAllTime};
  if (ShowsClans())
    Launch("a ranking of clans", GetClan(clans[groupTabManager.currentIndex]));
  else
    Launch("a ranking of players", GetPlayer(players[playerTabManager.currentIndex]));
}

namespace {

// Of a board of players.
struct Season {
  QDateTime end;
  RankRewards prizes;
  // Which reminder the season's end registers, called later on the NotificationManager by
  // ShowSeason.
  void (NotificationManager::*remind)(const QDateTime&);
};

// The all-time board has no season, so its empty result means no countdown, no reminder and no
// prizes.
std::optional<Season> SeasonOf(LeaderboardType board) {
  const auto configuration = Configuration();
  if (board == LeaderboardType::PlayersWeekly)
    return Season{QDateTime::fromSecsSinceEpoch(configuration->WeeklyLeaderboardEndDate),
                  configuration->WeeklyTopThreeLeaderboardRewards,
                  &NotificationManager::RegisterWeeklyLeaderboardNotification};
  if (board == LeaderboardType::PlayersMonthly)
    return Season{QDateTime::fromSecsSinceEpoch(configuration->MonthlyLeaderboardEndDate),
                  configuration->MonthlyTopThreeLeaderboardRewards,
                  &NotificationManager::RegisterMonthlyLeaderboardNotification};
  return std::nullopt;
}

}  // namespace

// The seasons came with the sign-in. Where one has ended since, the next one is asked for first.
QCoro::Task<> Panel_Leaderboard::GetPlayer(LeaderboardType type) {
  const Load load = loads.Begin();
  // With no season known, the request goes out directly. Otherwise a season whose end has passed
  // is renewed first, so that the board isn't shown with the old end and prizes.
  if (const auto known = SeasonOf(type); known && Configuration()->HasPassed(known->end)) {
    co_await DependencyHandler::GetLeaderboards(true);
    if (!load) co_return;
  }
  const auto answer = co_await Ask(std::make_shared<GetLeaderboardRequest>(type));
  if (!load) co_return;
  if (!answer) co_return GlobalLogger::Log("the ranking: " + HttpStatusName(answer.status));
  // Read again and not taken from known, because the configuration may have changed during the
  // waits.
  const auto season = SeasonOf(type);
  if (season) ShowSeason(season->end, season->remind);
  GenerateLeaderboardItems(answer->ranking, Account()->Id(), season ? season->prizes : RankRewards());
  GenerateSelfLeaderboardItem(answer->selfRank, answer->selfScore);
}

static RankRewards ClanPrizes() {
  RankRewards prizes;
  // A podium place shows a single prize, so only the first reward of a chest is used. A rank with
  // an empty chest gets no entry, and its place shows no reward.
  for (const auto& [rank, chest] : Configuration()->GroupMonthlyLeaderboardReward)
    if (!chest.bundleRewards.isEmpty()) prizes[rank] = chest.bundleRewards.first();
  return prizes;
}

static LeaderboardUserData RowOf(const GroupLeaderboardRecord& clan) {
  // The order follows the fields of LeaderboardUserData. The frame is left out, since clans have
  // none here.
  return {clan.Rank, clan.Name, clan.AvatarUrl, clan.Id, clan.Score, clan.Level};
}

QCoro::Task<> Panel_Leaderboard::GetClan(LeaderboardType type) {
  const Load load = loads.Begin();
  const auto boards = ServiceLocator::Find<ClanBoards>();
  const auto board = co_await boards->GetGroupLeaderboard(type);
  if (!load || !board) co_return;
  const bool isSeason = type == LeaderboardType::ClansMonthly;
  // Clans take the end from the board itself, where players take it from the configuration. The
  // reminder is the one of the players' monthly board.
  if (isSeason) ShowSeason(board->expireyTime, &NotificationManager::RegisterMonthlyLeaderboardNotification);
  QList<LeaderboardUserData> entries;
  for (const GroupLeaderboardRecord& clan : board->Records) entries += RowOf(clan);
  GenerateLeaderboardItems(entries, ServiceLocator::Find<OwnClan>()->GroupId(),
                           isSeason ? ClanPrizes() : RankRewards());
  GenerateSelfGroupLeaderboardItem(*board);
}

void Panel_Leaderboard::ShowSeason(const QDateTime& end, Reminder remind) {
  timerShown = true;
  countdown.Until(end, [this] { currentButton = true; });
  // Nothing is registered for an end that has already passed.
  if (!Configuration()->HasPassed(end)) (ServiceLocator::Find<NotificationManager>().get()->*remind)(end);
}

void Panel_Leaderboard::GenerateLeaderboardItems(const QList<LeaderboardUserData>& entries,
                                                 const QString& ownId, const RankRewards& prizes) {
  for (const LeaderboardUserData& entry : entries) {
    // Ranks 1 to 3 fill the standing podium places, and anything else, including a rank that isn't
    // a number, becomes a new row of the list. The entries are appended in the order they come,
    // without sorting.
    if (LeaderBoardTop3Item* place = PlaceOf(topThree, entry.rank)) {
      Fill(*place, entry);
      if (const BasicReward* prize = prizes.Find(entry.rank.toInt())) place->SetReward(*prize);
      continue;
    }
    auto* row = new List_LeaderboardItem;
    // Only rows of the list are marked as the player's own; podium places have no such mark.
    row->isSelf = entry.id == ownId;
    Fill(*row, entry);
    currentList.Append(row);
  }
}

void Panel_Leaderboard::Fill(LeaderboardPlace& place, const LeaderboardUserData& entry) {
  // Follows the tab seen now, not the board that was asked for. The callers' load check before
  // filling is therefore what keeps clan entries from being drawn as players.
  if (ShowsClans())
    place.GroupSetup(entry, CurrencyType::ClanXP);
  else
    place.Setup(entry, CurrencyType::Coin, OpenProfileInspect);
}

// Also where he stands in the list or on the podium: there he would have to look for himself.
void Panel_Leaderboard::GenerateSelfLeaderboardItem(const QString& selfRank, const QString& selfScore) {
  const auto account = Account();
  const auto user = account->userModel;
  auto* own = new List_LeaderboardItem;
  own->isSelf = true;
  // The empty braces stand for the level, which player rows don't show. Name and look come from
  // the account, rank and score from the answer.
  Fill(*own,
       {selfRank, user->profileName, user->currentAvatar, account->Id(), selfScore, {}, user->currentFrame});
  currentSelfRecord.Append(own);
}

void Panel_Leaderboard::GenerateSelfGroupLeaderboardItem(const GroupLeaderboardMetadata& board) {
  const auto clan = ServiceLocator::Find<OwnClan>();
  if (!clan->group && board.selfRank != "-") return;  // he has left it meanwhile
  auto* own = new List_LeaderboardItem;
  // Appended before it is filled, so the row is also there on the early return below, where it
  // offers joining a clan.
  currentSelfRecord.Append(own);
  if (!clan->group) return own->GroupNullSetup([this] { JoinGroup(); });

  LeaderboardUserData data{board.selfRank,  clan->group->Name, clan->group->AvatarUrl.toInt(),
                           clan->GroupId(), board.selfScore,   {}};
  // If the clan is among the listed records, rank, score and level are taken from there, so the
  // own row agrees with the list. Otherwise the board's own values stay, and the level comes from
  // the clan's stored statistics.
  const auto listed = std::ranges::find(board.Records, data.id, &GroupLeaderboardRecord::Id);
  if (listed != board.Records.end()) {
    data.rank = listed->Rank;
    data.score = listed->Score;
    data.level = listed->Level;
  }
  if (data.level.isEmpty()) data.level = QString::number(clan->GroupStorageStatistics.Level);
  GlobalLogger::DevLog(
      QStringLiteral("[Leaderboard] Self clan row rank=%1 score=%2 (leaderboard API, groupId=%3)")
          .arg(data.rank, data.score, data.id),
      Qt::white);
  own->isSelf = true;
  Fill(*own, data);
}

void Panel_Leaderboard::JoinGroup() {
  // The home has to be opened before its clan tab can be shown.
  Coordinator().OpenHome();  // in place of this
  ShowClanTab();
  Coordinator().CloseAllPopup();
}

void Panel_Leaderboard::OpenProfileInspect(const QString& velmoraNumericID) {
  AudioManager::Instance().Play("BUTTON");
  Coordinator().OpenPopup<Popup_ProfileInspector>(false)->Setup(velmoraNumericID, false, 0);
}
