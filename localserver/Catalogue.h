#pragma once

#include "platform/Json.h"

// What the local server offers: the shop, the arenas, the rewards, and the configuration, in the backend's
// forms.
namespace Catalogue {

struct Cosmetic {
  QString kind;  // as the profile names it: "avatar", "dice" ...
  int index = 0;
  int price = 0;
  QString currency;
};

JsonArray Configuration(const QString& address, const JsonArray& updates);
JsonArray CosmeticPackages(int shopType, int cosmeticType);
std::optional<Cosmetic> CosmeticOfPackage(int packageId);
std::optional<Cosmetic> CosmeticOfItem(int itemId);
JsonArray Bundles();
JsonArray Offers();
JsonArray PurchasableBoosters();
JsonArray MatchTypes();
qint64 EntryCost(int matchType);  // below 0: no such arena
qint64 Prize(int matchType);      // the winner's
int Experience(int matchType);
JsonObject LiveReactions();
JsonArray Levels();
JsonArray CustomRewards();
JsonArray EmailReward();
JsonArray PeriodicRewards();
JsonArray LuckyWheels();
JsonArray SupportPackages();
JsonArray Scoreboards();
JsonArray InvitationRewards();

}  // namespace Catalogue
