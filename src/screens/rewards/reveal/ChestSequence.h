#pragma once

#include <QSizeF>

#include "frame/AloudPopup.h"
#include "platform/Rows.h"
#include "screens/rewards/reveal/ChestItemPresenter.h"
#include "screens/rewards/reveal/ChestItems.h"

// A chest comes and gives its first card by itself. Each touch then ends a card's movement or brings the next
// one, and after the last all rewards together; one more closes.
class ChestSequence : public AloudPopup {
  Q_OBJECT
  QML_ELEMENT
  QML_UNCREATABLE("the base of the popups with a chest")

 public:
  using Action = std::function<void()>;

  VIEW_OBJECT(ChestItems, chestItems);
  VIEW(ChestItemPresenter*, currentRewardItem){nullptr};
  VIEW_ROWS(RewardItemPresenter, summary);
  VIEW(QSizeF, cellSize){QSizeF(250, 300)};  // of the summary

  Action onGone;  // however it goes; what closing brings needs the last touch

  Q_INVOKABLE void DoBasedState();
  void Close() override;
  void OnEscapeButton() override;
  void OnReleased() override;
  bool NeedsRealtime() const override { return false; }  // what was won is seen to the end

 protected:
  enum class Refresh { AtSummary, AtClosing };
  struct Differences {
    double firstCard;    // seconds until it comes
    bool updatedWallet;  // the rewards are in the wallet already
    Refresh profile;
    ChestItems::Triggers triggers;
  };
  explicit ChestSequence(const Differences& differences)
      : chestItems(differences.triggers), differences(differences) {}

  void Begin(const QList<BasicReward>& rewards, Action closed);

 private:
  enum class StateChest { None, Cards, Summary };

  void ShowNextCard();
  void ShowSummary();
  void TakeCardAway();

  const Differences differences;
  QList<BasicReward> basicRewardList;
  Action onCloseAction;
  StateChest CurrentState = StateChest::None;
  int rewardSpawnCount = 0;
};
