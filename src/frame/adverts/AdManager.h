#pragma once

#include "frame/adverts/AdHandler.h"
#include "platform/ServiceLocator.h"

// Shows rewarded adverts. In the home region each request draws one of two networks by the weights that the
// server sends, and turns to the other when that one fails.
class AdManager : public QObject, public IService {
 public:
  using Call = AdHandler::Call;
  using Distributions = QList<AdDistributionData>;
  struct Networks {
    std::shared_ptr<IAdNetwork> tapsell, adivery, appodeal;
  };

  explicit AdManager(Networks networks) : networks(std::move(networks)) {}

  void Initialize();
  void PrepareAD(AdType type);
  void ShowAd(AdType type, const Call& onSuccess, const Call& onFailure, const Call& onClosedEarly = {});

  // Which entry a number from 1 to the sum of the weights draws.
  static qsizetype Draw(const Distributions& distributions, qint64 number);

 private:
  void ShowAdDomestic(AdType type, const Distributions& distributions, const Call& onSuccess,
                      const Call& onFailure, const Call& onClosedEarly);

  const Networks networks;
  std::unique_ptr<AdHandler> tapsellAdHandler, adiveryAdHandler, appodealAdHandler;
};
