/*
 * Opens the popup and, if the configuration holds an event, closes it 300 seconds after the start
 * date; without one there is no countdown.
 */
#include "screens/tournament/Popup_CashRewardUpcoming.h"

#include "frame/popups/Popup_Tutorial.h"
#include "model/GameConfigurationManager.h"
#include "screens/tournament/Tournament.h"

Popup_CashRewardUpcoming::Popup_CashRewardUpcoming()
    : CashRewardPopup("event-prize", CascadeTutorial::CashRewardGeneral) {}

void Popup_CashRewardUpcoming::Setup() {
  Open();
  if (const auto& event = Configuration()->CashRewardData)
    countdown.Until(Tournament::Opening(*event), [this] { Close(); });
}
