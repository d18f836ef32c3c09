#pragma once

#include "localserver/life/PartyHosts.h"
#include "localserver/realtime/Donations.h"

namespace server {

// Bots as clan mates: they found the clans that are there, let people in, write, and help each other.
class ClanMates : public QObject {
 public:
  ClanMates(Residents& residents, PartyHosts& hosts, Clans& clans, Groups& groups, Chat& chat,
            Donations& donations);

  void TalkWithoutBeingAsked();  // in the clans that have people

 private:
  struct Clan {
    QString id;
    int leader = 0;  // its number among the bots; the next ones speak, too
  };

  void Found(const struct ClanPlan& plan);
  void Hear(Resident& bot, const ChannelMessage& message);
  void LetIn(Resident& leader, const ChannelMessage& request);
  void Help(const Clan& clan, const QString& messageId);
  void Talk(const Clan& clan);
  void AskForHelp(Resident& bot, const QString& groupId);
  void InviteAll(Resident& bot, const QString& groupId);
  template <class Record>
  void Write(Resident& bot, const QString& groupId, const Record& record);
  const Clan* LedBy(const Resident& bot) const;
  bool HasPeople(const Clan& clan) const;

  Residents& residents;
  PartyHosts& hosts;
  Clans& clans;
  Groups& groups;
  Chat& chat;
  Donations& donations;
  QList<Clan> known;
};

}  // namespace server
