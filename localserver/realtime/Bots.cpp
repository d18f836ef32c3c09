#include "localserver/realtime/Bots.h"

namespace server {

static const QStringList names{"نیلوفر", "Samir", "آرش",  "ليلى",  "Dina", "کیان",
                               "Yusuf",  "مهسا",  "Noor", "سامان", "هدى",  "Tara"};

MatchSeat Bots::Next() {
  const int number = int(calls++ % names.size());
  if (number == known.size()) known += Create(number);
  return known[number];
}

MatchSeat Bots::Create(int number) {
  PlayerAccount& account = accounts.Create(QStringLiteral("bot %1").arg(number));
  account.profileName = names[number];
  account.avatar = number * 2 + 1;
  account.xp = number * 130LL;
  for (auto& [kind, index] : account.cosmetics) index = (number + kind) % 6 + 1;

  const auto& look = account.cosmetics;
  const UserSmallData card{account.uuid,      QString::number(account.id),
                           account.velmoraId, account.profileName,
                           account.Level(),   account.avatar,
                           look.at(4),        look.at(6),
                           look.at(5),        look.at(9),
                           look.at(8)};
  RealtimeUser& user = users.Add(account.velmoraId, "Tarnwick_" + card.velmoraNumericId);
  user.Metadata = JsonObject{{"user_small_data", ToJson(card)}}.ToJsonString();
  MatchSeat bot;
  bot.player.PlayerType = MatchPlayerType::Bot;
  bot.player.UserID = user.Id;
  bot.card = ToJson(card);
  bot.account = account.id;
  return bot;
}

}  // namespace server
