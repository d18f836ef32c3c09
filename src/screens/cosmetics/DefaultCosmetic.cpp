#include "screens/cosmetics/DefaultCosmetic.h"

#include "backend/requests/Cosmetics.h"
#include "backend/requests/Profile.h"
#include "backend/session/OwnProfile.h"
#include "platform/HttpStatus.h"

static bool WearsOwn(const CosmeticKindOf& kind) {
  const auto user = Account()->userModel;
  return !user->IsKnown() || kind.IsOwned((*user).*kind.equipped);  // unknown: the game begins anew
}

QCoro::Task<> PurchaseAndSelectDefaultProfileCosmetic(const CosmeticKindOf& kind, PackageData package) {
  const QString tag = "[DefaultProfileCosmetic] ", name = kind.word;
  const QString id = QString::number(package.id), itemId = QString::number(package.idCurrency);
  if (package.price != 0)
    co_return GlobalLogger::LogError(
        tag + QStringLiteral("Skip %1. Default package price is not zero. packageId:%2 price:%3")
                  .arg(name, id)
                  .arg(package.price));

  const auto bought = co_await Ask(std::make_shared<PurchaseWithoutCashRequest>(package.id));
  if (!bought)
    co_return GlobalLogger::LogError(tag + QStringLiteral("Purchase default %1 failed. packageId:%2 error:%3")
                                               .arg(name, id, HttpStatusName(bought.status)));
  GlobalLogger::Log(tag + QStringLiteral("Default %1 purchased. packageId:%2").arg(name, id));

  if (WearsOwn(kind)) {
    co_await Profile()->Refresh();
    co_return;
  }
  const auto profile = co_await Ask(std::make_shared<UpdatePlayerCosmeticsRequest>(package.idCurrency));
  if (!profile)
    co_return GlobalLogger::LogError(tag + QStringLiteral("Select default %1 failed. currencyId:%2 error:%3")
                                               .arg(name, itemId, HttpStatusName(profile.status)));
  Profile()->ProcessAuthenticateResponse(*profile.record, true);
  GlobalLogger::Log(tag + QStringLiteral("Default %1 selected. currencyId:%2").arg(name, itemId));
}
