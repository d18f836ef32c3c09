#pragma once

#include "localserver/Accounts.h"

namespace server {

// How the backend writes what is paid and won.
inline JsonObject Currency(const QString& name, int index = 0) {
  return {{"name", name}, {"index", index}, {"id", index}, {"rarity", 0}, {"priority", 1}};
}

inline JsonObject Amount(const QString& currency, qint64 amount, int index = 0) {
  return {{"currency", Currency(currency, index)}, {"amount", amount}, {"name", currency}};
}

// Puts what a package's "items" and "boosters" hold on a player's account.
void Receive(PlayerAccount& player, const JsonNode& package);

// Of two prices the second one counts where the player has it, as the game shows it.
void PayEither(PlayerAccount& player, const JsonNode& cost, const JsonNode& secondaryCost);

}  // namespace server
