/*
 * Sends a bot's party messages: a record becomes JSON text, then base64, and goes out through the
 * residents as "party_data_send".
 */
#pragma once

#include "localserver/life/Residents.h"
#include "realtime/party/PartyMessages.h"

namespace server {

// How bots speak within a party.
class PartyTalk {
 public:
  explicit PartyTalk(Residents& residents) : residents(residents) {}

  template <class Record>
  void Tell(Resident& bot, const QString& partyId, PartyOpCodes opCode, const Record& record) {
    const QByteArray payload = ToJsonText(record).toUtf8();
    // Base64 is plain ASCII, so fromLatin1 loses nothing. Say drops the message if the bot is
    // offline.
    residents.Say(bot, "party_data_send",
                  {{"party_id", partyId},
                   {"op_code", QString::number(qint64(opCode))},
                   {"data", QString::fromLatin1(payload.toBase64())}});
  }
  // Messages that say nothing but their own number.
  void Tell(Resident& bot, const QString& partyId, PartyOpCodes opCode) {
    // The fourth argument selects the template above, so the data is the number's own JSON text.
    Tell(bot, partyId, opCode, qint64(opCode));
  }
  void Chat(Resident& bot, const QString& partyId, const QString& text) {
    Tell(bot, partyId, PartyOpCodes::SendMessage, PartyChatMessage{bot.NumericId(), text});
  }

 protected:
  Residents& residents;
};

}  // namespace server
