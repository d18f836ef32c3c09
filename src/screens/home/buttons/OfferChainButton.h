#pragma once

#include <QCoro/QCoroTask>

#include "screens/home/buttons/HomeButton.h"
#include "screens/offers/OfferChain.h"

// The button of a chain of packs. Of the two chains at most one is offered, and opens by itself.
class OfferChainButton : public HomeButton {
  Q_OBJECT
  QML_ANONYMOUS

 public:
  const OfferChain& chain;

  void DependencyCheck();
  void CheckPersistentData();  // anew, after packs were taken: nothing opens
  void Click() override;

 protected:
  explicit OfferChainButton(const OfferChain& chain) : chain(chain) {}

  static bool HasJustSignedUp();
  virtual bool IsForPlayer() const { return true; }
  virtual void Configure(bool active) { shown = active; }

 private:
  QCoro::Task<> Decide(bool mayOpen);
  void OpenOffer();
};
