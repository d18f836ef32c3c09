/*
 * Shows the player's card as others would see it and, once confirmed, spends the plan on it. Setup
 * makes two things of the same message and links: a supporter's record for the presenter, and the
 * payload that UsePlan hands to SpendPlan.
 */
#include "screens/supporters/Popup_PreviewSupporter.h"

#include "frame/ClientCoordinator.h"
#include "model/AccountManager.h"
#include "model/GameConfigurationManager.h"
#include "platform/Guarded.h"
#include "screens/supporters/SpentPlan.h"
#include "services/analytics/BIManager.h"
#include "services/audio/AudioManager.h"
#include "services/texts/UtilityService.h"

void Popup_PreviewSupporter::Setup(const SupporterMessageData& messageData, const SocialLink& socialLink,
                                   const SupportPlan& plan) {
  Appear();
  supportPlan = plan;
  SupporterInfoData own;
  own.userSmallData = Account()->userModel->GetUserSmallData();
  own.messageData = messageData;
  own.socialLink = socialLink;
  // Nothing is approved yet, so the server's present time serves as the date.
  own.approveDate = Configuration()->GetCurrentServerTimeUtc().toSecsSinceEpoch();
  zedeItemPresenter.Setup(own, false);
  payload = {{"message", ToJsonText(messageData)}, {"social_links", ToJson(socialLink)}};
}

void Popup_PreviewSupporter::OnConfirmButton() {
  AudioManager::Instance().Play("BUTTON");
  if (!loading) Launch("a supporter's card", UsePlan());
}

// Everything closes before the thanks appear, or they would go with it.
QCoro::Task<> Popup_PreviewSupporter::UsePlan() {
  const QPointer self(this);
  const Load shown = confirmation.Begin();
  const Settled used = co_await SpendPlan(supportPlan.Id, payload);
  const auto tell = [](const char* key) {
    Coordinator().ShowNotice(Texts()->GetGeneralLocalizedString(key));
  };
  if (used) {
    Analytics()->GameAnalyticsDesign("Supporter", "UseSupportSucceeded");
    // If this popup is gone or closed by now, whatever the player has opened since is left alone.
    if (self && IsOpen()) Coordinator().CloseAllPopup();
    co_return tell("successfully_registered");
  }
  GlobalLogger::Log(QString::number(used.status));
  // Whole division takes 200 to 299 to 2, while 429 gives 4: a refusal that was answered is
  // counted apart from a request that failed.
  const bool isAnswered = used.status / 100 == 2;
  Analytics()->GameAnalyticsDesign("Supporter", isAnswered ? "UseSupportUnSucceeded" : "UseSupportFailed");
  tell(used.status == 429 ? "too_many_requests" : "sponsor_information_unsuccessful");
}
