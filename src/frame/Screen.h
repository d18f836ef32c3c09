#pragma once

#include <QtQml/qqmlregistration.h>

#include <QUrl>

#include "platform/ViewValue.h"

// What panels and popups share. The template of a screen is the QML file that bears its class's name.
class Screen : public QObject {
  Q_OBJECT
  QML_ANONYMOUS  // in QML, Screen is the device's

      public : bool IsCloseCalled = false;
  bool IsEscapeButtonEnabled = true;

  QString Name() const { return QString::fromLatin1(metaObject()->className()); }

  Q_INVOKABLE virtual void Close() = 0;
  virtual void OnEscapeButton() = 0;
  virtual void OnReleased() {}  // however the screen ends: it is about to go
  // Without the realtime server the game loads anew, and closes all screens; not before those have closed
  // that can do without it.
  virtual bool NeedsRealtime() const { return true; }
};
