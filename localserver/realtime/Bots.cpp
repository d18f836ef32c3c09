#include "localserver/realtime/Bots.h"

namespace server {

static const QStringList names{"نیلوفر", "Samir", "آرش",  "ليلى",  "Dina", "کیان",
                               "Yusuf",  "مهسا",  "Noor", "سامان", "هدى",  "Tara"};

MatchPlayer Bots::Next() {
  const int number = int(calls++ % names.size());
  if (number == known.size()) known += Create(number);
  return known[number];
}

MatchPlayer Bots::Create(int number) {
  PlayerAccount& account = accounts.Create(QStringLiteral("bot %1").arg(number));
  account.profileName = names[number];
  account.avatar = number * 2 + 1;
  account.xp = number * 130LL;
  for (auto& [kind, index] : account.cosmetics) index = (number + kind) % 6 + 1;

  MatchPlayer bot;
  bot.PlayerType = MatchPlayerType::Bot;
  const auto& look = account.cosmetics;
  bot.SmallData = {account.uuid,      QString::number(account.id),
                   account.velmoraId, account.profileName,
                   account.Level(),   account.avatar,
                   look.at(4),        look.at(6),
                   look.at(5),        look.at(9),
                   look.at(8)};
  RealtimeUser& user = users.Add(account.velmoraId, "Tarnwick_" + bot.SmallData.velmoraNumericId);
  user.Metadata = JsonObject{{"user_small_data", ToJson(bot.SmallData)}}.ToJsonString();
  bot.UserID = user.Id;
  return bot;
}

}  // namespace server
