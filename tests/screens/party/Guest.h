#pragma once

#include "realtime/SecondPlayer.h"
#include "realtime/party/PartyMessages.h"

// A friend with a device of his own, who hears what the party says.
struct Guest : SecondPlayer {
  QString id, party;
  QStringList heard;

  Guest(int port, const QString& id) : SecondPlayer(port, "Tarnwick_" + id), id(id) {
    socket.ReceivedPartyData.Add(&socket, [this](const RealtimeState& message) {
      heard += QString::number(message.OpCode) + ' ' + QString::fromUtf8(message.Bytes());
    });
  }
  JsonNode Ask(const QString& message, const JsonObject& content) {
    return QCoro::waitFor(socket.Ask(message, content));
  }
  void Join(const QString& partyId) {
    party = partyId;
    Ask("party_join", {{"party_id", party}});
  }
  void Leave() { Ask("party_leave", {{"party_id", party}}); }
  void Say(PartyOpCodes opCode, const QString& payload) {
    socket.SendPartyData(party, qint64(opCode), payload.toUtf8());
  }
  void GetReady() { Say(PartyOpCodes::ReadyStatus, '"' + id + '"'); }
  QString LastHeard(PartyOpCodes opCode) const {
    const QStringList said = heard.filter(QRegularExpression(QStringLiteral("^%1 ").arg(qint64(opCode))));
    return said.isEmpty() ? QString() : said.last().section(' ', 1);
  }
};
