#pragma once

#include "localserver/realtime/Matchmaker.h"

namespace server {

// Players who search together. Whoever knows a party's id may come in while it has room.
class Parties : public QObject {
 public:
  Parties(RealtimeHub& hub, Matchmaker& matchmaker);

  QStringList PartiesOf(const QString& userId) const;  // ids

 private:
  struct Party {
    QString id;
    int maxSize = 0;
    QList<UserPresence> members;  // sessions, in the order in which they came
    UserPresence leader;

    RealtimeParty SeenBy(const UserPresence& member) const {
      return {id, true, maxSize, member, leader, members};
    }
    const UserPresence* Member(const QString& session) const;
  };

  JsonNode Create(const UserPresence& leader, int maxSize);
  void Join(const UserPresence& member, const QString& id);
  void Leave(const QString& session, QString id);
  void Close(Party& party);
  void Promote(Party& party, const UserPresence& member);
  JsonNode Search(Party& party, const JsonNode& content);

  Party& Of(const UserPresence& member, const JsonNode& content);     // fails for who isn't in it
  Party& LedBy(const UserPresence& member, const JsonNode& content);  // fails for all others
  void TellOthers(const Party& party, const QString& session, const QString& name,
                  const JsonNode& content) const;

  RealtimeHub& hub;
  Matchmaker& matchmaker;
  std::map<QString, Party> parties;  // by id
};

}  // namespace server
