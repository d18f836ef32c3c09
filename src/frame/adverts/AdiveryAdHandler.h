#pragma once

#include "frame/adverts/AdHandler.h"

class AdiveryAdHandler : public AdHandler {
 public:
  AdiveryAdHandler(std::shared_ptr<IAdNetwork> network, Market market)
      : AdHandler(std::move(network), AdAccount::Find("Adivery", market)) {}

 private:
  void Report(Step step, AdType name) const override;
};
