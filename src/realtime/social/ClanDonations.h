#pragma once

#include "realtime/ServerRpcs.h"
#include "realtime/social/OwnClan.h"

// Re-rolls that the members of a clan give each other. The server keeps the books; what is held here follows
// them after every change, and `DonationRecordsUpdated` tells when it does.
//
// Operations that answer a status answer 200, the server's refusal, or 0 when its answer never came.
class ClanDonations {
 public:
  ClanDonations(NakamaConnection& connection, const OwnClan& clan);

  ::MainDonationStack MainDonationStack;
  bool CashOutAvailableSeen = false;
  bool isClanChatOpen = false;  // on screen, where gifts are seen at once

  qint64 GetCooldownExpirationDate() const { return MainDonationStack.CooldownExpirationDate; }
  QString GetActiveRequestMessageId() const { return MainDonationStack.ActiveRequestMessageId; }
  int GetMaxRerollCount() const { return MainDonationStack.MaxRerollCount; }
  int GetCurrentRerollCount() const { return MainDonationStack.CurrentRerollCount; }
  int ActiveRequestRerollCount() const { return MainDonationStack.ActiveRequestRerollCount; }
  QDateTime NextRequest() const;  // when a new request is allowed
  bool RerollDonationAvailable() const;
  bool ActiveRequestAvailible() const { return MainDonationStack.ActiveRequest; }
  bool CashOutAvailable() const { return ActiveRequestRerollCount() > 0; }
  bool IsRequestMaxFilled() const { return ActiveRequestRerollCount() == GetMaxRerollCount(); }

  QCoro::Task<> GetDonationRecords();
  QCoro::Task<std::optional<QString>> GetGroupMonthlyDonationRecords(QString groupID);
  QCoro::Task<int> SendDonationRequest(QString displayName, QString id);
  QCoro::Task<int> SendDonateRequest(QString messageID);
  QCoro::Task<int> CashOutDonationRequest();  // collects what was given
  QCoro::Task<int> UseDonationReroll();

  void ResetDonationRecords();            // the open request, when the clan is left
  void ResetDonationRecordsCompletely();  // and the wait for the next one

 private:
  QCoro::Task<> ReportCashOut();
  void OnReceivedChatMessage(const ChannelMessage& message);

  NakamaConnection& connection;
  const OwnClan& clan;
};
