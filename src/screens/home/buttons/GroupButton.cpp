#include "screens/home/buttons/GroupButton.h"

#include "model/EventBroker.h"
#include "platform/Guarded.h"
#include "realtime/NakamaManager.h"
#include "services/texts/LudoExtension.h"

void GroupButton::Setup() {
  if (!IsOnline()) return;
  Events()->DonationRecordsUpdated.Add(this, [this] { Launch("donated re-rolls", CheckStates()); });
  Launch("donated re-rolls", CheckStates());
}

void GroupButton::OnTabSwitched(bool toClan) {
  if (!IsOnline()) return;
  isClanOpen = toClan;
  const auto server = ServiceLocator::Find<NakamaManager>();
  if (toClan && server->CashOutAvailable()) server->CashOutAvailableSeen = true;
  Launch("donated re-rolls", CheckStates());
}

QCoro::Task<> GroupButton::CheckStates() {
  const QPointer self(this);
  const auto server = ServiceLocator::Find<NakamaManager>();
  const bool hasGroup = co_await server->HasGroup();
  if (!self) co_return;
  noticeSign = hasGroup && server->CashOutAvailable() && !isClanOpen;
  isNew = !server->CashOutAvailableSeen;
  glows = noticeSign && server->IsRequestMaxFilled() && isNew;
  countText = LudoExtension::ToFixFarsi(QString::number(server->ActiveRequestRerollCount()));
}
