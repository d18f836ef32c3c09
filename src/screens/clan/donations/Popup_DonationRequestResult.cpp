#include "screens/clan/donations/Popup_DonationRequestResult.h"

#include "frame/ClientCoordinator.h"
#include "model/AccountManager.h"
#include "realtime/notifications/CashoutResult.h"
#include "screens/players/Popup_ProfileInspector.h"
#include "services/texts/Amounts.h"
#include "services/texts/UtilityService.h"

void DonatorsItemPresenter::OnClick() {
  Coordinator().OpenPopup<Popup_ProfileInspector>(true)->Setup(velmoraNumericId, false, 0);
}

void Popup_DonationRequestResult::Setup(const CashoutResult& result, bool isInWallet) {
  held = Account()->wallet->GetCurrency(CurrencyType::TokenReroll);
  if (isInWallet) held -= std::min(result.Fill, ItemGenerator::pool);
  Appear();
  const auto texts = Texts();
  popupNameText = texts->GetGroupLocalizedString("popup_cashout_name");
  infoMsgText = texts->GetGroupLocalizedString("cashout_info_text");
  donatorsSectionNameText = texts->GetGroupLocalizedString("with_donation");
  ShowRerolls(0);

  QList<Donator> donators = result.Donators;
  std::ranges::stable_sort(donators, std::greater(), &Donator::DonationsCount);
  for (const Donator& donator : donators) {
    auto* row = new DonatorsItemPresenter;
    row->ShowPlayer(donator.SmallData);
    row->amount = donator.DonationsCount;
    row->number = currentList.size() + 1;
    currentList.Append(row);
  }
  Clock().Delay(this, 0.5, [this, filled = result.Fill] {
    itemGenerator.StartAnimation(filled, {}, [this](int landed) { ShowRerolls(landed); });
  });
}

void Popup_DonationRequestResult::ShowRerolls(int landed) {
  RerollsCountText = AmountText(held + landed);
}
