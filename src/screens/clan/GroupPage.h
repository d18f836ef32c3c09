#pragma once

#include "frame/Page.h"

// The clan's tab: its chat; or clans to choose from; or, for a beginner, a gate that is still shut.
class GroupPage : public Page {
  Q_OBJECT
  QML_ELEMENT
  QML_UNCREATABLE("part of the home screen")

 public:
  void OnShown() override {}
};
