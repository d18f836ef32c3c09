#include "frame/adverts/AdiveryAdHandler.h"

void AdiveryAdHandler::Report(Step step, AdType name) const {
  if (step == Step::Failed) return;
  AdHandler::Report(step, name);
  ReportDesign(step, "Adivery", step == Step::Shown ? EnumName(name) : QString());
}
