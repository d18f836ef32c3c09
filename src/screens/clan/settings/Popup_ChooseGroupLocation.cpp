#include "screens/clan/settings/Popup_ChooseGroupLocation.h"

#include "services/assets/CosmeticLoader.h"
#include "services/texts/UtilityService.h"

void Popup_ChooseGroupLocation::Setup(Done done) {
  QMap<int, QVariant> offers;
  const auto cosmetics = Cosmetics();
  for (int index = 1; index < cosmetics->GetGroupLocationLimit(); ++index)
    if (const auto place = cosmetics->GetGroupLocation(index))
      offers[place->index] = Texts()->GetGroupLocationLocalizedString(place->nameKey);
  Begin(offers, std::move(done));
}
