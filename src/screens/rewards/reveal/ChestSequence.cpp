#include "screens/rewards/reveal/ChestSequence.h"

#include "frame/ClientCoordinator.h"

void ChestSequence::Begin(const QList<BasicReward>& rewards, Action closed) {
  basicRewardList = rewards;
  onCloseAction = std::move(closed);
  Appear();
  chestItems.AnimatoinSpawnChest(int(rewards.size()));
  Clock().Delay(this, differences.firstCard, [this] {
    CurrentState = StateChest::Cards;
    DoBasedState();
  });
}

void ChestSequence::DoBasedState() {
  if (CurrentState == StateChest::None) return;  // the chest isn't there yet
  if (CurrentState == StateChest::Summary) return Close();
  ChestItemPresenter* card = currentRewardItem;
  if (card && !card->finished)
    card->CardSkipAnimation();
  else if (rewardSpawnCount < basicRewardList.size())
    ShowNextCard();
  else
    ShowSummary();
}

void ChestSequence::ShowNextCard() {
  TakeCardAway();
  chestItems.AnimationChest();
  auto* card = new ChestItemPresenter(basicRewardList[rewardSpawnCount++], differences.updatedWallet);
  card->setParent(this);
  card->CardAnimation();
  currentRewardItem = card;
  chestItems.CountRewardChest(int(basicRewardList.size()) - rewardSpawnCount);
}

// It lives as long as the popup: a template takes a new object at the address of a deleted one for the old
// one, and misses its changes.
void ChestSequence::TakeCardAway() {
  if (ChestItemPresenter* card = currentRewardItem) {
    currentRewardItem = nullptr;
    card->End();
  }
}

static QSizeF CellSizeFor(qsizetype rewards) {
  static const OrderedMap<int, QSizeF> sizes{
      {4, {220, 300}}, {5, {250.5, 300}}, {6, {250.5, 300}}, {8, {230, 300}}};
  return sizes.Get(int(rewards), {250, 300});
}

void ChestSequence::ShowSummary() {
  CurrentState = StateChest::Summary;
  if (differences.profile == Refresh::AtSummary) Coordinator().UpdateProfileData();
  TakeCardAway();
  chestItems.HiddenCard();
  cellSize = CellSizeFor(basicRewardList.size());
  for (const BasicReward& reward : basicRewardList) {
    auto* cell = new RewardItemPresenter;
    cell->Setup(reward);
    summary.Append(cell);
  }
}

void ChestSequence::Close() {
  if (!IsOpen()) return;
  if (differences.profile == Refresh::AtClosing) Coordinator().UpdateProfileData();
  if (const Action action = std::exchange(onCloseAction, {})) action();
  AloudPopup::Close();
}

// It leaves out what closing brings, but the wallet still has to learn of the rewards.
void ChestSequence::OnEscapeButton() {
  if (differences.profile == Refresh::AtClosing) Coordinator().UpdateProfileData();
  AloudPopup::OnEscapeButton();
}

void ChestSequence::OnReleased() {
  TakeCardAway();
  if (const Action action = std::exchange(onGone, {})) action();
}
