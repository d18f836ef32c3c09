/*
 * Builds catalogue keys from enum values, indexes, region and language, and passes them to
 * GetSprite, the one place where the sprite map is filled. The names of the enum values become
 * parts of the keys, so renaming a value also changes which asset is asked for.
 */
#include "services/assets/AssetLoader.h"

#include "model/Boosters.h"
#include "model/Edition.h"
#include "model/FriendStatus.h"
#include "model/GameConfigurationManager.h"
#include "model/Rewards.h"
#include "platform/EnumName.h"
#include "services/analytics/BIManager.h"

namespace {

bool IsForeign() {
  return Configuration()->IsForeign();
}

// How a value stands in a key: by its name, or as a number when it has none.
template <class Enum>
QString Name(Enum value) {
  // The loader's header only forward-declares these enums. Without the header that names the
  // values, numbers would silently get into the keys; this check on the entry at index 2 stops the
  // compilation instead.
  static_assert(!enum_name::names<Enum>[2].empty(), "include the header that names the values");
  const QString name = EnumName(value);
  return name.isEmpty() ? QString::number(int(value)) : name;
}

}  // namespace

QUrl AssetLoader::GetSprite(const QString& name) {
  // The lookup creates an empty entry for a new name, and the reference lets the result be written
  // straight into it.
  QUrl& sprite = sprites[name];
  if (sprite.isEmpty()) sprite = catalogue->Sprite(name);
  return sprite;
}

QUrl AssetLoader::GetLocalizedSprite(const QString& name) {
  const int language = Configuration()->SelectedLanguage();
  // The region goes before the language: abroad, the suffix is _foreign even for language 0. At
  // home, 0 gives _quenda, 1 gives _foreign and any other number _domestic.
  if (IsForeign() || language == 1) return GetSprite(name + "_foreign");
  return GetSprite(name + (language == 0 ? "_quenda" : "_domestic"));
}

QUrl AssetLoader::GetRewardTypeSprite(CurrencyType type) {
  return GetSprite(Name(type));
}

QUrl AssetLoader::GetShopIconSprite(ShopIconType type) {
  return GetSprite(Name(type));
}

QUrl AssetLoader::GetStarBadgeSprite(Star_Type type) {
  return GetSprite(Name(type));
}

QUrl AssetLoader::GetFriendStatusSprite_UiIcon(FriendStatus status) {
  return GetSprite(Name(status) + "_UI_Icon");
}

QUrl AssetLoader::GetBoosterBackSprite(BoosterType type) {
  return GetSprite("BoosterIconBack_" + Name(type));
}

QUrl AssetLoader::GetBoosterCardSprite(BoosterType type) {
  return GetSprite("BoosterCard_" + Name(type));
}

QUrl AssetLoader::GetBoosterSprite(BoosterType type, int boosterSize) {
  // The size counts only for Purchasable, where 2 gives "BoosterIcon_Purchasable_2".
  QString name = "BoosterIcon_";
  if (type == BoosterType::Purchasable)
    name += "Purchasable_" + QString::number(boosterSize);
  else if (type == BoosterType::Algorithmic || type == BoosterType::GroupMatch)
    name += Name(type);
  return GetSprite(name);
}

// Outside the home region the arenas carry the names of other cities.
QUrl AssetLoader::GetArenaSprite_UiIcon(int arenaIndex) {
  // Four arenas share two pictures in this edition. Index 4 goes on to the numbered key, such as
  // "Arena_4_foreign".
  if (CurrentEdition() == Edition::Publisher) {
    if (arenaIndex == 0 || arenaIndex == 3) return GetSprite("Arena_London_UI_Icon");
    if (arenaIndex == 1 || arenaIndex == 2) return GetSprite("Arena_New_York_UI_Icon");
  }
  return GetSprite("Arena_" + QString::number(arenaIndex) + AssetProductionEnvironment());
}

QString AssetLoader::AssetProductionEnvironment() {
  return IsForeign() ? "_foreign" : "_domestic";
}

void AssetLoader::ReportMissing(const CosmeticKind& kind, int index, int retryCounts) {
  GlobalLogger::Log(QStringLiteral("Failed to load asset after %1 retries").arg(retryCounts));
  Analytics()->GameAnalyticsDesign("Investigate", "Asset Loader", kind.name,
                                   "Index : " + QString::number(index));
}
