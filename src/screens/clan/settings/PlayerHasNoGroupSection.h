#pragma once

#include "screens/clan/settings/ClanSearch.h"

// Clans to choose from; below them, at the thumb, a clan of one's own.
class PlayerHasNoGroupSection : public QObject {
  Q_OBJECT
  QML_ELEMENT
  QML_UNCREATABLE("part of the clan's tab")

 public:
  VIEW_OBJECT(ClanSearch, search);

  void Setup(std::function<void(int section)> switchSections);  // each time it is shown
  Q_INVOKABLE void CreateButton();
  void OnHidden() { search.ClearLastSearchItems(); }

 private:
  std::function<void(int section)> switchSections;
};
