#pragma once

#include <QtQml/qqmlregistration.h>

#include <QUrl>
#include <functional>

#include "platform/ViewValue.h"
#include "realtime/client/Records.h"

// A clan on offer. Its card opens in the place of all popups.
class GroupSearchItem : public QObject {
  Q_OBJECT
  QML_ELEMENT
  QML_UNCREATABLE("part of a search for clans")

 public:
  VIEW(QString, nameText);
  VIEW(QString, capacityText);  // members/room
  VIEW(QUrl, groupAvatar);
  VIEW(QString, level);

  void Setup(const RealtimeGroup& clan, std::function<void()> buttonClicked);
  Q_INVOKABLE void Click();

 private:
  RealtimeGroup group;
  std::function<void()> onButtonClick;
};
