#pragma once

#include <QtQml/qqmlregistration.h>

#include "frame/Countdown.h"
#include "screens/home/Unasked.h"

// A button of the home screen that decides for itself whether it is there.
class HomeButton : public QObject {
  Q_OBJECT
  QML_ELEMENT
  QML_UNCREATABLE("part of the home screen")

 public:
  VIEW(bool, shown){false};
  VIEW(QString, timerText);

  Unasked* unasked = nullptr;  // where what the button opens by itself waits for its turn

  virtual void Setup() {}  // once the home screen is up; offline only a few take part
  Q_INVOKABLE virtual void Click() {}

 protected:
  explicit HomeButton(int timerFields = 4) : countdown(timerText, timerFields) {}

  static bool IsOnline();
  // What the player has seen in this run, by himself or not, doesn't open by itself any more.
  static bool WasShown(const QString& popup);
  static void NoteShown(const QString& popup);
  void OpenUnasked(Unasked::Rank rank, const QString& popup, Unasked::Call open);

  Countdown countdown;
};
