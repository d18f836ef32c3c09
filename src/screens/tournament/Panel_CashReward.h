/*
 * Presents a timed event as a ranking panel, with the top three, the running list and the player's
 * own row as separate values for the template. Its opener calls Setup on the panel right after
 * opening it. The loading guard and the countdown are constructed with view values declared above
 * them; as members are destroyed in reverse order, both go before the values they were given.
 */
#pragma once

#include <QCoro/QCoroTask>

#include "frame/Countdown.h"
#include "frame/Load.h"
#include "frame/ui/BannerScroll.h"
#include "model/Configuration.h"
#include "platform/Rows.h"
#include "screens/rankings/LeaderboardPlace.h"
#include "screens/rankings/RankingPanel.h"

// A forward declaration is enough, as the class only names the type inside a shared_ptr.
struct LeaderboardResponse;

// The tournament: what can be won, who leads, and where the player stands.
class Panel_CashReward : public RankingPanel {
  Q_OBJECT
  QML_ELEMENT
  QML_UNCREATABLE("opened by the coordinator")

 public:
  Panel_CashReward();

  VIEW(QUrl, mainBanner){QUrl("qrc:/assets/pictures/look/event-cup.svg")};
  VIEW(QUrl, secondaryBanner){QUrl("qrc:/assets/pictures/look/event-prize.svg")};
  VIEW_OBJECT(BannerScroll, bannerScroll);
  VIEW(bool, loadingObject){false};
  VIEW(bool, timerShown){true};
  VIEW(QString, timerText);
  VIEW_ROWS(LeaderBoardTop3Item, topThree);
  VIEW_ROWS(List_LeaderboardItem, currentList);
  VIEW_OBJECT(List_LeaderboardItem, selfRecord);

  void Setup();
  Q_INVOKABLE void OpenTutorialCRC();
  Q_INVOKABLE void OpenTutorialTicket();

 private:
  void ShowBanners();
  void CashRewardTimer();
  QCoro::Task<> ShowBoard();
  QCoro::Task<std::shared_ptr<LeaderboardResponse>> LoadBoard();
  void GenerateLeaderboardItems(const QList<LeaderboardUserData>& entries);
  void GenerateSelfLeaderboardItem(const QString& selfRank, const QString& selfScore);
  static void OpenProfileInspect(const QString& velmoraNumericID);

  OnlineEventData event;  // as it was at the opening: a failed reload leaves none
  Loads loads{loadingObject};
  Countdown countdown{timerText};
};
