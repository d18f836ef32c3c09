#pragma once

#include "localserver/life/PartyTalk.h"

namespace server {

// Bots that are invited into a party: they come, get ready, chat, play along, and go.
class PartyGuests : public PartyTalk {
 public:
  explicit PartyGuests(Residents& residents);

  bool IsBusy(const Resident& bot) const { return visits.contains(bot.userId); }
  void Join(Resident& bot, const QString& partyId);

 private:
  struct Visit {
    QString partyId;
    bool isReady = false;
    bool isPlaying = false;  // or searching
  };

  void GetReady(Resident& bot, const QString& partyId);
  void Hear(Resident& bot, const RealtimeState& message);
  void Play(Resident& bot);
  void Answer(Resident& bot, const PartyChatMessage& message);
  void GoWhenBored(Resident& bot, const QString& partyId);
  void Leave(Resident& bot);
  bool IsIn(const Resident& bot, const QString& partyId) const;

  std::map<QString, Visit> visits;  // by user id
};

}  // namespace server
