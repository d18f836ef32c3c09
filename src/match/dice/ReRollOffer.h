#pragma once

#include "match/ScaledItem.h"
#include "match/avatar/CountdownButton.h"
#include "match/dice/ReRollButton.h"
#include "model/BundleCost.h"

// Offers the own player, for a price and for a short time, to roll the last value again.
class ReRollOffer : public QObject {
  Q_OBJECT
  QML_ELEMENT
  QML_UNCREATABLE("made by the dice presenter")

 public:
  struct TimeConstants {
    static constexpr double reRollGO_UpScale = 0.3;
    static constexpr double reRollGO_DownScale = 0.3;
    static constexpr double reRollShowPrice_Delay = 0.2;
    static constexpr double reRollEnable_Interactable_Delay = 0.25;
    static constexpr double reRollClicked_DelayDone = 0.1;
    static constexpr double reRollWaitTimer = 2.5;
    static constexpr double reRollStopAnimation_Delay = 1;
  };

  VIEW_OBJECT(ScaledItem, reRollGO);
  VIEW_OBJECT(ReRollButton, reRollDiceBtn);
  VIEW_OBJECT(CountdownButton, reRollDiceCoolDown);
  VIEW(bool, paidByToken){false};  // else a larger button names the price
  VIEW(QString, reRollPriceTxt);
  VIEW(QString, tokenCountText);
  VIEW(bool, animating){false};

  // A tap asks `pay`, which may refuse; the offer then stays. The answer is false when the time runs out.
  void Open(const BundleCost& cost, qint64 tokens, std::function<bool()> pay,
            std::function<void(bool accepted)> answer);
  void Close();   // without an answer; the panel stays up
  void Shrink();  // the panel goes too

 private:
  void BecomeTappable();
  void Accept();
  void End();
  void PlayAnimation();

  std::function<bool()> pay;
  std::function<void(bool)> answer;
  QObject steps;  // owns what is still ahead of the offer
  QObject animation;
};
