#pragma once

#include <QCoro/QCoroTask>
#include <QSet>

#include "frame/Load.h"
#include "platform/OrderedMap.h"
#include "platform/Rows.h"
#include "screens/rankings/RankingPanel.h"
#include "screens/supporters/ZedeItemPresenter.h"

// The supporters' board: who has bought the most support packages, and the messages they leave.
class Panel_ZedeLeaderboard : public RankingPanel {
  Q_OBJECT
  QML_ELEMENT
  QML_UNCREATABLE("opened by the coordinator")

 public:
  VIEW(bool, loading){false};
  VIEW_OBJECT(ZedeItemPresenter, bestZedeItemPresenter);
  VIEW_ROWS(ZedeItemPresenter, cards);
  VIEW(bool, loadMoreButton){false};
  VIEW(bool, selectSelfItemButton){false};  // there is an own card
  VIEW(bool, wantToBeSupporterButton){false};

  void Setup();
  Q_INVOKABLE void OnLoadMoreButton();
  Q_INVOKABLE void OnSelectSelfItemButton();
  Q_INVOKABLE void OnWantToBeSupporterButton();
  Q_INVOKABLE void OnZedeTutorialButton();
  Q_INVOKABLE void OnBestZedeTutorialButton();

 signals:
  void scrollToItem(int index);

 private:
  using Page = OrderedMap<int, SupporterInfoData>;  // by the entry's id, the best first

  void SetupBestItem(const SupporterInfoData& supporter);
  void GenerateContentItems(const Page& page, const Load& shown);
  void AddNextItem(const Load& shown);
  void ShowButtons();
  QCoro::Task<> LoadMore();

  static constexpr int onTop = -1;

  QList<SupporterInfoData> waiting;  // for their cards
  QSet<int> listed;                  // ids, the best one's too
  std::optional<int> selfItem;       // the row of the first own card, or `onTop`
  int counter = 1;                   // pages; the first one came with the sign-in
  Loads loads{loading};
};
