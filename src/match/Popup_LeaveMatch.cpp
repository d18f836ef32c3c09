#include "match/Popup_LeaveMatch.h"

#include "backend/requests/Matches.h"
#include "engine/GlobalVariables.h"
#include "frame/ClientCoordinator.h"
#include "model/AccountManager.h"
#include "realtime/MatchEntry.h"
#include "services/analytics/BIManager.h"
#include "services/audio/AudioManager.h"
#include "services/texts/MatchCounters.h"

void Popup_LeaveMatch::Setup(GamePlatform gamePlatform, Arena_Type arena, std::function<void()> action) {
  Coordinator().UpdateProfileData();
  AudioManager::Instance().Play("POP");
  leaveAction = std::move(action);
  platform = gamePlatform;
  arena_Type = arena;
  online = platform == GamePlatform::Online;
  if (online) {
    matchID = ServiceLocator::Find<MatchEntry>()->CurrentMatchId();
    uuID = Account()->userModel->uuid;
  }
  PlayPopupAnimation();
}

void Popup_LeaveMatch::LeaveButton() {
  AudioManager::Instance().Play("BUTTON");
  if (std::exchange(leaving, true)) return;  // the first tap is on its way
  if (online) return Surrender();
  Leave(this, std::exchange(leaveAction, {}));
}

// The match is given up whatever the backend answers, and whether or not this popup is still there. Whoever
// is cut off meanwhile isn't led back into it.
void Popup_LeaveMatch::Surrender() {
  Analytics()->GameAnalyticsDesign("MatchConnectionAction", "Surrender", EnumName(arena_Type));
  const auto counters = ServiceLocator::Find<MatchCounters>();
  if (GlobalVariables::playerNumber == 2)
    counters->Online_2_Lose();
  else
    counters->Online_4_Lose();
  const auto entry = ServiceLocator::Find<MatchEntry>();
  entry->ForgetMatch(matchID);
  const auto leave = [entry, id = matchID, self = QPointer(this), action = std::move(leaveAction)] {
    entry->Surrender(id);
    Leave(self, action);
  };
  Send(
      std::make_shared<LeaveMatchRequest>(matchID, uuID), [leave](const EmptyResponse&) { leave(); },
      [leave](int) { leave(); });
}

void Popup_LeaveMatch::Leave(Popup_LeaveMatch* popup, const std::function<void()>& action) {
  if (popup && !popup->IsCloseCalled) popup->Close();
  if (action) action();
}

void Popup_LeaveMatch::ContinueButton() {
  AudioManager::Instance().Play("BUTTON");
  if (!leaving) Close();
}
