/*
 * Works out the signs over the clan's tab from the donations held by ClanDonations. CheckStates
 * sets them all, and runs at setup, on each donation update and on each switch of tabs while
 * online.
 */
#include "screens/home/buttons/GroupButton.h"

#include "model/EventBroker.h"
#include "platform/Guarded.h"
#include "realtime/social/ClanDonations.h"
#include "services/texts/Amounts.h"

void GroupButton::Setup() {
  if (!IsOnline()) return;
  Events()->DonationRecordsUpdated.Add(this, [this] { Launch("donated re-rolls", CheckStates()); });
  Launch("donated re-rolls", CheckStates());
}

void GroupButton::OnTabSwitched(bool toClan) {
  if (!IsOnline()) return;
  isClanOpen = toClan;
  const auto donations = ServiceLocator::Find<ClanDonations>();
  // Marked before CheckStates runs, so that opening the clan's tab clears isNew and the glow at
  // once.
  if (toClan && donations->CashOutAvailable()) donations->CashOutAvailableSeen = true;
  Launch("donated re-rolls", CheckStates());
}

QCoro::Task<> GroupButton::CheckStates() {
  const QPointer self(this);
  const auto clan = ServiceLocator::Find<OwnClan>();
  const auto donations = ServiceLocator::Find<ClanDonations>();
  const bool hasGroup = co_await clan->HasGroup();
  if (!self) co_return;
  // While the clan's tab is open the sign stays away, even if re-rolls can be cashed out.
  noticeSign = hasGroup && donations->CashOutAvailable() && !isClanOpen;
  isNew = !donations->CashOutAvailableSeen;
  glows = noticeSign && donations->IsRequestMaxFilled() && isNew;
  countText = AmountText(donations->ActiveRequestRerollCount());
}
