#include "realtime/NakamaConnection.h"

#include <QCoro/QCoroFuture>
#include <QElapsedTimer>

#include "backend/session/AuthorizationManager.h"
#include "model/AccountManager.h"
#include "model/ConnectionLoss.h"
#include "model/EventBroker.h"
#include "model/GameConfigurationManager.h"
#include "platform/Download.h"
#include "platform/Settings.h"
#include "realtime/notifications/NotificationCode.h"

static constexpr double connectTimeout = 30;  // seconds
static constexpr double patience = 30;        // with a server that says nothing
static constexpr double patienceInMatch = 5;

QCoro::Task<ConnectCompleteStatus> NakamaConnection::Connect(QString id, QString username) {
  const auto self = shared_from_this();
  if (isInConnecting) {
    const QFuture<ConnectCompleteStatus> running = result;
    co_return co_await running;
  }
  if (IsConnected()) co_return ConnectCompleteStatus::OK;

  QPromise<ConnectCompleteStatus> promise;
  result = promise.future();
  promise.start();
  isInConnecting = true;
  customId = id;
  nakamaUsername = username;
  ConnectCompleteStatus status = ConnectCompleteStatus::UnCaught_Error;
  try {
    status = co_await ConnectNow();
  } catch (const std::exception& error) {
    GlobalLogger::LogException("connecting to the realtime server", error);
  }
  if (status != ConnectCompleteStatus::OK) DropSocket();
  isInConnecting = false;
  promise.addResult(status);
  promise.finish();
  co_return status;
}

QCoro::Task<ConnectCompleteStatus> NakamaConnection::ConnectPlayer() {
  const auto account = Account();
  const bool hasOwnId = Configuration()->useNakamaIdForNakamaAuth && !account->NakamaCustomID.isEmpty();
  return Connect(hasOwnId ? account->NakamaCustomID : account->userModel->username,
                 account->userModel->RealtimeName());
}

QCoro::Task<ConnectCompleteStatus> NakamaConnection::ConnectNow() {
  QElapsedTimer stopwatch;
  stopwatch.start();
  const NakamaConnectionData server = Configuration()->NakamaConnection;
  const bool hasClient = Guarded("client of the realtime server", [&] {
    client = std::make_shared<NakamaClient>(server.Scheme, server.Host, server.Port, server.ServerKey);
    client->RenewSession = [owner = weak_from_this()](const QString& refusedToken) {
      const auto self = owner.lock();
      if (!self) throw RealtimeError(0, "the services were made anew");
      return self->RenewSession(refusedToken);
    };
  });
  if (!hasClient) co_return ConnectCompleteStatus::Client_Error;

  RestoreSession();
  const QString refusal = co_await Authenticate();
  if (!refusal.isNull()) co_return ReadRefusal(refusal);

  if (!Guarded("realtime socket", [&] { MakeSocket(); }))
    co_return ConnectCompleteStatus::SocketGeneration_Error;
  if (!co_await OpenSocket()) co_return ConnectCompleteStatus::SocketConnect_Error;
  if (stopwatch.elapsed() > server.ConnectionDurationLimit)
    co_return ConnectCompleteStatus::ConnectionDurationLimitTimeExceeded;
  co_return ConnectCompleteStatus::OK;
}

void NakamaConnection::RestoreSession() {
  const QString token = KeyValueStore::Instance().Get(Settings::NakamaSession);
  if (token.isEmpty()) return;
  const NakamaSession restored(token);
  if (restored.IsValid() && !restored.HasExpired(Clock().UtcNow())) session = restored;
}

QCoro::Task<QString> NakamaConnection::Authenticate() {
  const auto server = client;
  try {
    session = co_await server->AuthenticateCustomAsync(customId, nakamaUsername, true);
  } catch (const RealtimeError& error) {
    co_return error.Message();
  }
  KeyValueStore::Instance().Set(Settings::NakamaSession, session.AuthToken);
  KeyValueStore::Instance().Save();
  GlobalLogger::Log(QStringLiteral("Session session.Username : %1, session.UserId : %2 , Created: %3")
                        .arg(session.Username, session.UserId, session.Created ? "True" : "False"));
  co_return QString();
}

// The socket may outlive many sessions.
QCoro::Task<NakamaSession> NakamaConnection::RenewSession(QString refusedToken) {
  const auto self = shared_from_this();
  if (isGivenUp) throw RealtimeError(0, "the services were made anew");
  if (session.AuthToken == refusedToken) {  // else another call was faster
    const QString refusal = co_await Authenticate();
    if (!refusal.isNull()) throw RealtimeError(0, refusal);
  }
  const NakamaSession renewed = session;
  co_return renewed;
}

// A ban is told by an object; any other text is only a complaint.
ConnectCompleteStatus NakamaConnection::ReadRefusal(const QString& refusal) {
  GlobalLogger::Log(refusal);
  const JsonNode ban = JsonNode::IsJson(refusal) ? JsonNode::ParseJsonString(refusal) : JsonNode();
  if (!ban) return ConnectCompleteStatus::Session_Error;
  const auto authorization = ServiceLocator::Find<AuthorizationManager>();
  authorization->UnbanTime = ban["unban_time"].ToText().toLongLong();  // 0 when it is no number
  authorization->UserID = ban["user_id"].ToText();
  authorization->WouldEnterOnRetry = ban["retry_to_enter"].ToBool();
  return authorization->UnbanTime >= 1 ? ConnectCompleteStatus::AccountBanned
                                       : ConnectCompleteStatus::Session_Error;
}

void NakamaConnection::MakeSocket() {
  if (isGivenUp) throw RealtimeError(0, "the services were made anew");
  DropSocket();
  // Later: it may be one of its own events that ends it.
  socket = std::shared_ptr<NakamaSocket>(new NakamaSocket, [](NakamaSocket* old) { old->deleteLater(); });
  socketOwner = std::make_unique<QObject>();
  socket->SetPatience(patience);
  socket->Connected.Add(socketOwner.get(), [] { GlobalLogger::Log("Socket connected."); });
  // The last thing that a socket hears whose player came with another one.
  loss = ConnectionLoss::Cut;
  socket->ReceivedNotification.Add(socketOwner.get(), [this](const RealtimeNotification& notification) {
    if (NotificationCode(notification.Code) == NotificationCode::SocketClosedForSingleSocketRule &&
        !IsFromAnother(notification.SenderId))
      loss = ConnectionLoss::TakenOver;
  });
  for (const Subscribe& subscribe : subscribers) subscribe(*socket, socketOwner.get());
  socket->Closed.Add(socketOwner.get(), [this] { OnSocketClosed(); });
}

QCoro::Task<bool> NakamaConnection::OpenSocket() {
  try {
    co_await Socket()->ConnectAsync(Client()->SocketUrl(session, true, "en"), connectTimeout);
    co_return true;
  } catch (const RealtimeError& error) {
    GlobalLogger::LogError(error.Message());
  }
  co_return false;
}

void NakamaConnection::ResetSocket() {
  if (socket) socket->Close();
}

void NakamaConnection::ExpectTurns(bool expected) {
  if (socket) socket->SetPatience(expected ? patienceInMatch : patience);
}

void NakamaConnection::GiveUp() {
  isGivenUp = true;
  DropSocket();
}

void NakamaConnection::DropSocket() {
  socketOwner.reset();
  if (const auto old = std::exchange(socket, nullptr)) old->Close();
}

std::shared_ptr<NakamaClient> NakamaConnection::Client() const {
  if (!client || !session.IsValid()) throw RealtimeError(0, "not signed in at the realtime server");
  return client;
}

std::shared_ptr<NakamaSocket> NakamaConnection::Socket() const {
  if (!socket) throw RealtimeError(0, "no socket to the realtime server");
  return socket;
}

void NakamaConnection::OnSocketClosed() {
  const auto self = shared_from_this();
  Download::UseNewConnections();  // they went the same way
  Events()->CallSocketClosed();
  GlobalLogger::Log("Socket closed.");
  Events()->CallConnectionLost(loss);
}
