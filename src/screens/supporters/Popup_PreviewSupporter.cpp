#include "screens/supporters/Popup_PreviewSupporter.h"

#include "backend/requests/Supporters.h"
#include "frame/ClientCoordinator.h"
#include "model/AccountManager.h"
#include "platform/Guarded.h"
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
  own.approveDate = Clock().UtcNow().toSecsSinceEpoch();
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
  const auto answer = co_await Ask(std::make_shared<UseSupportPlanRequest>(supportPlan.Id, payload));
  const auto tell = [](const char* key) {
    Coordinator().ShowNotice(Texts()->GetGeneralLocalizedString(key));
  };
  if (answer && answer->isUseSupportSucceeded) {
    Analytics()->GameAnalyticsDesign("Supporter", "UseSupportSucceeded");
    if (self && IsOpen()) Coordinator().CloseAllPopup();
    co_return tell("successfully_registered");
  }
  if (!answer) GlobalLogger::Log(QString::number(answer.status));
  Analytics()->GameAnalyticsDesign("Supporter", answer ? "UseSupportUnSucceeded" : "UseSupportFailed");
  tell("sponsor_information_unsuccessful");
}
