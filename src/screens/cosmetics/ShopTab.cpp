#include "screens/cosmetics/ShopTab.h"

#include "frame/ClientCoordinator.h"
#include "screens/home/Panel_Main.h"
#include "services/texts/UtilityService.h"

void OpenShopTab() {
  if (!Coordinator().PanelIsUp<Panel_Main>()) Coordinator().OpenHome();
  if (auto* home = Coordinator().PanelAtDepth<Panel_Main>(1)) home->OpenShopButtonClick_WithoutBack();
}

void OpenShopFor(CurrencyType missing) {
  OpenShopTab();
  const char* text = missing == CurrencyType::Gem ? "not_enough_gem" : "not_enough_coin";
  Coordinator().CreateToastMsg(Texts()->GetSmoothMessageLocalizedString(text));
}
