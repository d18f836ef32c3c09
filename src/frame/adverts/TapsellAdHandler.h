#pragma once

#include "frame/adverts/AdHandler.h"

class TapsellAdHandler : public AdHandler {
 public:
  TapsellAdHandler(std::shared_ptr<IAdNetwork> network, Market market);

 private:
  bool ShowsOnlyPrepared() const override { return true; }
  void Report(Step step, AdType name) const override;
};
