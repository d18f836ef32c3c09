#include "frame/adverts/TapsellAdHandler.h"

#include "services/analytics/BIManager.h"

TapsellAdHandler::TapsellAdHandler(std::shared_ptr<IAdNetwork> network, Market market)
    : AdHandler(std::move(network), AdAccount::Find("Tapsell", market)) {
  Analytics()->TrackMetrixEvent("ad_request");
}

void TapsellAdHandler::Report(Step step, AdType name) const {
  AdHandler::Report(step, name);
  ReportDesign(step, "TapSell", EnumName(name));
}
