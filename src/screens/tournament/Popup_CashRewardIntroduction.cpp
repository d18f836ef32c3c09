/*
 * Fills one popup in two variants, chosen by the flag given to Setup: a tournament that runs, or
 * one that is over. The flag is stored because the single button looks at it again when pressed,
 * and leads to the Instagram link or to the ranking panel. The button's text and its action
 * therefore have to change together.
 */
#include "screens/tournament/Popup_CashRewardIntroduction.h"

#include "frame/ClientCoordinator.h"
#include "frame/popups/Popup_Tutorial.h"
#include "model/AccountManager.h"
#include "model/GameConfigurationManager.h"
#include "platform/Links.h"
#include "screens/tournament/Panel_CashReward.h"
#include "services/analytics/BIManager.h"
#include "services/audio/AudioManager.h"
#include "services/texts/UtilityService.h"

Popup_CashRewardIntroduction::Popup_CashRewardIntroduction()
    : CashRewardPopup("event-cup", CascadeTutorial::CashRewardGeneral) {}

void Popup_CashRewardIntroduction::Setup(bool finished) {
  Open();
  isFinished = finished;
  finished ? SetFinish() : SetActive();
}

void Popup_CashRewardIntroduction::SetFinish() {
  const auto texts = Texts();
  // Replaces the CashRewardGeneral given in the constructor, which stays in force for the running
  // variant.
  tutorial = CascadeTutorial::CashRewardTicket;
  description1 = texts->GetGeneralLocalizedString("ludo_tournament_over");
  description2 = texts->GetGeneralLocalizedString("cash_reward_instagram");
  buttonText = texts->GetGeneralLocalizedString("go_to_instagram");
}

void Popup_CashRewardIntroduction::SetActive() {
  const auto texts = Texts();
  description1 = texts->GetGeneralLocalizedString("cash_reward_tournament");
  description2 = texts->GetGeneralLocalizedString("tab_button_ranking");
  buttonText = texts->GetGeneralLocalizedString("go_to_ranking");
  const auto account = Account();
  // A null pointer means that no Algorithmic booster is active. The presenter is then left as it
  // is and the logo stays on, so one of the two has something to show.
  const Booster* brought = account->ActiveBoosters.Find(BoosterType::Algorithmic);
  if (brought) booster.Setup(*brought);
  logo = !brought;
}

void Popup_CashRewardIntroduction::OnButton() {
  AudioManager::Instance().Play("BUTTON");
  isFinished ? OpenInstagram() : GotoPanel();
}

void Popup_CashRewardIntroduction::OpenInstagram() {
  Analytics()->GameAnalyticsDesign("Investigate", "OpenInstagram", "CashReward");
  Links::Open(Configuration()->InstagramLink);
}

// Nothing shall lie over the ranking, whatever was open when the tournament began.
void Popup_CashRewardIntroduction::GotoPanel() {
  Close();
  Coordinator().CloseAllPopup();
  Coordinator().OpenPanel<Panel_CashReward>(false)->Setup();
}
