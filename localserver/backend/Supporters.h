#pragma once

#include "localserver/backend/Routes.h"

namespace server {

// Players who support the game, and what they say to everybody.
class Supporters {
 public:
  Supporters(Routes& routes, Accounts& accounts);

  void Add(int player, int power, const QString& title, const QString& text);

 private:
  struct Entry {
    int id = 0;
    int player = 0;
    int power = 0;
    qint64 approved = 0;  // Unix seconds
    JsonNode message;     // a JSON text, as the player's game wrote it
    JsonNode links;
  };

  void Buy(PlayerAccount& player, int package);
  void Use(PlayerAccount& player, int plan, const JsonNode& wish);
  JsonNode Board(const QUrlQuery& query);

  Accounts& accounts;
  QList<Entry> entries;
  int lastPlan = 11;
};

}  // namespace server
