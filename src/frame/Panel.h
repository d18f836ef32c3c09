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

  void Close() override;
  void OnEscapeButton() override;
};
