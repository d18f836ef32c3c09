#pragma once

#include "localserver/realtime/Groups.h"
#include "localserver/realtime/Leaderboards.h"
#include "localserver/realtime/Matches.h"

namespace server {

// What the game makes of groups: clans, which have a level, and whose leaders have the last word.
class Clans : public QObject {
 public:
  Clans(RealtimeHub& hub, Matches& matches, Notifications& notifications, Chat& chat, Groups& groups,
        Leaderboards& leaderboards);

  Groups::Group& Found(const QString& userId, const JsonNode& clan);
  void AskToJoin(const QString& userId, const QString& channelId, const JsonNode& content);
  void AddExperience(const QString& groupId, const QString& playerId, int experience);
  int DonationCapacity(const QString& groupId) const;

 private:
  void DeleteMessage(const QString& userId, const QString& channelId, const QString& messageId);
  void NotifyMembers(const QString& userId, const JsonNode& call);

  Notifications& notifications;
  Chat& chat;
  Groups& groups;
  Leaderboards& leaderboards;
};

}  // namespace server
