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
  Q_INVOKABLE virtual void Click();

 protected:
  explicit HomeButton(int timerFields = 4) : countdown(timerText, timerFields) {}

  static bool IsOnline();
  static bool OpensByItself(const QString& popup);  // each does so once a run: then the answer is no
  void OpenUnasked(Unasked::Rank rank, const QString& popup, Unasked::Call open);

  Countdown countdown;
};
