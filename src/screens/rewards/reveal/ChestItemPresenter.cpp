/*
 * Plays the card of one reward by timers: the face is set first, then money is counted into the
 * balance frame by frame, until finished is set. A skip or End can come at any moment, and
 * isFilled and isCounting tell them how far the card has got. The timers are tied to this object,
 * so one Cancel drops them all.
 */
#include "screens/rewards/reveal/ChestItemPresenter.h"

#include "model/AccountManager.h"
#include "platform/GameClock.h"
#include "services/assets/AssetLoader.h"
#include "services/audio/AudioManager.h"
#include "services/texts/Amounts.h"
#include "services/texts/UtilityService.h"

// As the template turns the card.
static constexpr double faceTime = 0.28;
static constexpr double revealTime = 0.56;

static constexpr double skipTime = 0.1;
static constexpr double countDelay = 0.5;
static constexpr int countFrames = 10;

void ChestItemPresenter::CardAnimation() {
  Clock().Delay(this, faceTime, [this] { SetReward(); });
  Clock().Delay(this, revealTime, [this] { UpdateAnimation(); });
}

void ChestItemPresenter::SetReward() {
  isFilled = true;
  Show(basicReward, "+ ");
  if (!IsMoney()) return;
  const CurrencyType type = basicReward.bundleReward.bundleRewardType;
  scrollBar = true;
  amountText = AmountText(BalanceBefore());
  countLabel =
      Texts()->GetGeneralLocalizedString(type == CurrencyType::Coin ? "your_coin_amount" : "your_gem_amount");
  iconLabel = ServiceLocator::Find<AssetLoader>()->GetRewardTypeSprite(type);
}

void ChestItemPresenter::UpdateAnimation() {
  if (IsMoney() && basicReward.bundleReward.amount > 0)
    RewardCount();
  else
    finished = true;
}

// The wallet may still wait for the answer that credits it.
qint64 ChestItemPresenter::BalanceBefore() const {
  const auto [type, number] = basicReward.bundleReward;
  const qint64 balance = Account()->wallet->GetCurrency(type);
  // With 150 in a wallet that holds a reward of 50 already, the count starts at 100, else at 150.
  // If much was spent meanwhile, it starts at 0 and not below.
  return updatedWallet ? std::max<qint64>(0, balance - number) : balance;
}

void ChestItemPresenter::RewardCount() {
  isCounting = true;
  const qint64 start = BalanceBefore();
  amountText = AmountText(start);
  AudioManager::Instance().Play("COIN-LOOP");
  Clock().Delay(this, countDelay, [=, this] { CountOn(start, 1); });
}

void ChestItemPresenter::CountOn(qint64 start, int frame) {
  // The division drops the remainder, which the last step makes up: 57 gives steps of 5, ten
  // frames reach 50, then the full 57 is set. Below 10 the number stands still until then.
  const qint64 won = basicReward.bundleReward.amount, step = won / countFrames;
  if (frame <= countFrames) {
    amountText = AmountText(start + frame * step);
    return Clock().NextFrame(this, [=, this] { CountOn(start, frame + 1); });
  }
  amountText = AmountText(start + won);
  isCounting = false;
  AudioManager::Instance().Stop("COIN-LOOP");
  AudioManager::Instance().Play("COIN-LOOP-END");
  finished = true;
}

// The card jumps to its end; a count that has begun runs on.
void ChestItemPresenter::CardSkipAnimation() {
  // Otherwise the waiting timers would turn the face or begin a count after the skip.
  if (!isCounting) Clock().Cancel(this);
  if (!isFilled) SetReward();
  AudioManager::Instance().Stop("COIN-LOOP");
  const qint64 balance = BalanceBefore() + basicReward.bundleReward.amount;
  if (IsMoney()) Clock().Delay(this, skipTime, [=, this] { amountText = AmountText(balance); });
  finished = true;
  emit skipped();
}

void ChestItemPresenter::End() {
  Clock().Cancel(this);
  // Cancel has dropped the step that would have ended the loop, so the sound is stopped here.
  if (isCounting) AudioManager::Instance().Stop("COIN-LOOP");
}
