/*
 * Brings the player from other screens to home's tabs and arenas. GoHome opens home unless it is
 * on top already, and the caller then acts on the Panel_Main that it returns, or does nothing if
 * there is none.
 */
#include "screens/home/HomeTabs.h"

#include "frame/ClientCoordinator.h"
#include "frame/purchases/Purchases.h"
#include "screens/home/Panel_Main.h"
#include "services/texts/UtilityService.h"

static Panel_Main* TopHome() {
  return Coordinator().PanelAtDepth<Panel_Main>(1);
}

static Panel_Main* GoHome() {
  if (!IsAtHome()) Coordinator().OpenHome();
  return TopHome();
}

void OpenShelf(PackageType kind) {
  if (auto* home = GoHome()) home->OpenInventory(kind);
}

void RebuildHome() {
  // GoHome would keep a home that is on top; closing all panels first makes OpenHome build a new
  // one.
  Coordinator().CloseAllPanels();
  Coordinator().OpenHome();
  if (auto* home = TopHome()) Launch("the news", home->RenewNews());
}

bool IsAtHome() {
  return TopHome();
}

static bool IsShopOpen() {
  return ServiceLocator::Find<Purchases>()->IsShopOpen();
}

void OpenShopTab() {
  if (!IsShopOpen()) return;
  if (auto* home = GoHome()) home->OpenShopButtonClick_WithoutBack();
}

void OpenShopFor(CurrencyType missing) {
  // With the shop closed the popups stay open, OpenShopTab does nothing, and the player just gets
  // the message about what is short.
  if (IsShopOpen()) Coordinator().CloseAllPopup();
  OpenShopTab();
  const char* text = missing == CurrencyType::Gem ? "not_enough_gem" : "not_enough_coin";
  Coordinator().CreateToastMsg(Texts()->GetSmoothMessageLocalizedString(text));
}

void OpenFriendsTab() {
  if (auto* home = GoHome()) home->SwitchTabs(Panel_Main::FriendsTab);
}

void OpenArenas(int players) {
  if (auto* home = GoHome()) home->OnOnlineButtonClick(players);
}

void ShowClanTab(bool isAwaited) {
  if (isAwaited ? IsAtHome() : IsClanTabUp()) TopHome()->OpenGroupPageButtonClick_WithoutBack();
}

bool IsClanTabUp() {
  return IsAtHome() && TopHome()->IsChatPanelUp();
}

void UnmarkClanTab() {
  if (auto* home = TopHome()) home->groupTabButtonAlert = false;
}
