#pragma once

#include "frame/Panel.h"
#include "platform/Rows.h"
#include "screens/friends/FriendItemPresenter.h"

// Finds a friend by his number, or among those whom the player met in games.
class Panel_AddFriend : public Panel {
  Q_OBJECT
  QML_ELEMENT
  QML_UNCREATABLE("opened by the coordinator")

 public:
  VIEW(QString, inputText);
  VIEW(QString, errorText);
  VIEW(bool, loading){false};
  VIEW(bool, asking){false};
  VIEW_ROWS(FriendItemPresenter, suggestions);

  void Setup();
  Q_INVOKABLE void AddFriendButton();
  void Close() override;
  void OnEscapeButton() override { Close(); }

 private:
  QCoro::Task<bool> SetupSuggestionsSection(Load load);
  QCoro::Task<> AddFriend();

  Loads loads{loading}, requests{asking};
};
