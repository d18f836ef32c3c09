#pragma once

#include "frame/Screen.h"

// A full-screen panel; the one on top of the stack is seen.
class Panel : public Screen {
  Q_OBJECT
  QML_ELEMENT
  QML_UNCREATABLE("opened by the coordinator")

 public:
  bool IsDestroyCalled = false;
  virtual bool IsMatch() const { return false; }

  void Close() override;  // the last panel stays, and whoever is gone already closes nothing
  void OnEscapeButton() override;
  virtual void OnPause() {}  // the game is put aside while this panel is on top
  virtual void OnResume() {}
};
