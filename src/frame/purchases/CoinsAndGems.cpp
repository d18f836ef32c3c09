#include "frame/purchases/CoinsAndGems.h"

#include "backend/requests/Cosmetics.h"
#include "services/texts/UtilityService.h"

QCoro::Task<Settled> BuyCosmetic(const CosmeticKindOf& kind, PackageData item) {
  const auto isOwned = [&kind, index = item.index] { return kind.IsOwned(index); };
  Settled bought = co_await Spend("package " + QString::number(item.id),
                                  std::make_shared<PurchaseWithoutCashRequest>(item.id), InProfile(isOwned));
  if (bought.status == 409 && isOwned()) bought = {Ending::Done, bought.status, true};
  co_return bought;
}

QString WhyNotBought(const Settled& end) {
  return Texts()->GetGeneralLocalizedString(end.ending == Ending::Unknown ? "internet_connection_error"
                                                                          : "nothing_bought");
}
