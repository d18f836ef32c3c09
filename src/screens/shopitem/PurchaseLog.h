#pragma once

#include "model/Rewards.h"

// What the log tells of a cosmetic's purchase. Of frames it tells each step.
class PurchaseLog {
 public:
  PurchaseLog(PackageType type, PackageData item) : type(type), item(std::move(item)) {}

  void Started() const;
  void Refused(int status) const;
  void Bought() const;
  void Refreshed(bool isRefreshed) const;  // the profile, after the purchase

 private:
  bool IsFrame() const { return type == PackageType::Frame; }
  QString Place() const;

  const PackageType type;
  const PackageData item;
};
