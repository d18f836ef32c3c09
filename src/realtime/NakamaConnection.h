#pragma once

#include <functional>
#include <memory>

#include "realtime/ConnectCompleteStatus.h"
#include "realtime/client/NakamaClient.h"
#include "realtime/client/NakamaSocket.h"

enum class ConnectionLoss;

// The player's session on the realtime server, with the HTTP client and the socket that serve it. A lost
// socket is not opened again here: `ConnectionLost` tells of it, and the app finds its way back.
//
// Flows that wait hold their own `shared_from_this()`, because a reset of the services may come meanwhile.
class NakamaConnection : public std::enable_shared_from_this<NakamaConnection> {
 public:
  // `owner` ends when the socket is given up.
  using Subscribe = std::function<void(NakamaSocket& socket, QObject* owner)>;

  // Whoever calls while another connects gets that one's result.
  QCoro::Task<ConnectCompleteStatus> Connect(QString customId, QString nakamaUsername);
  QCoro::Task<ConnectCompleteStatus> ConnectPlayer();  // as whom the backend signed in
  void ResetSocket();                                  // what follows comes with the closed event
  void ExpectTurns(bool expected);                     // in a match a lost connection is noticed within 5 s
  void GiveUp();                                       // for good: closes the socket and hears no more of it

  bool IsConnected() const { return socket && socket->IsConnected(); }
  bool IsInConnecting() const { return isInConnecting; }
  const NakamaSession& Session() const { return session; }
  QString GetNakamaUserId() const { return session.UserId; }

  static constexpr QLatin1StringView nobody{"00000000-0000-0000-0000-000000000000"};  // the server's own id
  // Whether another player has sent a notice. The server's own name nobody or, on some servers, the very
  // player who gets them.
  bool IsFromAnother(const QString& senderId) const {
    return !senderId.isEmpty() && senderId != nobody && senderId != session.UserId;
  }

  // Both fail when there is none. By value, so that a call in flight keeps what it runs on.
  std::shared_ptr<NakamaClient> Client() const;
  std::shared_ptr<NakamaSocket> Socket() const;

  // Each new socket is handed to the subscribers, in their order, before it connects.
  void OnNewSocket(Subscribe subscribe) { subscribers.append(std::move(subscribe)); }

 protected:
  ~NakamaConnection() { GiveUp(); }

 private:
  QCoro::Task<ConnectCompleteStatus> ConnectNow();
  QCoro::Task<QString> Authenticate();  // answers a refusal's text
  QCoro::Task<NakamaSession> RenewSession(QString refusedToken);
  QCoro::Task<bool> OpenSocket();
  void RestoreSession();
  static ConnectCompleteStatus ReadRefusal(const QString& refusal);
  void MakeSocket();
  void DropSocket();
  void OnSocketClosed();

  QString customId, nakamaUsername;  // of the player who connected last
  NakamaSession session;
  std::shared_ptr<NakamaClient> client;
  std::shared_ptr<NakamaSocket> socket;
  std::unique_ptr<QObject> socketOwner;  // of the handlers on the present socket
  ConnectionLoss loss{};                 // how it will have ended
  QList<Subscribe> subscribers;
  bool isInConnecting = false;
  bool isGivenUp = false;
  QFuture<ConnectCompleteStatus> result;  // of the running Connect
};
