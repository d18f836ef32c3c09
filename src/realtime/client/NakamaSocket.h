#pragma once

#include <QCoro/QCoroTask>
#include <QFuture>
#include <QPromise>
#include <QWebSocket>
#include <map>

#include "platform/Event.h"
#include "platform/GameClock.h"
#include "realtime/client/RealtimeError.h"
#include "realtime/client/Records.h"

// The realtime server's socket: questions with their answers, and what the server tells by itself. Every
// event is raised on the main thread, in the order in which it arrived.
class NakamaSocket : public QObject {
  Q_OBJECT

 public:
  // In bytes. The server closes the socket at a longer one, so lists that may grow go in portions.
  static constexpr int longestMessage = 4096;

  Event<> Connected;
  Event<> Closed;  // once for each connection that stood
  Event<const MatchmakerMatched&> ReceivedMatchmakerMatched;
  Event<const PresenceEvent&> ReceivedMatchPresence;
  Event<const RealtimeState&> ReceivedMatchState;
  Event<const PresenceEvent&> ReceivedStatusPresence;
  Event<const RealtimeParty&> ReceivedParty;
  Event<const PartyTicket&> ReceivedPartyClose;
  Event<const RealtimeState&> ReceivedPartyData;
  Event<const PartyJoinRequest&> ReceivedPartyJoinRequest;
  Event<const PartyLeader&> ReceivedPartyLeader;
  Event<const PartyTicket&> ReceivedPartyMatchmakerTicket;
  Event<const PresenceEvent&> ReceivedPartyPresence;
  Event<const RealtimeNotification&> ReceivedNotification;
  Event<const ChannelMessage&> ReceivedChannelMessage;

  NakamaSocket();
  ~NakamaSocket() override;

  QCoro::Task<> ConnectAsync(QUrl url, double timeout);
  void Close();
  bool IsConnected() const { return stands; }
  void SetPatience(double seconds);  // a server that says nothing for so long is gone

  // `Ask("match_join", {{"match_id", id}})` answers what stands beside the cid, or throws a RealtimeError.
  QCoro::Task<JsonNode> Ask(QString message, JsonObject content);
  void Tell(const QString& message, const JsonObject& content);

  void SendMatchState(const QString& matchId, qint64 opCode, const QByteArray& data);
  void SendPartyData(const QString& partyId, qint64 opCode, const QByteArray& data);

 private:
  void Send(const JsonObject& message);
  void Read(const QString& text);
  void Answer(const QString& cid, const JsonNode& answer);
  void RaiseEvent(const QString& name, const JsonNode& content);
  void OnHeard();
  void OnDisconnected();

  QWebSocket socket;
  bool stands = false;
  double patience = 30;
  QObject silence;  // owns what follows from it
  int lastCid = 0;
  std::map<QString, QPromise<JsonNode>> waiting;  // by cid
};
