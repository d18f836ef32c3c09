#pragma once

#include <QWindow>

// What the app does when it goes to the background, comes back, and ends. A window that only lost the focus is
// still being looked at.
class AppLife : public QObject {
 public:
  explicit AppLife(QWindow* window);

 private:
  void OnVisibility(QWindow::Visibility visibility);
  static void Pause();
  static void Resume();

  bool paused = false;
};
