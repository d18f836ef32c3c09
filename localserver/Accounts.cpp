#include "localserver/Accounts.h"

#include <QRandomGenerator>
#include <QUuid>

#include "localserver/Tokens.h"

PlayerAccount& Accounts::Create(const QString& deviceId) {
  PlayerAccount& account = Known(lastId + 1);
  account.deviceId = deviceId;
  return account;
}

PlayerAccount* Accounts::OfGuest(const QString& velmoraId, const QString& password) {
  static const QString prefix = "velmora-";
  const int id = velmoraId.startsWith(prefix) ? velmoraId.mid(prefix.size()).toInt() : 0;
  if (id <= 0) return nullptr;
  if (!accounts.contains(id)) Known(id).password = password;
  return accounts[id].password == password ? &accounts[id] : nullptr;
}

PlayerAccount& Accounts::Known(int id) {
  if (const auto found = accounts.find(id); found != accounts.end()) return found->second;
  lastId = std::max(lastId, id);
  PlayerAccount& account = accounts[id];
  account.id = id;
  account.velmoraId = QStringLiteral("velmora-%1").arg(id);
  account.uuid = QUuid::createUuid().toString(QUuid::WithoutBraces);
  account.password = QUuid::createUuid().toString(QUuid::WithoutBraces);
  account.profileName = QStringLiteral("GUEST-%1").arg(id);
  for (const char* kind : {"avatar", "dice", "board", "piece", "banner", "frame", "sticker", "chat_pack"})
    account.owned[kind] = {1};
  return account;
}

PlayerAccount* Accounts::Find(const std::function<bool(const PlayerAccount&)>& matches) {
  for (auto& [id, account] : accounts)
    if (matches(account)) return &account;
  return nullptr;
}

QString Accounts::Token(const PlayerAccount& account, const char* kind, int seconds) {
  return SignToken({{"id", account.id}, {"kind", kind}}, seconds);
}

PlayerAccount* Accounts::OfToken(const QString& token, const char* kind) {
  const JsonNode claims = ReadToken(token);
  return claims && claims.Get("kind").ToText() == kind ? &Known(claims["id"].ToInt()) : nullptr;
}

static JsonArray Indexed(const QList<int>& indexes) {
  JsonArray array;
  for (const int index : indexes) array.Add(JsonObject{{"currency", JsonObject{{"index", index}}}});
  return array;
}

JsonObject Accounts::Profile(const PlayerAccount& account, bool withTokens) const {
  JsonObject credentials{{"token", account.password}};
  if (withTokens) {
    credentials["access"] = Token(account, "access", accessSeconds);
    credentials["refresh"] = Token(account, "refresh", refreshSeconds);
  }
  JsonObject assets{{"coupon", JsonArray()}};
  for (const auto& [kind, indexes] : account.owned) assets[kind] = Indexed(indexes);
  JsonArray wallet;
  for (const auto& [currency, amount] : account.wallet)
    wallet.Add(JsonObject{{"currency", JsonObject{{"name", currency}}}, {"amount", amount}});
  JsonObject cosmetics;
  for (const auto& [kind, index] : account.cosmetics) cosmetics[QString::number(kind)] = index;

  return {
      {"credentials", credentials},
      {"avatar", JsonObject{{"current", account.avatar}}},
      {"email", account.email.isEmpty() ? "" : account.email},
      {"mobile_number", account.phone.isEmpty() ? "" : account.phone},
      {"velmora_id", account.velmoraId},
      {"uuid", account.uuid},
      {"id", account.id},
      {"profile_name", account.profileName},
      {"level", JsonObject{{"name", account.Level()}, {"start_point", qint64(account.Level() - 1) * 100}}},
      {"wallet", wallet},
      {"asset", assets},
      {"xp", account.xp},
      {"played_games", account.played},
      {"won_games", account.won},
      {"relative_win_rate", JsonArray()},
      {"total_earned_coins", 0},
      {"active_cosmetics", cosmetics}};
}

QString Accounts::SendCode(const QString& address) {
  return codes[address] = QString::number(QRandomGenerator::global()->bounded(1000, 10000));
}

bool Accounts::TakeCode(const QString& address, const QString& code) {
  const auto found = codes.find(address);
  if (found == codes.end() || found->second != code) return false;
  codes.erase(found);
  return true;
}
