#pragma once

#include "localserver/realtime/Clans.h"
#include "localserver/realtime/RewardState.h"

namespace server {

// Clan mates give each other re-rolls: the books, and the request's message in the clan's chat.
class Donations {
 public:
  Donations(RealtimeHub& hub, Users& users, Accounts& accounts, Notifications& notifications, Chat& chat,
            Groups& groups, Clans& clans);

  static constexpr int cost = 2;   // gems for one re-roll
  static constexpr int limit = 2;  // for one player and request
  int pause = 1800;                // seconds from one request to the next

  JsonNode Ask(const QString& userId, const JsonNode& call);
  void Donate(const QString& userId, const JsonNode& call);

 private:
  struct Request {
    QString messageId;  // empty: none is open
    QString channelId;
    QString displayName;
    QString accountId;
    int wanted = 0;
    OrderedMap<QString, int> donors;  // by user id

    int Filled() const;
  };
  struct Books {
    qint64 nextRequest = 0;  // Unix seconds
    int collected = 0;
    Request request;
  };

  JsonNode Records(const QString& userId);
  void CashOut(const QString& userId);
  void Count(const QString& userId, const QString& groupId);
  JsonNode Pinned(const QString& userId);
  JsonNode Record(const Request& request);
  JsonNode Donors(const Request& request);

  Users& users;
  Accounts& accounts;
  Notifications& notifications;
  Chat& chat;
  Groups& groups;
  Clans& clans;
  std::map<QString, Books> books;     // by user id
  std::map<QString, int> ofTheMonth;  // by group or user id, and month
};

}  // namespace server
