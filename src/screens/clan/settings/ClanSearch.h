#pragma once

#include <QCoro/QCoroTask>

#include "frame/Load.h"
#include "platform/Rows.h"
#include "screens/clan/settings/GroupSearchItem.h"

// Clans to choose from: suggestions at first, then what was searched for.
class ClanSearch : public QObject {
  Q_OBJECT
  QML_ELEMENT
  QML_UNCREATABLE("part of the screens that search for clans")

 public:
  VIEW(QString, searchText);
  VIEW(bool, loading){false};
  VIEW(bool, asked){false};   // an empty list means that there are none
  VIEW(bool, byName){false};  // of that name; otherwise, open to all
  VIEW_ROWS(GroupSearchItem, groupSearchItems);

  std::function<void()> onGroupItemClick;

  void GetRandomGroups();
  void Search(const QString& searchTerm);
  void ClearLastSearchItems();  // and what is on its way
  Q_INVOKABLE void SearchButton();

 private:
  using Ask = std::function<QCoro::Task<QList<RealtimeGroup>>()>;
  void Begin(const Ask& ask);
  QCoro::Task<bool> Show(Load load, Ask ask);

  Loads loads{loading};
};
