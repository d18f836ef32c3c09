/*
 * Lets a supporter look at his card before a plan is spent on it, and keeps the plan and the
 * payload from Setup until the confirmation.
 */
#pragma once

#include <QCoro/QCoroTask>

#include "frame/AloudPopup.h"
#include "frame/Load.h"
#include "screens/supporters/ZedeItemPresenter.h"

// The finished card, before everybody sees it.
class Popup_PreviewSupporter : public AloudPopup {
  Q_OBJECT
  QML_ELEMENT
  QML_UNCREATABLE("opened by the coordinator")

 public:
  VIEW(bool, loading){false};
  VIEW_OBJECT(ZedeItemPresenter, zedeItemPresenter);

  void Setup(const SupporterMessageData& messageData, const SocialLink& socialLink, const SupportPlan& plan);
  Q_INVOKABLE void OnConfirmButton();
  void OnEscapeButton() override {}

 private:
  QCoro::Task<> UsePlan();

  // Made in Setup from what the preview shows; UsePlan sends it unchanged.
  JsonObject payload;
  SupportPlan supportPlan;
  Loads confirmation{loading};
};
