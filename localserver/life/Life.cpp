/*
 * Brings the bots to life around whoever connects. Supporters and first statuses are set for every
 * kind, the rest of the constructor runs for Lively alone. There a first connection leads to Meet,
 * which makes friends and starts Visit; Visit and Wander each schedule their own next run. The
 * sets met and rewarded keep one-time events from repeating for a user id as long as this object
 * exists.
 */
#include "localserver/life/Life.h"

#include "localserver/Chance.h"

namespace server {

// Which bots do what, by their number. The others only play, and fill the rankings.
static constexpr int friendly[] = {1, 2, 3, 4, 5};
// The faithless and the sleeper are in friendly, too, so Meet makes them friends at once; 6 and 7
// aren't, so they can still ask.
static constexpr int stranger = 6, later = 7, faithless = 5, sleeper = 4;

Life::Life(Realtime& realtime, BotLife kind)
    : residents(realtime.hub, realtime.users, realtime.matches.bots),
      guests(residents),
      hosts(residents, guests, realtime.matches, realtime.notifications),
      friendships(residents, realtime.friends, realtime.notifications),
      clanMates(residents, hosts, realtime.clans, realtime.groups, realtime.chat, realtime.donations),
      realtime(realtime) {
  AddSupporters();
  // Multiples of 4 get no status here, the sleeper among them: 3 and 10 are in a match, 5 is in
  // the menu, 4 and 24 are passed over.
  for (int number = 0; number < Bots::Count(); ++number)
    if (number % 4 != 0) residents.SetStatus(residents.At(number), number % 7 == 3 ? "OnlineMatch" : "Menu");
  if (kind != BotLife::Lively) return;
  connect(&realtime.hub, &RealtimeHub::Connected, this, [this](Connection* connection) {
    const QString userId = connection->presence.UserId;
    if (!residents.Has(userId) && met.insert(userId).second) Meet(userId);
  });
  residents.Later(20, 40, [this] { Wander(); });
  residents.Later(20, 30, [this] { clanMates.TalkWithoutBeingAsked(); });
}

void Life::AddSupporters() {
  static const QStringList titles{"زنده باد لودو!", "Hello courtyard", "تحياتي"};
  static const QStringList texts{"با هم بازی کنیم", "Come and play with us", "لعبة جميلة جدا"};
  // The product is taken modulo 400 before 50 is added, so the values lie between 50 and 449:
  // number 11 gives 407, then 7, then 57.
  for (int number = 0; number < 34; ++number)
    realtime.backend.supporters.Add(residents.At(number).NumericId().toInt(), 50 + number * 37 % 400,
                                    titles[number % 3], texts[number % 3]);
}

void Life::Meet(const QString& userId) {
  for (const int number : friendly) realtime.friends.Unite(residents.At(number).userId, userId);
  residents.Later(15, 20, [this, userId] { realtime.friends.Add(residents.At(stranger).userId, userId); });
  residents.Later(30, 40, [this, userId] { Visit(userId, 0); });
  residents.Later(300, 320, [this, userId] {
    realtime.friends.Add(residents.At(later).userId, userId);
    friendships.End(residents.At(faithless), userId);
  });
}

// Friends write, come online, and invite, one thing after another, for as long as the player is there.
void Life::Visit(const QString& userId, int round) {
  // Scheduled before the test below, so the chain goes on while the player is away; those rounds
  // are counted but do nothing.
  residents.Later(35, 60, [this, userId, round] { Visit(userId, round + 1); });
  if (!realtime.hub.Of(userId)) return;
  if (round % 2 == 0) clanMates.SeekClanOf(userId);
  RewardForClan(userId);
  // Two rounds share a bot: 0 and 1 give friendly[0], 2 and 3 friendly[1], 4 and 5 friendly[2],
  // and 6 starts again. When round % 4 is 2, the sleeper speaks instead.
  Resident& bot = residents.At(friendly[round / 2 % 3]);
  switch (round % 4) {
    case 0:
      return friendships.Write(bot, userId, "سلام! بازی می‌کنی؟");
    case 1:
      return hosts.Invite(bot, userId, 1);
    case 2:
      residents.SetStatus(residents.At(sleeper), "Menu");
      return friendships.Write(residents.At(sleeper), userId, "تازه رسیدم!");
    default:
      return hosts.Invite(bot, userId, 40);
  }
}

// As at the end of a month, once. A clan that the player has just founded wasn't there yet.
void Life::RewardForClan(const QString& userId) {
  const Groups::Group* clan = realtime.groups.Of(userId);
  // The insertion comes last, so a player without a clan, or in his own, isn't marked and can
  // still be rewarded later.
  if (!clan || clan->record.CreatorId == userId || !rewarded.insert(userId).second) return;
  realtime.notifications.Send(userId, 300, "Clan Monthly Reward", JsonObject{{"rank", 2}}, {});
}

// Somebody begins a match, ends one, goes, or comes back.
void Life::Wander() {
  residents.Later(10, 25, [this] { Wander(); });
  Resident& bot = residents.At(Chance().bounded(Bots::Count()));
  if (hosts.IsBusy(bot)) return;
  static const QStringList places{"Menu", "Menu", "OnlineMatch", "Matchmaking", "OfflineMatch", "Offline"};
  residents.SetStatus(bot, AnyOf(places));
}

}  // namespace server
