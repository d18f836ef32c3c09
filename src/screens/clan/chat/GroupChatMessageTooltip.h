#pragma once

#include <QtQml/qqmlregistration.h>

#include "platform/ViewValue.h"

// Beside a touched message: who wrote it, and what can be done about him.
class GroupChatMessageTooltip : public QObject {
  Q_OBJECT
  QML_ELEMENT
  QML_UNCREATABLE("part of the clan's chat")

 public:
  VIEW(bool, opened){false};
  VIEW(QString, playerNameText);

  void Setup(const QString& velmoraNumericId, const QString& name);
  Q_INVOKABLE void CloseToolTip() { opened = false; }
  Q_INVOKABLE void ProfileInspectButton();
  Q_INVOKABLE void ReportButton();

 private:
  QString id;
};
