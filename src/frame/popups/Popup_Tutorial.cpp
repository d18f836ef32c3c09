#include "frame/popups/Popup_Tutorial.h"

#include "platform/EnumName.h"
#include "services/assets/AssetLoader.h"
#include "services/texts/UtilityService.h"

namespace {

struct CascadeTutorialStep {
  QString textKey;
  QString indexString;
  QString icon;
  JSON_FIELDS(CascadeTutorialStep, textKey, indexString, icon)
};

struct CascadeTutorialData {
  QString titleKey;
  QString exitTextKey;
  QList<CascadeTutorialStep> steps;
  JSON_FIELDS(CascadeTutorialData, titleKey, exitTextKey, steps)
};

}  // namespace

void Popup_Tutorial::Setup(CascadeTutorial tutorial) {
  Appear();
  const auto data = ServiceLocator::Find<AssetLoader>()->GetRecord<CascadeTutorialData>(EnumName(tutorial));
  if (!data) return;
  const auto texts = Texts();
  titleText = texts->GetGeneralLocalizedString(data->titleKey);
  exitText = texts->GetToturialLocalizedString(data->exitTextKey);
  QVariantList shown;
  for (const CascadeTutorialStep& step : data->steps)
    shown += QVariantMap{{"text", texts->GetToturialLocalizedString(step.textKey)},
                         {"indexString", LudoExtension::ToFixFarsi(step.indexString)},
                         {"icon", AssetCatalogue::Picture(step.icon)}};
  steps = shown;
}
