#pragma once

#include <QUrl>

#include "frame/AloudPopup.h"

enum class CascadeTutorial;

// What the popups of the tournament share: its banner, or its sponsor's, and the explanation behind a button.
class CashRewardPopup : public AloudPopup {
  Q_OBJECT
  QML_ANONYMOUS

 public:
  VIEW(QUrl, bannerImage);

  Q_INVOKABLE void OpenTutorial();

 protected:
  // The picture stands there until the operators' one has come.
  CashRewardPopup(const char* picture, CascadeTutorial tutorial);

  void Open();

  CascadeTutorial tutorial;
};
