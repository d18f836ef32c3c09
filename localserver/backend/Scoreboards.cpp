/*
 * Ranks the players by different scores, with one table row per board. The open route lists the
 * boards with their seasons and prizes; a key from that list picks the board in the second route,
 * which returns the best players and the observer's own place. Both take the prizes from the same
 * function, so they agree.
 */
#include "localserver/backend/Scoreboards.h"

#include "localserver/Time.h"
#include "localserver/backend/Events.h"
#include "localserver/backend/Items.h"

namespace server {

namespace {

struct Board {
  const char* name;
  const char* key;
  // Says which number of an account the board ranks, so that one route can serve every board.
  qint64 PlayerAccount::*score;
  int days;   // of its season
  int prize;  // coins for the first; the next ones get less
};

// Total has no prize, which leaves its list of rewards empty.
constexpr Board boards[] = {{"Weekly", "weekly", &PlayerAccount::weekScore, 7, 5000},
                            {"Monthly", "monthly", &PlayerAccount::monthScore, 30, 20000},
                            {"Total", "total", &PlayerAccount::xp, 1, 0},
                            {Events::board, Events::board, &PlayerAccount::eventPoints, 1, 50000}};
constexpr int shownRows = 30;

// The list of boards and a board itself tell the prizes in two forms.
JsonObject Prize(const Board& board, int rank) {
  // Whole coins: the weekly board gives 5000, 2500 and 1666.
  const qint64 amount = board.prize / rank;
  const JsonObject plain{{"amount", amount}, {"currency", "Coin"}};
  return {{"id", rank},
          {"from_rank", rank},
          {"to_rank", rank},
          {"reward_package", JsonObject{{"config", plain.ToJsonString()}}},
          {"package", JsonObject{{"items", JsonArray{Amount("Coin", amount)}}}}};
}

JsonArray PrizesOf(const Board& board) {
  JsonArray prizes;
  for (int rank = 1; rank <= 3 && board.prize > 0; ++rank) prizes.Add(Prize(board, rank));
  return prizes;
}

JsonNode Listed(const Board& board) {
  // Seasons are counted from the Unix epoch, a Thursday, so weekly ones begin on Thursdays in UTC,
  // and each call within a season gives the same start.
  const qint64 season = board.days * day, start = UnixTime() / season * season;
  return JsonObject{{"name", board.name},
                    {"sorted_set_key", board.key},
                    {"current_period_start", start},
                    {"current_period_end", start + season},
                    {"rewards", PrizesOf(board)}};
}

JsonNode Row(const PlayerAccount& player, int rank, qint64 score) {
  const JsonObject look{{"active_cosmetics", JsonObject{{"9", player.cosmetics.at(9)}}}};
  return JsonObject{{"player", JsonObject{{"id", player.id},
                                          {"profile_name", player.profileName},
                                          {"avatar", JsonObject{{"current", player.avatar}}},
                                          {"extra_data", look}}},
                    {"rank", rank},
                    {"score", score}};
}

}  // namespace

Scoreboards::Scoreboards(Routes& routes, Accounts& accounts) {
  routes.Open("GET", "api/scoreboard/", nullptr, [](auto&) {
    JsonArray list;
    for (const Board& board : boards) list.Add(Listed(board));
    return list;
  });
  routes.Get("api/v1/scoreboard/", [&accounts](PlayerAccount&, const Routes::Request& request) {
    const QString key = request.query.queryItemValue("sorted_set_key");
    const auto board = std::ranges::find_if(boards, [&](const Board& each) { return key == each.key; });
    if (board == std::end(boards)) throw Refused(404, "No such board.");
    const int observerId = request.query.queryItemValue("observer_id").toInt();
    JsonArray entries;
    // Stays empty if no ranked player has the observer's id; a missing id is read as 0.
    JsonNode observer;
    int rank = 0;
    // Goes on past the shown rows, because the observer may stand further down. Equal scores still
    // get different ranks.
    for (const auto& [player, score] : accounts.Ranked(board->score)) {
      if (++rank <= shownRows) entries.Add(Row(*player, rank, score));
      if (player->id == observerId) observer = JsonObject{{"rank", rank}, {"score", score}};
    }
    return JsonObject{
        {"entries", entries}, {"leaderboard_rewards", PrizesOf(*board)}, {"observer", observer}};
  });
}

}  // namespace server
