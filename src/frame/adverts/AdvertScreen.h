#pragma once

#include <QSet>

#include "platform/IAdNetwork.h"

// Stands in for the advert networks where there are none: a short screen that can be closed early.
class AdvertScreen : public IAdNetwork {
 public:
  void Start(const QString&) override {}
  void Prepare(const QString& place, std::function<void(bool ready)> done) override;
  bool IsReady(const QString& place) const override { return ready.contains(place); }
  void Show(const QString& place, Reactions reactions) override;
  // It learns nothing about the player.
  void RequestConsent(bool, std::function<void(const QString& error)> done) override { done({}); }

 private:
  QSet<QString> ready;
};
