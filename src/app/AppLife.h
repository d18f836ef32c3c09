#pragma once

#include <QWindow>

// What the app does when it is put aside, comes back, and ends. A window that only lost the focus is still
// being looked at.
class AppLife : public QObject {
 public:
  explicit AppLife(QWindow* window);

 private:
  void Look();
  void SetPaused(bool now);

  QWindow* const window;
  Qt::ApplicationState state = Qt::ApplicationActive;  // phones tell it, desktops hide the window
  bool paused = false;
};
