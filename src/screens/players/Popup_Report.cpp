#include "screens/players/Popup_Report.h"

#include "frame/ClientCoordinator.h"
#include "realtime/social/OwnClan.h"
#include "services/analytics/BIManager.h"
#include "services/audio/AudioManager.h"
#include "services/texts/UtilityService.h"

static constexpr double closeDelay = 1;

void Popup_Report::Setup(const QString& reported) {
  id = reported;
  Appear();
}

void Popup_Report::SendButtonClicked() {
  if (sent) return;
  AudioManager::Instance().Play("BUTTON");
  sent = true;
  Coordinator().ShowNotice(Texts()->GetSmoothMessageLocalizedString("report_other_player"));
  const auto& clan = ServiceLocator::Find<OwnClan>()->group;
  Analytics()->GameAnalyticsDesign("Report", id, clan ? clan->Name : QString());
  Clock().Delay(this, closeDelay, [this] { Close(); });
}
