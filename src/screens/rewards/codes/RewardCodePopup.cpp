#include "screens/rewards/codes/RewardCodePopup.h"

#include "platform/Guarded.h"
#include "services/audio/AudioManager.h"
#include "services/texts/UtilityService.h"

void RewardCodePopup::Setup(Action onBtnOk) {
  Appear();
  onButtonOKClick = std::move(onBtnOk);
}

void RewardCodePopup::OkButtonClick() {
  AudioManager::Instance().Play("BUTTON");
  if (busy) return;
  if (const char* error = InputError())
    Refuse(error);
  else
    Launch("a code for a reward", Redeem(requests.Begin()));
}

void RewardCodePopup::Refuse(const char* key) {
  errorText = Texts()->GetGeneralLocalizedString(key);
}

static const char* ReasonOf(const Settled& end, const char* unknownCode) {
  if (end.ending == Ending::Unknown) return "internet_connection_error";
  switch (end.status) {
    case 400:
    case 403:
    case 409:
      return "code_already_used";
    case 404:
      return unknownCode;
    case 429:
      return "too_many_requests";
    default:
      return "error";
  }
}

void RewardCodePopup::Finish(const Settled& end, const char* unknownCode) {
  if (end)
    TakeAway();
  else
    Refuse(ReasonOf(end, unknownCode));
}
