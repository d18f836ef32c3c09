#pragma once

#include <memory>

#include "platform/IAdNetwork.h"

// The player's consent to personal adverts, where the network that is in use asks for one.
class ConsentHandler {
 public:
  using Completion = std::function<void(const QString& error)>;  // empty: all went well

  static void Configure(std::shared_ptr<IAdNetwork> adNetwork) { network = std::move(adNetwork); }
  static void RequestAndShowIfRequired(const Completion& onComplete) { Request(false, onComplete); }
  static void ResetAndShow(const Completion& onComplete);

 private:
  static void Request(bool anew, const Completion& onComplete);

  static inline std::shared_ptr<IAdNetwork> network;
};
