#pragma once

#include <QtQml/qqmlregistration.h>

#include <QCoro/QCoroTask>

#include "backend/session/Spending.h"
#include "frame/Load.h"
#include "platform/ViewValue.h"
#include "realtime/social/ChatRecords.h"

struct GroupChatMessageItemData;

// A member's request for re-rolls, in the chat and in the pinned list: what is still missing, and whatever
// the player can do about it.
class DonationRequestItem : public QObject {
  Q_OBJECT
  QML_ELEMENT
  QML_UNCREATABLE("part of a message")

 public:
  VIEW(QString, donationText);
  VIEW(int, current){0};
  VIEW(int, max){0};
  VIEW(QString, progressText);
  VIEW(QString, costText);
  VIEW(bool, donateButton){false};   // of a clan mate's request that has room
  VIEW(bool, cashoutButton){false};  // of the player's own
  VIEW(bool, active){false};         // a grey button only tells why
  VIEW(bool, answering){false};      // the button rests meanwhile
  VIEW(bool, collected){false};

  using QObject::QObject;

  void Show(const GroupChatMessageItemData& message);  // again when somebody gave
  bool CanDonate() const { return donateButton && active; }
  static QCoro::Task<Settled> Collect();  // what clan mates gave the player

  Q_INVOKABLE void DonateRequest();
  Q_INVOKABLE void DonationRequestCashOut();
  Q_INVOKABLE void ProfileInspectButton();

 private:
  QCoro::Task<> Donate();
  QCoro::Task<> CashOut();

  QString messageId;
  GroupDonationRequestData request;
  Loads answers{answering};
};
