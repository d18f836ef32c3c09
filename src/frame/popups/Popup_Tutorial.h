#pragma once

#include <QVariantList>

#include "frame/AloudPopup.h"

// The names are also the keys of the steps' record.
enum class CascadeTutorial {
  QuickMacth = 0,
  CashRewardGeneral = 1,
  CashRewardCRC = 2,
  CashRewardTicket = 3,
  Supporter = 4,
  BestSupporter = 5,
  PurchaseableBooster = 6,
  AlgorithmicBooster = 7,
  GroupMatchBooster = 8,
  VoiceChat = 9,
};

// Explains a feature in a few steps that fly in one after another. A touch anywhere closes it.
class Popup_Tutorial : public AloudPopup {
  Q_OBJECT
  QML_ELEMENT
  QML_UNCREATABLE("opened by the coordinator")

 public:
  VIEW(QString, titleText);
  VIEW(QString, exitText);
  VIEW(QVariantList, steps);  // text, indexString, icon

  void Setup(CascadeTutorial tutorial);
};
