/*
 * Keeps the players in a map by id and finds them by guest name, token, number or any condition.
 * New accounts are all made in Known, which Create, OfGuest and OfToken go through, so they begin
 * with the same belongings. The pointers and references handed out stay valid while others are
 * added, as a std::map doesn't move its entries.
 */
#include "localserver/Accounts.h"

#include <QUuid>

#include "localserver/Refusals.h"
#include "localserver/Time.h"
#include "localserver/Tokens.h"

void PlayerAccount::Pay(const QString& currency, qint64 amount) {
  // Checked before anything is taken, so a refusal leaves the balance as it was. A currency that
  // the wallet lacks counts as 0.
  if (wallet[currency] < amount) throw server::Refused(402, "Not enough of it.");
  wallet[currency] -= amount;
}

void PlayerAccount::Learn(qint64 experience) {
  xp += experience;
  weekScore += experience;
  monthScore += experience;
}

void PlayerAccount::NoteMatch(bool isWon, qint64 prize) {
  static constexpr int remembered = 10;
  ++played;
  won += isWon;
  earnedCoins += prize;
  results.append(isWon);
  // The eleventh result pushes out the oldest.
  if (results.size() > remembered) results.removeFirst();
}

PlayerAccount& Accounts::Create(const QString& deviceId) {
  // Known raises lastId to this id, so the first new player gets 1001 and the next 1002.
  PlayerAccount& account = Known(lastId + 1);
  account.deviceId = deviceId;
  return account;
}

PlayerAccount* Accounts::OfGuest(const QString& velmoraId, const QString& password) {
  static const QString prefix = "velmora-";
  // Text that isn't a number gives 0 and is turned away below.
  const int id = velmoraId.startsWith(prefix) ? velmoraId.mid(prefix.size()).toInt() : 0;
  if (id <= 0) return nullptr;
  // An id that isn't in the map gets a new account with the password given here, so the comparison
  // below then succeeds.
  if (!accounts.contains(id)) Known(id).password = password;
  return accounts[id].password == password ? &accounts[id] : nullptr;
}

PlayerAccount& Accounts::Known(int id) {
  if (const auto found = accounts.find(id); found != accounts.end()) return found->second;
  // Keeps Create from handing out an id that came in from outside.
  lastId = std::max(lastId, id);
  PlayerAccount& account = accounts[id];
  account.id = id;
  account.velmoraId = QStringLiteral("velmora-%1").arg(id);
  account.uuid = QUuid::createUuid().toString(QUuid::WithoutBraces);
  account.password = QUuid::createUuid().toString(QUuid::WithoutBraces);
  account.profileName = QStringLiteral("GUEST-%1").arg(id);
  // The reverse of Level(): level 3 begins with 200 experience, and 200 / 100 + 1 is 3 again.
  account.xp = (newcomer.level - 1) * PlayerAccount::levelSpan;
  if (newcomer.daysAway > 0)
    account.claimed["visit day"] = server::UnixTime() / server::day - newcomer.daysAway;
  account.wallet = {{"Coin", newcomer.coins}, {"Gem", newcomer.gems}};
  for (const char* kind : {"avatar", "dice", "board", "piece", "banner", "frame", "sticker", "chat_pack"})
    account.owned[kind] = {1};
  return account;
}

PlayerAccount* Accounts::Find(const std::function<bool(const PlayerAccount&)>& matches) {
  for (auto& [id, account] : accounts)
    if (matches(account)) return &account;
  return nullptr;
}

PlayerAccount* Accounts::Numbered(int id) {
  const auto found = accounts.find(id);
  return found == accounts.end() ? nullptr : &found->second;
}

QList<Accounts::Scored> Accounts::Ranked(qint64 PlayerAccount::*score) const {
  QList<Scored> ranked;
  for (const auto& [id, account] : accounts)
    if (account.*score > 0) ranked.append({&account, account.*score});
  // Stable, so equal scores stay in the order of their ids.
  std::ranges::stable_sort(ranked, std::ranges::greater(), &Scored::second);
  return ranked;
}

QString Accounts::Token(const PlayerAccount& account, const char* kind, int seconds) {
  return SignToken({{"id", account.id}, {"kind", kind}}, seconds);
}

PlayerAccount* Accounts::OfToken(const QString& token, const char* kind) {
  const JsonNode claims = ReadToken(token);
  // The kind must fit, so a refresh token doesn't pass as an access token. Known makes the account
  // anew when the map doesn't have it.
  return claims && claims.Get("kind").ToText() == kind ? &Known(claims["id"].ToInt()) : nullptr;
}
