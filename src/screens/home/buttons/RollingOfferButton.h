#pragma once

#include <QCoro/QCoroTask>

#include "screens/home/buttons/HomeButton.h"

// A chain of packs under a dated campaign. It stands in when the one for new players doesn't apply.
class RollingOfferButton : public HomeButton {
  Q_OBJECT
  QML_ELEMENT
  QML_UNCREATABLE("part of the home screen")

 public:
  void DependencyCheck();
  void CheckPersistentData();  // anew, after packs were taken

 private:
  void Configure(bool active);
  QCoro::Task<> DependencyGet();
  QCoro::Task<> ShowChain();
};
