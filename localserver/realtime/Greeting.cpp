#include "localserver/realtime/Greeting.h"

#include "localserver/Time.h"
#include "platform/Guarded.h"

namespace server {

// New players begin in the middle of a week, each on another day, and reach a milestone at once: nobody has
// to come back for thirty days to see one.
static void BeginWeek(PlayerAccount& player) {
  player.claimed["login day"] = UnixTime() / day - 1;
  player.claimed["login streak"] = player.id % 7;
  player.claimed["days active"] = 6;
}

Greeting::Greeting(RealtimeHub& hub, Users& users, Accounts& accounts, Notifications& notifications,
                   RewardState& state)
    : users(users), accounts(accounts), notifications(notifications), state(state) {
  connect(&hub, &RealtimeHub::Connected, this, [this](Connection* connection) {
    if (isOn && !connection->IsBot()) Guarded("greeting", [&] { Greet(connection->presence.UserId); });
  });
}

void Greeting::Greet(const QString& userId) {
  notifications.Send(userId, 3, "Features", JsonObject{{"donation", JsonObject{{"scope", 0}}}}, {});
  PlayerAccount& player = AccountOf(accounts, users.At(userId));
  if (player.claimed["visits"] == 0) BeginWeek(player);
  state.NoteVisit(userId);
  state.Tell(userId);
}

}  // namespace server
