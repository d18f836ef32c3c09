#include "screens/boosters/Popup_ActiveBooster.h"

#include "model/AccountManager.h"
#include "services/texts/UtilityService.h"

static QString TitleOf(BoosterType type) {
  const auto texts = Texts();
  if (type == BoosterType::Purchasable) return texts->GetCommenLocalizedString("time_booster");
  return texts->GetGeneralLocalizedString(type == BoosterType::Algorithmic ? "booster_algorithmic"
                                                                           : "party_booster");
}

// The lobby may show a booster that the account doesn't hold yet: then the card says only what it is.
void Popup_ActiveBooster::Setup(BoosterType boosterType) {
  InitCanvas();
  PlayPopupAnimation();
  title = TitleOf(boosterType);
  Booster unknown;
  unknown.type = boosterType;
  unknown.index = 1;
  const auto account = Account();
  const Booster* held = account->ActiveBoosters.Find(boosterType);
  booster.Setup(held ? *held : unknown);
}
