#pragma once

#include <QtQml/qqmlregistration.h>

#include "platform/Event.h"
#include "platform/ViewValue.h"

enum class TabType { None = 0, MenuTab = 1, EmbededTab = 2 };

// Which tab of a page is chosen. TabBar draws the home screen's tabs, InnerTabs those inside a page; each
// page shows itself while its index is the current one.
class TabManager : public QObject {
  Q_OBJECT
  QML_ELEMENT
  QML_UNCREATABLE("part of a screen")

 public:
  explicit TabManager(TabType type = TabType::MenuTab, int first = 2) : currentIndex(first), type(type) {}

  VIEW(int, currentIndex);
  Event<int, int> OnTabSwitched;  // the old tab and the new one

  void OnEnable() { SwitchTabs(currentIndex); }  // when its page comes up
  Q_INVOKABLE void SwitchTabs(int index);

 private:
  const TabType type;
};
