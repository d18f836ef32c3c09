#pragma once

#include "frame/AloudPopup.h"

struct CashoutResult;

// The clan has helped: one after another the re-rolls fly into the player's own.
class Popup_DonationRequestResult : public AloudPopup {
  Q_OBJECT
  QML_ELEMENT
  QML_UNCREATABLE("opened by the coordinator")

 public:
  void Setup(const CashoutResult& /*result*/) { Appear(); }
};
