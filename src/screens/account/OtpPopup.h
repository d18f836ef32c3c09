#pragma once

#include <QCoro/QCoroTask>

#include "backend/requests/Authentication.h"
#include "frame/AloudPopup.h"
#include "frame/Countdown.h"

// An address of the player's, and the code that proves it. The popups differ in whom they ask, in what
// refusals say, and in what a right code brings.
class OtpPopup : public AloudPopup {
  Q_OBJECT
  QML_ELEMENT
  QML_UNCREATABLE("opened by another popup")

 public:
  enum Way { Sms = int(PhoneNumberOtpMode::SMS), Messenger = int(PhoneNumberOtpMode::Bale) };
  Q_ENUM(Way)

  VIEW(QString, titleText);
  VIEW(int, sendWays){1};  // a phone number's code comes by SMS or by messenger
  VIEW(QUrl, rewardIcon);
  VIEW(QString, rewardAmountText);

  VIEW(QString, input);
  VIEW(QString, inputErrorText);
  VIEW(bool, sendEnabled){true};

  VIEW(bool, verifySection){false};
  VIEW(QString, otpInput);
  VIEW(QString, otpInputErrorText);
  VIEW(bool, submitEnabled){true};
  VIEW(bool, resendEnabled){false};
  VIEW(QString, otpResendTimer);  // empty: another code may be asked for

  VIEW(bool, profileNameSection){false};
  VIEW(QString, profileNameInput);
  VIEW(QString, profileNameInputErrorText);
  VIEW(bool, submitNameEnabled){true};

  void Setup();
  Q_INVOKABLE void SendOtp(int way = Sms);  // an e-mail has one way
  Q_INVOKABLE void ResendOtp();
  Q_INVOKABLE void Verify();
  Q_INVOKABLE virtual void SetProfileName() {}
  bool NeedsRealtime() const override { return false; }

 protected:
  // What refusals say, by their status; 0 stands for all others. Where there is no text, what the line says
  // already stays.
  using Refusals = OrderedMap<int, const char*>;
  struct Rules {
    const char* title;
    int seconds;  // until another code may be asked for
    Refusals send, resend, verify;
  };
  static const Refusals phoneRefusals;

  explicit OtpPopup(Rules rules) : rules(std::move(rules)) {}

  virtual const char* AddressError() const { return nullptr; }
  virtual std::shared_ptr<PlainPostRequest> CodeRequest(bool again) const = 0;
  // Carries out what a right code brings, which may end this popup; else answers the refusal's status.
  virtual QCoro::Task<std::optional<int>> Check() = 0;

  // For the server, whichever digits the player's keyboard has.
  QString address;  // of the last code; also for another one and for its proof
  QString code;     // as it was entered last
  PhoneNumberOtpMode otpMode = PhoneNumberOtpMode::SMS;

 private:
  QCoro::Task<> AskForCode(bool again);
  QCoro::Task<> CheckCode();
  void StartWaiting();
  void Unlock();
  static void Show(QProperty<QString>& line, const Refusals& texts, int status);

  const Rules rules;
  Countdown countdown{otpResendTimer, 2};
};
