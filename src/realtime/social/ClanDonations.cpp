#include "realtime/social/ClanDonations.h"

#include "model/EventBroker.h"
#include "model/FreeRewards.h"
#include "services/analytics/BIManager.h"
#include "services/texts/UtilityService.h"

template <class Record>
static int StatusOf(const RpcAnswer<Record>& answer, const char* what) {
  LogRefusal(what, answer.Code);
  return answer ? 200 : answer.Code;
}

ClanDonations::ClanDonations(NakamaConnection& connection, const OwnClan& clan)
    : connection(connection), clan(clan) {
  connection.OnNewSocket([this](NakamaSocket& socket, QObject* owner) {
    socket.ReceivedChannelMessage.Add(
        owner, [this](const ChannelMessage& message) { OnReceivedChatMessage(message); });
  });
}

// The server edits the player's own request when somebody gave.
void ClanDonations::OnReceivedChatMessage(const ChannelMessage& message) {
  const bool isOwnRequest = clan.group && message.GroupId == clan.GroupId() && message.Code == 1 &&
                            message.MessageId == GetActiveRequestMessageId();
  if (!isOwnRequest) return;
  CashOutAvailableSeen = isClanChatOpen;
  Launch("donation records", GetDonationRecords());
}

QDateTime ClanDonations::NextRequest() const {
  return QDateTime::fromSecsSinceEpoch(GetCooldownExpirationDate(), Qt::UTC);
}

bool ClanDonations::RerollDonationAvailable() const {
  return FreeRewards::IsDue(NextRequest());
}

QCoro::Task<> ClanDonations::GetDonationRecords() {
  const auto self = connection.shared_from_this();
  const auto answer = co_await Call(connection, GetDonationRecordsRpc);
  StatusOf(answer, "Get donation records");
  if (answer)
    MainDonationStack = answer.Message->MainDonationStack;
  else if (answer.Code != 0)
    MainDonationStack = {0, "", 1};
  Events()->CallDonationRecordsUpdated();
}

QCoro::Task<std::optional<QString>> ClanDonations::GetGroupMonthlyDonationRecords(QString groupID) {
  const JsonObject payload{{"group_id", groupID}};
  const auto answer = co_await Call(connection, GetGroupMonthlyDonationRecordsRpc, payload);
  StatusOf(answer, "Get group monthly donation records");
  co_return answer ? std::optional(answer.Message->DonationCount) : std::nullopt;
}

QCoro::Task<int> ClanDonations::SendDonationRequest(QString displayName, QString id) {
  const auto self = connection.shared_from_this();
  if (!clan.MayWrite()) co_return 0;
  const JsonObject payload{{"channel_id", UtilityService::GetGroupChannelId(clan.GroupId())},
                           {"display_name", displayName},
                           {"id", id}};
  const auto answer = co_await Call(connection, SendDonationRequestRpc, payload);
  if (answer) {
    CashOutAvailableSeen = false;
    MainDonationStack = {answer.Message->CooldownExpirationDate, {}, GetMaxRerollCount()};
    Launch("donation records", GetDonationRecords());
  }
  co_return StatusOf(answer, "Send donation request");
}

QCoro::Task<int> ClanDonations::SendDonateRequest(QString messageID) {
  const auto self = connection.shared_from_this();
  if (!clan.MayWrite()) co_return 0;
  const JsonObject payload{{"group_id", clan.GroupId()}, {"message_id", messageID}};
  const auto answer = co_await Call(connection, DonateRpc, payload);
  if (answer) Launch("donation records", GetDonationRecords());
  co_return StatusOf(answer, "Send donate request");
}

QCoro::Task<int> ClanDonations::CashOutDonationRequest() {
  const auto self = connection.shared_from_this();
  const auto answer = co_await Call(connection, DonationCashOutRpc);
  if (answer) Launch("donation records", ReportCashOut());
  co_return StatusOf(answer, "Cash out donation request");
}

QCoro::Task<> ClanDonations::ReportCashOut() {
  const auto self = connection.shared_from_this();
  co_await GetDonationRecords();
  Analytics()->GameAnalyticsResource(true, CurrencyType::TokenReroll, GetCurrentRerollCount(), "Donation",
                                     true);
}

QCoro::Task<int> ClanDonations::UseDonationReroll() {
  const auto self = connection.shared_from_this();
  const auto answer = co_await Call(connection, UseDonatedRerollRpc);
  if (answer) Launch("donation records", GetDonationRecords());
  co_return StatusOf(answer, "Use donated reroll");
}

void ClanDonations::ResetDonationRecords() {
  MainDonationStack.ActiveRequestMessageId = "";
  MainDonationStack.ActiveRequest = false;
  MainDonationStack.ActiveRequestRerollCount = 0;
}

void ClanDonations::ResetDonationRecordsCompletely() {
  ResetDonationRecords();
  MainDonationStack.CooldownExpirationDate = 0;
}
