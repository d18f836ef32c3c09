#pragma once

#include "match/reactions/PackPage.h"
#include "match/reactions/ReactionPopup.h"
#include "model/GameConfigurationManager.h"

// A picker over packs, each with a tab and a page: the player's own first, then those to be bought. It also
// shows what players picked.
class PackPanel : public QObject {
  Q_OBJECT
  QML_ELEMENT
  QML_UNCREATABLE("part of what it picks for")

 public:
  VIEW(int, currentTab){-1};
  VIEW_OBJECT(ScaledItem, size);
  VIEW_ROWS(PackPage, pages);
  VIEW_ROWS(ReactionPopup, popups);

  void Open();
  bool IsOpen() const { return size.Target() > 0; }
  Q_INVOKABLE void Close();
  Q_INVOKABLE virtual void TabButton(int index) { OnTab(index); }
  void OnTab(int index);
  void RefreshChatsLock();

 protected:
  using Packages = GameConfigurationManager::Packages;

  void BuildUi(const QList<int>& owned, const Packages& catalogue);
  virtual PackPage* MakePage(const PackageData& pack) = 0;  // none: it has no tab here
  void Show(ReactionPopup* popup, BoardPlayerPlaceId sender);

  template <class Key>
  bool HasTab(Key PackageData::*key, const PackageData& pack) const {
    for (int i = 0; i < pages.size(); ++i)
      if (pages.at(i)->Package().*key == pack.*key) return true;
    return false;
  }
};
