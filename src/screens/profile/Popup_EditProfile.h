#pragma once

#include "frame/AloudPopup.h"
#include "frame/look/PlayerView.h"
#include "frame/ui/TabManager.h"
#include "screens/cosmetics/CosmeticPage.h"

// How the player looks to others: avatar, banner and frame, put on with one touch.
class Popup_EditProfile : public AloudPopup {
  Q_OBJECT
  QML_ELEMENT
  QML_UNCREATABLE("opened by the coordinator")

 public:
  using Action = std::function<void()>;

  VIEW_OBJECT(PlayerView, player);
  VIEW_OBJECT(TabManager, tabManager){TabType::EmbededTab, 0};
  VIEW_ROWS(CosmeticPage, pages);  // avatars, banners, frames

  Popup_EditProfile();

  // `done` is told of every change. Whether a new name is free depends on the one that is held when it is
  // asked for.
  void Setup(Action done);
  Q_INVOKABLE void ChangeProfileName();

 private:
  void SetupInformation();
  void DoneAction();

  Action doneAction;
};
