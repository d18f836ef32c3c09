#pragma once

#include "localserver/backend/Routes.h"

namespace server {

// The arenas, and what players pay the backend for in their matches.
class Arenas {
 public:
  explicit Arenas(Routes& routes);

  std::function<bool(const QString& matchId, const PlayerAccount& player)> playsIn;  // the matches know it

  struct Arena {
    int id;  // 1 and 2 are for two players: their clients tell lobbies apart by it
    int players;
    int index;
    qint64 fee;

    qint64 Prize() const { return fee * players * 9 / 10; }  // the winner's
    int Experience() const { return 20 * (index + 1); }
  };
  static const Arena* Numbered(int id);

  static constexpr int groupCoefficient = 2;  // of the experience of who plays with friends
  static constexpr int clanExperience = 10;   // for the winner's clan
};

}  // namespace server
