#include "screens/cosmetics/DefaultCosmetic.h"

#include "backend/requests/Profile.h"
#include "backend/session/OwnProfile.h"
#include "frame/purchases/CoinsAndGems.h"
#include "platform/HttpStatus.h"

QCoro::Task<> PurchaseAndSelectDefaultProfileCosmetic(const CosmeticKindOf& kind, PackageData package) {
  const QString tag = "[DefaultProfileCosmetic] ", name = kind.word;
  const QString id = QString::number(package.id), itemId = QString::number(package.idCurrency);
  if (package.price != 0)
    co_return GlobalLogger::LogError(
        tag + QStringLiteral("Skip %1. Default package price is not zero. packageId:%2 price:%3")
                  .arg(name, id)
                  .arg(package.price));

  const bool wearsOwn = kind.IsOwned((*Account()->userModel).*kind.equipped);
  const Settled bought = co_await BuyCosmetic(kind, package);
  if (!bought)
    co_return GlobalLogger::LogError(tag + QStringLiteral("Purchase default %1 failed. packageId:%2 error:%3")
                                               .arg(name, id, HttpStatusName(bought.status)));
  GlobalLogger::Log(tag + QStringLiteral("Default %1 purchased. packageId:%2").arg(name, id));

  if (wearsOwn || !Account()->userModel->IsKnown()) co_return;  // unknown: the game begins anew
  const auto profile = co_await Ask(std::make_shared<UpdatePlayerCosmeticsRequest>(package.idCurrency));
  if (!profile)
    co_return GlobalLogger::LogError(tag + QStringLiteral("Select default %1 failed. currencyId:%2 error:%3")
                                               .arg(name, itemId, HttpStatusName(profile.status)));
  Profile()->ProcessAuthenticateResponse(*profile.record, true);
  GlobalLogger::Log(tag + QStringLiteral("Default %1 selected. currencyId:%2").arg(name, itemId));
}
