#pragma once

#include <QCoro/QCoroTask>
#include <functional>

#include "frame/ClickPopup.h"
#include "frame/Load.h"

struct Settled;

// A new name for the own clan. It is paid first.
class Popup_ChangeGroupName : public ClickPopup {
  Q_OBJECT
  QML_ELEMENT
  QML_UNCREATABLE("opened by the coordinator")

 public:
  VIEW(QString, nameInput);
  VIEW(QString, nameError);
  VIEW(QString, costText);
  VIEW(QUrl, costIcon);
  VIEW(bool, busy){false};

  void Setup(std::function<void()> doneAction);  // called at each end but by the back key
  Q_INVOKABLE void ChangeGroupName();
  Q_INVOKABLE void OnNameInputValueChanged(const QString& value);
  void Close() override;

 private:
  void ShowPrice();
  QCoro::Task<> Rename();
  void ChargeFailed(const Settled& end);
  void ShowError(const char* key);

  std::function<void()> doneAction;
  Loads submissions{busy};
  QProperty<bool> isPriceAwaited{false};
  Loads prices{isPriceAwaited};
};
