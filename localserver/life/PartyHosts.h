#pragma once

#include "localserver/backend/Arenas.h"
#include "localserver/life/PartyGuests.h"
#include "localserver/realtime/Matches.h"
#include "localserver/realtime/Notifications.h"

namespace server {

// Bots that invite a player into a party of their own, and lead it into a match.
class PartyHosts : public PartyTalk {
 public:
  PartyHosts(Residents& residents, PartyGuests& guests, Matches& matches, Notifications& notifications);

  // In a party, its own or another's: then it invites nobody else.
  bool IsBusy(const Resident& bot) const { return parties.contains(bot.userId) || guests.IsBusy(bot); }
  QString Open(Resident& bot, int arenaId);  // the party's id; empty when it can't be
  void Invite(Resident& bot, const QString& userId, int arenaId);

  PartyGuests& guests;

  static JsonObject Invitation(const UserSmallData& host, const QString& partyId, const Arenas::Arena& arena);

 private:
  struct Party {
    QString id;
    int arenaId = 0;
    OrderedMap<QString, UserPresence> members;  // by user id, the leader included
    QStringList ready;                          // numeric ids, without the leader's
    bool IsReady(const UserPresence& member) const {
      return ready.contains(member.Username.section(u'_', 1));
    }
    bool hasStarted = false;
  };

  Party* Of(const Resident& bot, const QString& partyId);
  void Hear(Resident& bot, const PresenceEvent& event);
  void Hear(Resident& bot, const RealtimeState& message);
  void Welcome(Resident& bot, const QString& partyId);
  void Remind(Resident& bot, const QString& partyId);
  void Await(Resident& bot, const QString& partyId, const UserPresence& newcomer);
  void StartWhenReady(Resident& bot, const QString& partyId);
  void FillMatch(Resident& bot, Party& party);
  void Search(Resident& bot, Party& party);
  void Close(Resident& bot, QString partyId);  // a copy: the party goes first
  MatchmakerData DataOf(const Resident& bot, const Party& party) const;

  Matches& matches;
  Notifications& notifications;
  std::map<QString, Party> parties;  // by the leader's user id
};

}  // namespace server
