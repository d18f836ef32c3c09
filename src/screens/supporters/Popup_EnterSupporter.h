#pragma once

#include <QCoro/QCoroTask>
#include <optional>

#include "frame/AloudPopup.h"
#include "frame/Load.h"
#include "model/SupportPlans.h"
#include "platform/OrderedMap.h"

// A supporter writes a card for everybody. The links that he wrote last stand there again.
class Popup_EnterSupporter : public AloudPopup {
  Q_OBJECT
  QML_ELEMENT
  QML_UNCREATABLE("opened by the coordinator")

 public:
  using Plans = OrderedMap<int, SupportPlan>;

  VIEW(QString, titleMessageInput);
  VIEW(QString, titleMessageErrorText);
  VIEW(QString, textMessageInput);
  VIEW(QString, textMessageErrorText);
  VIEW(QString, instagramInput);
  VIEW(QString, telegramInput);
  VIEW(QString, websiteInput);
  VIEW(bool, loading){false};

  void Setup(std::optional<Plans> plansDictionary);  // none: they are asked for
  Q_INVOKABLE void TitleMessageInputOnEndEdit();
  Q_INVOKABLE void TextMessageInputOnEndEdit();
  Q_INVOKABLE void InstagramInputOnEndEdit();
  Q_INVOKABLE void TelegramInputOnEndEdit();
  Q_INVOKABLE void OnSubmitButton();
  Q_INVOKABLE void OnSkipButton();
  void OnEscapeButton() override {}

 private:
  QCoro::Task<> FetchPlans();
  QCoro::Task<> Preview();

  std::optional<Plans> supportPlanDictionary;  // none until they have come
  Loads plans{loading};
};
