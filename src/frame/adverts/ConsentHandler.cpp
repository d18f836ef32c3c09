#include "frame/adverts/ConsentHandler.h"

#include "platform/GlobalLogger.h"

void ConsentHandler::ResetAndShow(const Completion& onComplete) {
  if (network) GlobalLogger::Log("[Appodeal CMP] Revoke() called (reset consent).");
  Request(true, onComplete);
}

void ConsentHandler::Request(bool anew, const Completion& onComplete) {
  if (!network) return onComplete("ConsentHandler not configured. Call Configure(appKey) first.");
  network->RequestConsent(anew, onComplete);
}
