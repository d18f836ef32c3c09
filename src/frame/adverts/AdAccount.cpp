#include "frame/adverts/AdAccount.h"

#include "platform/Assets.h"

AdAccount AdAccount::Find(const QString& network, Market market) {
  for (const AdAccount& account : ReadAsset<QList<AdAccount>>("records/adverts.json"))
    if (account.network == network &&
        (account.markets.isEmpty() || account.markets.contains(EnumName(market))))
      return account;
  return {};
}
