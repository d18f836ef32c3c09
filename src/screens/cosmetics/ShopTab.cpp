#include "screens/cosmetics/ShopTab.h"

#include "frame/ClientCoordinator.h"
#include "screens/home/Panel_Main.h"

void OpenShopTab() {
  if (!Coordinator().PanelIsUp<Panel_Main>()) Coordinator().OpenHome();
  if (auto* home = Coordinator().PanelAtDepth<Panel_Main>(1)) home->OpenShopButtonClick_WithoutBack();
}
