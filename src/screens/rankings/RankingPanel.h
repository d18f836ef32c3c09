#pragma once

#include "frame/Panel.h"

// Where players or clans are compared. It closes into a home of its own, whatever opened it.
class RankingPanel : public Panel {
  Q_OBJECT
  QML_ANONYMOUS

 public:
  void Close() override;
  void OnEscapeButton() override { Close(); }
};
