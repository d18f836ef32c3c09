#pragma once

#include <QtQml/qqmlregistration.h>

#include <QCoro/QCoroTask>
#include <QUrl>

#include "frame/Load.h"
#include "platform/ViewValue.h"

// The head of the clan's chat: which clan this is, and who is around.
class GroupChatInformationPresenter : public QObject {
  Q_OBJECT
  QML_ELEMENT
  QML_UNCREATABLE("part of the clan's tab")

 public:
  VIEW(QUrl, groupAvatar);
  VIEW(QString, groupLevel);
  VIEW(QString, groupNameText);
  VIEW(QUrl, onlineIcon);
  VIEW(QString, onlineText);

  void Setup();  // with the player's clan
  void ShowClan();
  Q_INVOKABLE void HeaderButton();

 private:
  QCoro::Task<bool> CountOnlineMembers(Load load);

  QProperty<bool> counting{false};
  Loads counts{counting};
};
