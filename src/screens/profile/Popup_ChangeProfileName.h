#pragma once

#include <QCoro/QCoroTask>
#include <functional>

#include "frame/AloudPopup.h"

struct Settled;

// Another name: the first one is free, later ones cost gems.
class Popup_ChangeProfileName : public AloudPopup {
  Q_OBJECT
  QML_ELEMENT
  QML_UNCREATABLE("opened by the coordinator")

 public:
  using Succeeded = std::function<void(const QString& name)>;

  VIEW(QString, profileText);
  VIEW(QString, errorMsgText);
  VIEW(bool, submitEnabled){false};
  VIEW(bool, free){false};
  VIEW(int, price){100};  // in gems; the server takes them

  static bool IsFreeNow();  // the player has no name yet, or still a guest's

  void Setup(Succeeded succeeded, bool isFree);
  Q_INVOKABLE void OnValueChanged(const QString& text);
  Q_INVOKABLE void SubmitButton();

 private:
  QCoro::Task<> Submit();
  void NotRenamed(const Settled& end);

  Succeeded succeededAction;
};
