/*
 * An offer opens, becomes tappable after a moment, and ends by a paid tap, by its countdown, or by
 * `Close` or `Shrink`. The first two tell `answer`, the others drop it untold. Whoever tells it
 * first swaps it for an empty one, so it is heard at most once.
 */
#include "match/dice/ReRollOffer.h"

#include "platform/GlobalLogger.h"

void ReRollOffer::Open(const BundleCost& cost, qint64 tokens, std::function<bool()> payAction,
                       std::function<void(bool)> answerAction) {
  // An offer still open is replaced without being answered.
  End();
  pay = std::move(payAction);
  answer = std::move(answerAction);
  paidByToken = cost.bundleCostType == CurrencyType::TokenReroll;
  reRollGO.Grow(TimeConstants::reRollGO_UpScale);
  reRollDiceBtn.IncrementCounter();
  Clock().Delay(&steps, TimeConstants::reRollShowPrice_Delay, [this, cost, tokens] {
    tokenCountText = QString::number(tokens);
    reRollPriceTxt = QString::number(cost.amount);
  });
  Clock().Delay(&steps, TimeConstants::reRollEnable_Interactable_Delay, [this] { BecomeTappable(); });
}

void ReRollOffer::BecomeTappable() {
  reRollDiceBtn.onClick = [this] { Accept(); };
  reRollDiceBtn.interactable = true;
  reRollDiceCoolDown.StartCountdown(TimeConstants::reRollWaitTimer, [this] {
    GlobalLogger::Log("OnWaitReRoll == OnCoolDownFinish => Not clicked ");
    End();
    // Emptied before the call, so that an offer opened from within the answer keeps its own.
    if (const auto tell = std::exchange(answer, {})) tell(false);
  });
}

void ReRollOffer::Accept() {
  // After a refusal the button and the countdown simply go on.
  if (!pay()) return;
  GlobalLogger::Log("OnWaitReRoll == reRollDiceBtn => On Btn ReRoll Click");
  // Stops the countdown, which could otherwise say no during the 0.1 seconds before the yes. It
  // has to precede `Delay`, as it cancels what `steps` owns.
  End();
  PlayAnimation();
  Clock().Delay(&steps, TimeConstants::reRollClicked_DelayDone, [this] {
    GlobalLogger::Log("OnWaitReRoll == reRollDiceBtn => after 0.1 second, buyed or not");
    if (const auto tell = std::exchange(answer, {})) tell(true);
  });
}

void ReRollOffer::Close() {
  End();
  answer = {};
  // A panel that was never up has nothing to animate.
  if (reRollGO.scale > 0) PlayAnimation();
}

void ReRollOffer::Shrink() {
  End();
  answer = {};
  reRollGO.Shrink(TimeConstants::reRollGO_DownScale);
}

// However an offer ends, nothing of it is left that could answer the next one.
void ReRollOffer::End() {
  Clock().Cancel(&steps);
  reRollDiceCoolDown.StopCountdown();
  reRollDiceBtn.DecrementCounter();
  reRollDiceBtn.onClick = {};
  reRollDiceBtn.interactable = false;
}

void ReRollOffer::PlayAnimation() {
  // The animation has an owner of its own, so `End` does not cut it short; playing it again
  // restarts the full second.
  Clock().Cancel(&animation);
  animating = true;
  Clock().Delay(&animation, TimeConstants::reRollStopAnimation_Delay, [this] { animating = false; });
}
