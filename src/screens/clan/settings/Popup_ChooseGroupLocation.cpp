#include "screens/clan/settings/Popup_ChooseGroupLocation.h"

#include "services/assets/CosmeticLoader.h"
#include "services/texts/UtilityService.h"

void Popup_ChooseGroupLocation::Setup(Done done) {
  Begin(std::move(done));
  const auto cosmetics = Cosmetics();
  for (int index = 1; index < cosmetics->GetGroupLocationLimit(); ++index)
    if (const auto place = cosmetics->GetGroupLocation(index))
      Offer(place->index, Texts()->GetGroupLocationLocalizedString(place->nameKey));
}
