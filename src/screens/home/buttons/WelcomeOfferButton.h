#pragma once

#include <QCoro/QCoroTask>

#include "screens/home/buttons/HomeButton.h"

class RollingOfferButton;

// The chain of packs for a new player.
class WelcomeOfferButton : public HomeButton {
  Q_OBJECT
  QML_ELEMENT
  QML_UNCREATABLE("part of the home screen")

 public:
  static constexpr int packs = 6;  // of a chain

  RollingOfferButton* rollingOfferButton = nullptr;  // takes its place

  void Setup() override;
  void CheckPersistentData();  // anew, after packs were taken

 private:
  void DependencyCheck();
  void Configure(bool active);
  QCoro::Task<> DependencyGet();
  QCoro::Task<> ShowChain();
};
