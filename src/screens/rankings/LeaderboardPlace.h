#pragma once

#include <QCoro/QCoroTask>
#include <functional>

#include "frame/Load.h"
#include "frame/look/PlayerView.h"
#include "model/Configuration.h"
#include "model/Rewards.h"
#include "platform/Rows.h"

// Who stands at one place of a ranking: a player, or a clan with its emblem in place of a face. In the
// tournament the points also count as tickets of its lottery.
class LeaderboardPlace : public PlayerView {
  Q_OBJECT
  QML_ANONYMOUS

 public:
  VIEW(QString, rankText){"-"};
  VIEW(QString, scoreText);
  VIEW(QUrl, scoreIcon);
  VIEW(QString, ticketText);  // empty: there are none
  VIEW(bool, isClan){false};
  VIEW(QUrl, emblem);
  VIEW(QString, emblemLevel);  // empty: the placeholder of no clan

  using ItemClick = std::function<void(const QString& id)>;

  void Setup(const LeaderboardUserData& data, CurrencyType scoreType, ItemClick onItemClick);
  void GroupSetup(const LeaderboardUserData& data, CurrencyType scoreType);  // a touch shows the clan
  void SetupCashReward(const LeaderboardUserData& data, double ticketCost, ItemClick onItemClick);
  Q_INVOKABLE void Click();

 protected:
  void ShowNoClan();

  std::function<void()> onClick;

 private:
  void ShowResult(const LeaderboardUserData& data, CurrencyType scoreType);
  QCoro::Task<> OpenGroupInspect(QString groupName, QString groupId);

  QProperty<bool> isSearching{false};
  Loads searches{isSearching};
};

// A place on the podium. It stays, and is filled anew with each board.
class LeaderBoardTop3Item : public LeaderboardPlace {
  Q_OBJECT
  QML_ELEMENT
  QML_UNCREATABLE("part of a ranking")

 public:
  enum class LeaderBoardTop3ItemType { Player = 0, Group = 1 };

  VIEW(QString, rewardText);  // what the place brings; empty: nothing
  VIEW(QUrl, rewardIcon);

  void SetEmpty(LeaderBoardTop3ItemType type);
  void SetReward(const BasicReward& reward);
  void HideReward() { rewardText = ""; }
};

using Podium = Rows<LeaderBoardTop3Item>;  // the first, the second and the third

void ShowNobody(Podium& podium, LeaderBoardTop3Item::LeaderBoardTop3ItemType type);
LeaderBoardTop3Item* PlaceOf(const Podium& podium, const QString& rank);  // none: the rank isn't on it

// A row of the list beneath the podium, or the player's own.
class List_LeaderboardItem : public LeaderboardPlace {
  Q_OBJECT
  QML_ELEMENT
  QML_UNCREATABLE("part of a ranking")

 public:
  VIEW(bool, isSelf){false};
  VIEW(bool, joinGroupButton){false};  // in place of a score: the player is in no clan

  void SetupCashReward(LeaderboardUserData data, bool self, double ticketCost, ItemClick onItemClick);
  void GroupNullSetup(std::function<void()> onJoinGroup);
};

// A short row, for a ranking within another screen.
class LeaderboardItem : public LeaderboardPlace {
  Q_OBJECT
  QML_ELEMENT
  QML_UNCREATABLE("part of a ranking")

 public:
  VIEW(bool, isSelf){false};
  VIEW(QUrl, rankBadgeIcon);  // the medal of the first three, in place of their number

  void Setup(const LeaderboardUserData& data, bool self);
};
