#pragma once

#include <functional>

#include "screens/clan/settings/ClanFormPopup.h"

// The settings of the own clan: all but the name are free.
class Popup_EditGroup : public ClanFormPopup {
  Q_OBJECT
  QML_ELEMENT
  QML_UNCREATABLE("opened by the coordinator")

 public:
  VIEW(QString, groupNameText);

  void Setup(std::function<void()> onSuccededEditAction);
  Q_INVOKABLE void ChangeNameButton();
  Q_INVOKABLE void SaveGroupEditsButton();
  void SetGroupName();  // as it is by now

 private:
  QCoro::Task<> Save();

  std::function<void()> onSuccededEditAction;
};
