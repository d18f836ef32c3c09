#pragma once

#include <QtQml/qqmlregistration.h>

#include <QUrl>
#include <functional>

#include "platform/ViewValue.h"

// A light notice that goes by itself; one kind has a button that accepts what it tells of.
class ToastMsg : public QObject {
  Q_OBJECT
  QML_ELEMENT
  QML_UNCREATABLE("made by the coordinator")

 public:
  VIEW(QString, text);
  VIEW(QUrl, avatar);
  VIEW(QUrl, frame);
  VIEW(bool, canAccept){false};
  VIEW(bool, justCame){true};  // who was about to touch what lies there doesn't accept by mistake

  std::function<void()> onAccept;

  // An invitation is accepted at most once.
  Q_INVOKABLE void AcceptButton() {
    if (!canAccept || justCame) return;
    canAccept = false;
    if (onAccept) onAccept();
  }
};
