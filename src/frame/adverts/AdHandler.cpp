#include "frame/adverts/AdHandler.h"

#include "services/analytics/BIManager.h"

AdHandler::AdHandler(std::shared_ptr<IAdNetwork> network, const AdAccount& account)
    : network(std::move(network)), account(account) {
  if (this->network) this->network->Start(account.appKey);
}

void AdHandler::PrepareAd(AdType name) {
  const QString place = account.places.Get(name);
  if (!network || place.isEmpty()) return;
  Report(Step::Requested, name);
  network->Prepare(place, [this, self = QPointer(this), name](bool ready) {
    if (!self) return;
    if (ready)
      Report(Step::Ready, name);
    else
      PrepareLater(name);
  });
}

void AdHandler::PrepareLater(AdType name) {
  Clock().Cancel(retries.Get(name));
  retries[name] = Clock().Delay(this, 1, [this, name] { PrepareAd(name); });
}

void AdHandler::ShowAd(AdType name, const Call& onRewarded, const Call& onFailure,
                       const Call& onClosedEarly) {
  const QString place = account.places.Get(name);
  if (!network || place.isEmpty()) return onFailure();
  if (!network->IsReady(place)) {
    if (ShowsOnlyPrepared()) return onFailure();
    PrepareAd(name);
  }

  // Stands for the running advert. What the network says after its end is passed over.
  const QPointer show = new QObject(this);
  const auto end = [this, show, name](Step step, const Call& answer) {
    if (!show) return;
    delete show;
    Report(step, name);
    PrepareAd(name);
    if (answer) answer();
  };
  const auto fail = [end, onFailure](const QString& error) {
    GlobalLogger::Log("ad failed to load with this error message: " + error);
    end(Step::Failed, onFailure);
  };
  Clock().Delay(
      show, secondsOfSilence, [fail] { fail("no answer"); }, GameClock::Pace::Real);
  network->Show(place, {[this, show, name] {
                          if (!show) return;
                          Clock().Cancel(show);
                          Report(Step::Shown, name);
                        },
                        [end, onRewarded, onClosedEarly](bool watched) {
                          if (watched)
                            end(Step::Rewarded, onRewarded);
                          else
                            end(Step::NotRewarded, onClosedEarly);
                        },
                        fail});
}

void AdHandler::Report(Step step, AdType) const {
  static const OrderedMap<Step, QString> names{{Step::Requested, "ad_request"},
                                               {Step::Ready, "ad_ready"},
                                               {Step::Rewarded, "ad_complete"},
                                               {Step::NotRewarded, "ad_incomplete"},
                                               {Step::Failed, "ad_incomplete"}};
  if (names.Contains(step)) Analytics()->TrackMetrixEvent(names.Get(step));
}

void AdHandler::ReportDesign(Step step, const QString& network, const QString& type) {
  static const OrderedMap<Step, QString> names{{Step::Shown, "Ad_Shown"},
                                               {Step::Rewarded, "Ad_Rewarded"},
                                               {Step::NotRewarded, "Ad_NOT_Rewarded"},
                                               {Step::Failed, "Ad_ERROR_NOT_Rewarded"}};
  if (names.Contains(step)) Analytics()->GameAnalyticsDesign("AD", names.Get(step), network, type);
}
