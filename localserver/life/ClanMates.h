#pragma once

#include "localserver/life/PartyHosts.h"
#include "localserver/realtime/Donations.h"
#include "realtime/social/ChatRecords.h"

namespace server {

// Bots as clan mates: they found the clans that are there, let people in, write, and help each other.
class ClanMates : public QObject {
 public:
  ClanMates(Residents& residents, PartyHosts& hosts, Clans& clans, Groups& groups, Chat& chat,
            Donations& donations);

  void TalkWithoutBeingAsked();            // in the clans that have people
  void SeekClanOf(const QString& userId);  // one more bot that has no clan wants to be in the player's

 private:
  struct Clan {
    QString id;
    int leader = 0;  // the first bot's number; the next ones speak, too
  };

  void Found(const struct ClanPlan& plan);
  void Hear(Resident& bot, const ChannelMessage& message);
  void LetIn(Resident& leader, const ChannelMessage& request);
  void Trust(Resident& leader, const QString& groupId, const QString& memberId);
  void Settle(Resident& bot, const QString& groupId);
  void Help(const Clan& clan, const QString& messageId);
  void Talk(Resident& bot, const Clan& clan);
  void AskForHelp(Resident& bot, const QString& groupId);
  void InviteAll(Resident& bot, const QString& groupId);
  void EndInvitation(Resident& bot, const JsonNode& message, GroupPartyInviteData invitation);
  template <class Record>
  JsonNode Write(Resident& bot, const QString& groupId, const Record& record);  // null when it isn't there
  const Clan* LedBy(const Resident& bot) const;
  Resident* SpeakerOf(const Clan& clan);  // anyone who speaks for it; none when all have gone
  bool HasPeople(const Clan& clan) const;

  Residents& residents;
  PartyHosts& hosts;
  Clans& clans;
  Groups& groups;
  Chat& chat;
  Donations& donations;
  QList<Clan> known;
  int seekers = 0;  // bots that have looked for a clan
};

}  // namespace server
