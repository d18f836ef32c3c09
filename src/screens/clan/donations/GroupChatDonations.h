#pragma once

#include "frame/Countdown.h"
#include "screens/clan/donations/DonationExperience.h"
#include "screens/clan/donations/PinedMessages.h"

// What the clan gives the player and he gives the clan, as far as the chat shows it: the button that asks for
// re-rolls, the collecting of what came, and the joy of having helped.
class GroupChatDonations : public QObject {
  Q_OBJECT
  QML_ELEMENT
  QML_UNCREATABLE("part of the clan's chat")

 public:
  VIEW(bool, donationButton){false};
  VIEW(QUrl, donationButtonImage);
  VIEW(QString, cooldownTimerText);  // how many re-rolls he has, or how long he must wait
  VIEW(bool, asking){false};
  VIEW(bool, collecting){false};
  VIEW_OBJECT(DonationExperience, experience);

  explicit GroupChatDonations(PinedMessages& pins) : pins(pins) {}

  void OnShown();  // each time the chat comes into sight, and once its messages have come
  void OnHidden();
  Q_INVOKABLE void OnDonationButton();

 private:
  void InitButton();
  QCoro::Task<> AskClan();
  QCoro::Task<> CheckForCashOut();

  PinedMessages& pins;
  std::unique_ptr<QObject> listener;  // while the chat is in sight
  Countdown cooldown{cooldownTimerText, 2};
  Loads asks{asking};
  Loads collects{collecting};
};
