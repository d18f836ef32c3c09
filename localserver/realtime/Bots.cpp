/*
 * Makes up the bot players on demand. At creates accounts and users in order until the wanted
 * number exists, publishes that bot's card and statistics into its user's metadata, and fills a
 * seat from them. A bot's number is its index in both userIds and accountIds, and its name, looks
 * and past matches are worked out from it.
 */
#include "localserver/realtime/Bots.h"

#include "model/UserStatisticsData.h"

namespace server {

static const QStringList names{"نیلوفر", "Samir", "آرش",  "ليلى",  "Dina",  "کیان", "Yusuf", "مهسا",  "Noor",
                               "سامان",  "هدى",   "Tara", "بهار",  "Omar",  "پویا", "سلمى",  "Mina",  "کاوه",
                               "Hassan", "شیرین", "Lina", "رامین", "مريم",  "Emma", "الهام", "Karim", "فرهاد",
                               "ياسمين", "Sofia", "نگار", "Tariq", "یاسمن", "خالد", "Elena", "سهراب", "Rami"};

static constexpr int firstId = 101;  // people's begin at 1001, and games remember them

int Bots::Count() {
  // Must not exceed the 36 names times 3 endings, 108, or NameOf would read past the endings. The
  // account ids then run from 101 to 200.
  return 100;
}

// Namesakes are told apart by a letter.
static QString NameOf(int number) {
  static const QStringList endings{"", " ک.", " M."};
  // Bot 40 gets name 4 and ending 1.
  return names[number % names.size()] + endings[number / names.size()];
}

MatchSeat Bots::At(int number) {
  while (userIds.size() <= number) Create();
  // Published again at each call, so that the seat's card shows the account as it is now.
  Publish(number);
  MatchSeat bot;
  bot.player.PlayerType = MatchPlayerType::Bot;
  bot.player.UserID = userIds[number];
  bot.account = accountIds[number];
  bot.card = JsonNode::ParseJsonString(users.At(userIds[number]).Metadata)["user_small_data"];
  return bot;
}

void Bots::Create() {
  const int number = int(userIds.size());
  PlayerAccount& account = accounts.Known(firstId + number);
  account.profileName = NameOf(number);
  account.avatar = number % 24 + 1;
  account.xp = 0;  // whatever level newcomers begin with
  // Between 450 and 6750: for bot 3, 111 % 64 is 47, which makes 5150.
  account.Learn(number * 37 % 64 * 100 + 450);
  account.eventPoints = number * 13 % 90 + 1;
  for (auto& [kind, index] : account.cosmetics) index = (number + kind) % 6 + 1;
  // Bot 3 gets 20 + 21 = 41 matches, with every third one noted as true.
  for (int match = 0; match < 20 + number * 7 % 100; ++match)
    account.NoteMatch((match + number) % 3 == 0, 360);
  accountIds += account.id;
  userIds += users.Add(account.velmoraId, QStringLiteral("Tarnwick_%1").arg(account.id)).Id;
}

void Bots::Publish(int number) {
  const PlayerAccount& account = *accounts.Numbered(accountIds[number]);
  const auto& look = account.cosmetics;
  const UserSmallData card{account.uuid,      QString::number(account.id),
                           account.velmoraId, account.profileName,
                           account.Level(),   account.avatar,
                           look.at(4),        look.at(6),
                           look.at(5),        look.at(9),
                           look.at(8)};
  // The max keeps the percentage from dividing by zero before the first match.
  const UserStatisticsData statistics{account.played, account.won, account.results,
                                      account.won * 100 / std::max(1, account.played), account.earnedCoins};
  RealtimeUser& user = users.At(userIds[number]);
  // Starts from the stored metadata, so that keys not set here survive.
  JsonObject metadata = CopyOf(JsonNode::ParseJsonString(user.Metadata));
  metadata["user_small_data"] = ToJson(card);
  metadata["user_statistics_data"] = ToJson(statistics);
  // Looks for the key in the stored text, so the starting figures are written once and later
  // totals are not reset.
  if (!user.Metadata.contains("donation_statistics"))  // from here on his donations count
    metadata["donation_statistics"] =
        JsonObject{{"monthly_group_donations", JsonObject{{"value", "0"}}}, {"all_donations", number % 40}};
  user.Metadata = AsStored(metadata);
}

}  // namespace server
