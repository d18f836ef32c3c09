#include "frame/adverts/AdManager.h"

#include <QRandomGenerator>

#include "frame/adverts/AppodealAdHandler.h"
#include "frame/campaigns/EnvResolverFactory.h"
#include "model/Edition.h"
#include "model/GameConfigurationManager.h"

static bool IsDomestic() {
  return CurrentEdition() == Edition::Home;
}

void AdManager::Initialize() {
  const Market market = Configuration()->market;
  if (!IsDomestic()) {
    if (!appodealAdHandler)
      appodealAdHandler = std::make_unique<AppodealAdHandler>(networks.appodeal, market);
    return;
  }
  const auto factory = ServiceLocator::Find<EnvResolverFactory>();
  if (!tapsellAdHandler) tapsellAdHandler = factory->CreateTapsellAdHandler(networks.tapsell, market);
  if (!adiveryAdHandler) adiveryAdHandler = factory->CreateAdiveryAdHandler(networks.adivery, market);
}

void AdManager::PrepareAD(AdType type) {
  const auto handlers =
      IsDomestic() ? QList{tapsellAdHandler.get(), adiveryAdHandler.get()} : QList{appodealAdHandler.get()};
  for (AdHandler* handler : handlers)
    if (handler) handler->PrepareAd(type);
}

void AdManager::ShowAd(AdType type, const Call& onSuccess, const Call& onFailure, const Call& onClosedEarly) {
  if (!IsDomestic())
    return appodealAdHandler ? appodealAdHandler->ShowAd(type, onSuccess, onFailure, onClosedEarly)
                             : onFailure();
  Distributions distributions = Configuration()->AdPolicies;
  std::ranges::stable_sort(distributions, {}, &AdDistributionData::Chance);
  ShowAdDomestic(type, distributions, onSuccess, onFailure, onClosedEarly);
}

// `distributions` are the networks that haven't failed yet.
void AdManager::ShowAdDomestic(AdType type, const Distributions& distributions, const Call& onSuccess,
                               const Call& onFailure, const Call& onClosedEarly) {
  qint64 total = 0;
  for (const AdDistributionData& entry : distributions) total += entry.Chance;
  if (total <= 0) return onFailure();
  const qsizetype drawn = Draw(distributions, QRandomGenerator::global()->bounded(qint64(1), total + 1));
  const int service = distributions[drawn].service;
  if (service < 0) return onFailure();

  Distributions others = distributions;
  others.removeAt(drawn);
  const auto tryOthers = [=, this] {
    if (others.isEmpty()) return onFailure();
    Clock().NextFrame(this, [=, this] { ShowAdDomestic(type, others, onSuccess, onFailure, onClosedEarly); });
  };
  AdHandler* handler = (service == 0 ? tapsellAdHandler : adiveryAdHandler).get();
  if (handler)
    handler->ShowAd(type, onSuccess, tryOthers, onClosedEarly);
  else
    tryOthers();
}

qsizetype AdManager::Draw(const Distributions& distributions, qint64 number) {
  qint64 sum = 0;
  for (qsizetype i = 0; i < distributions.size(); ++i)
    if ((sum += distributions[i].Chance) >= number) return i;
  return -1;
}
