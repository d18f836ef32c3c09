#include "screens/clan/settings/ClanTab.h"

#include "frame/ClientCoordinator.h"
#include "screens/home/Panel_Main.h"

void ShowClanTab(bool isAwaited) {
  auto* home = Coordinator().PanelAtDepth<Panel_Main>(1);
  if (home && (isAwaited || home->IsChatPanelUp())) home->OpenGroupPageButtonClick_WithoutBack();
}
