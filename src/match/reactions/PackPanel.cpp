#include "match/reactions/PackPanel.h"

#include "services/audio/AudioManager.h"

void PackPanel::BuildUi(const QList<int>& owned, const Packages& catalogue) {
  for (const int index : owned + catalogue.Keys()) {
    const PackageData* pack = catalogue.Find(index);
    if (!pack || HasTab(&PackageData::index, *pack)) continue;
    if (PackPage* page = MakePage(*pack)) pages.Append(page);
  }
  if (pages.size() > 0) OnTab(0);
}

void PackPanel::Open() {
  RefreshChatsLock();
  size.scale = 0;
  size.ScaleTo(1, 0.3, QEasingCurve::OutBack);
}

void PackPanel::Close() {
  size.ScaleTo(0, 0.2, QEasingCurve::InBack);
}

void PackPanel::OnTab(int index) {
  AudioManager::Instance().Play("BUTTON");
  currentTab = index;
}

void PackPanel::RefreshChatsLock() {
  for (int i = 0; i < pages.size(); ++i) pages.at(i)->RefreshLock();
}

void PackPanel::Show(ReactionPopup* popup, BoardPlayerPlaceId sender) {
  popups.Append(popup);
  popup->Show(sender, [this, popup] { popups.Remove(popup); });
}
