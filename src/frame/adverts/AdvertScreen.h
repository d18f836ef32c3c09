#pragma once

#include "platform/IAdNetwork.h"

// Stands in for the advert networks where there are none: a short screen that can be closed early.
class AdvertScreen : public IAdNetwork {
 public:
  void Start(const QString&) override {}
  void Prepare(const QString&, std::function<void(bool ready)> done) override { done(true); }
  bool IsReady(const QString&) const override { return true; }
  void Show(const QString& place, Reactions reactions) override;
  // It learns nothing about the player.
  void RequestConsent(bool, std::function<void(const QString& error)> done) override { done({}); }
};
