#pragma once

#include <QtQml/qqmlregistration.h>

#include <QUrl>

#include "platform/ViewValue.h"
#include "realtime/client/Records.h"

// The clan on a player's card, and the way to the clan's own.
class ClanBox : public QObject {
  Q_OBJECT
  QML_ELEMENT
  QML_UNCREATABLE("part of a screen")

 public:
  VIEW(bool, hasGroup){false};
  VIEW(QUrl, groupAvatar);
  VIEW(QString, groupLevel);
  VIEW(QString, groupNameText);
  VIEW(QString, groupRoleText);

  void Show(const std::optional<UserGroup>& clan);
  void OpenGroupInspect(bool publicProfile, int groupPopupCounter);

 private:
  std::optional<UserGroup> clan;
  bool isKnown = false;
  bool isResting = false;
};
