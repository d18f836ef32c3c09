#pragma once

#include "frame/AloudPopup.h"

struct RealtimeGroup;

// A clan and everybody in it: its emblem is the medallion of the clan's carpet.
class Popup_InspectGroup : public AloudPopup {
  Q_OBJECT
  QML_ELEMENT
  QML_UNCREATABLE("opened by the coordinator")

 public:
  void Setup(const RealtimeGroup& /*group*/, bool /*publicProfile*/, int /*groupPopupCounter*/) { Appear(); }
};
