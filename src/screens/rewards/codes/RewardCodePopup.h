#pragma once

#include <QCoro/QCoroTask>
#include <functional>

#include "backend/session/Spending.h"
#include "frame/AloudPopup.h"
#include "frame/Load.h"

// A code is typed for a reward, which then takes the popup's place. Whoever has pressed the button gets it,
// though the popup may close meanwhile.
class RewardCodePopup : public AloudPopup {
  Q_OBJECT
  QML_ANONYMOUS

 public:
  using Action = std::function<void()>;

  VIEW(QString, errorText);
  VIEW(bool, busy){false};

  void Setup(Action onBtnOk);
  Q_INVOKABLE void OkButtonClick();

 protected:
  virtual const char* InputError() const = 0;  // none: what is typed can be sent
  virtual QCoro::Task<> Redeem(Load) = 0;

  void Refuse(const char* key);
  void Finish(const Settled& end, const char* unknownCode);  // closes, or tells why there is no reward

  Action onButtonOKClick;

 private:
  Loads requests{busy};
};
