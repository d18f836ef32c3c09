#include "screens/home/buttons/PoorPeopleButton.h"

#include "frame/ClientCoordinator.h"
#include "model/AccountManager.h"
#include "model/ClientState.h"
#include "model/FreeRewards.h"
#include "screens/rewards/hub/Popup_PoorPeopleReward.h"
#include "services/audio/AudioManager.h"

static constexpr qint64 hubStaysSeen = 86400;  // seconds

// The rewards are counted once a second: some answers come later, and others fall due meanwhile.
void PoorPeopleButton::Setup() {
  shown = IsOnline() && ClientState::isVarezoduNabar;
  Clock().Cancel(this);
  if (!shown) return;
  CheckItems();
  Clock().Every(this, 1, 1, [this] { CheckItems(); });
}

void PoorPeopleButton::CheckItems() {
  int due = 0;
  for (const QDateTime& next :
       {FreeRewards::NextDailyCoins(), FreeRewards::NextGem(), FreeRewards::NextFreeSpin()})
    due += FreeRewards::IsDue(next);
  itemsCount = due;
  active = due > 0;
  bool wasSeen = false;
  const qint64 seen = Account()->LastTimeSeenPoorRewardPopup().toLongLong(&wasSeen);
  seenBefore = wasSeen && seen + hubStaysSeen >= Clock().UtcNow().toSecsSinceEpoch();
}

void PoorPeopleButton::Click() {
  if (!IsOnline()) return;
  AudioManager::Instance().Play("BUTTON");
  Coordinator().OpenPopup<Popup_PoorPeopleReward>(false)->Setup();
}
