#pragma once

#include "frame/Page.h"

// The friends' tab: who is around, and what was said last.
class FriendsPage : public Page {
  Q_OBJECT
  QML_ELEMENT
  QML_UNCREATABLE("part of the home screen")

 public:
  void OnShown() override {}
};
