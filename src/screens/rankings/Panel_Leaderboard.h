#pragma once

#include <QCoro/QCoroTask>

#include "backend/requests/Leaderboards.h"
#include "frame/Countdown.h"
#include "frame/Load.h"
#include "frame/ui/TabManager.h"
#include "platform/Rows.h"
#include "screens/rankings/LeaderboardPlace.h"
#include "screens/rankings/RankingPanel.h"

class NotificationManager;
struct GroupLeaderboardMetadata;

// The ranking: the three best on their plinths, the rest beneath, and the player's own row always in sight.
class Panel_Leaderboard : public RankingPanel {
  Q_OBJECT
  QML_ELEMENT
  QML_UNCREATABLE("opened by the coordinator")

 public:
  enum GeneralTab { PlayersTab, ClansTab };
  Q_ENUM(GeneralTab)

  Panel_Leaderboard();

  VIEW_OBJECT(TabManager, generalTabManager){TabType::EmbededTab, PlayersTab};
  VIEW_OBJECT(TabManager, playerTabManager){TabType::EmbededTab, 2};  // all time, this month, this week
  VIEW_OBJECT(TabManager, groupTabManager){TabType::EmbededTab, 0};   // this month, all time
  VIEW(bool, loading){false};
  VIEW(bool, timerShown){false};  // the board's season ends
  VIEW(QString, timerText);
  VIEW(bool, currentButton){false};  // the season has ended: the next one's board can be had
  VIEW_ROWS(LeaderBoardTop3Item, topThree);
  VIEW_ROWS(List_LeaderboardItem, currentList);
  VIEW_ROWS(List_LeaderboardItem, currentSelfRecord);  // one row, or none

  void Setup();
  Q_INVOKABLE void SwitchGeneralTab(int index);
  Q_INVOKABLE void SwitchBoardTab(int index);  // of the players' boards or the clans', whichever are seen
  Q_INVOKABLE void ShowCurrentLeaderboard();

 private:
  using Reminder = void (NotificationManager::*)(const QDateTime&);

  bool ShowsClans() const { return generalTabManager.currentIndex == ClansTab; }
  QCoro::Task<> DependencyCheck();
  void SwitchState();
  void GetCurrentLeaderboard();
  QCoro::Task<> GetPlayer(LeaderboardType type);
  QCoro::Task<> GetClan(LeaderboardType type);
  void ShowSeason(const QDateTime& end, Reminder remind);
  void GenerateLeaderboardItems(const QList<LeaderboardUserData>& entries, const QString& ownId,
                                const RankRewards& prizes);
  void GenerateSelfLeaderboardItem(const QString& selfRank, const QString& selfScore);
  void GenerateSelfGroupLeaderboardItem(const GroupLeaderboardMetadata& board);
  void Fill(LeaderboardPlace& place, const LeaderboardUserData& entry);
  void JoinGroup();
  static void OpenProfileInspect(const QString& velmoraNumericID);

  Loads loads{loading};
  Countdown countdown{timerText};
};
