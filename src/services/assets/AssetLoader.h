/*
 * Hands out sprites and data records by key, with one catalogue as the source of both. Sprite
 * addresses are remembered until UnLoadSprites, while a record is asked of the catalogue and
 * converted at every request. A cosmetic index becomes a key with the kind's prefix and the
 * region's suffix; the callback form adds further attempts and a default.
 */
#pragma once

#include <functional>

#include "platform/Guarded.h"
#include "platform/ServiceLocator.h"
#include "services/assets/AssetCatalogue.h"
#include "services/assets/CosmeticAssets.h"

// A scoped enum has int as its underlying type, so these declarations suffice for passing values;
// the source file includes the headers with the names.
enum class BoosterType;
enum class CurrencyType;
enum class FriendStatus;
enum class ShopIconType;
enum class Star_Type;

// Pictures and data records by key. A sprite is the address that a template shows; it is empty when there is
// no such picture, and asked for again the next time.
class AssetLoader : public IService {
 public:
  template <class Asset>
  using Callback = std::function<void(const Asset&)>;

  explicit AssetLoader(std::shared_ptr<const AssetCatalogue> catalogue = std::make_shared<AssetCatalogue>())
      : catalogue(std::move(catalogue)) {}

  QUrl GetSprite(const QString& name);
  QUrl GetLocalizedSprite(const QString& name);

  QUrl GetCoin() { return GetSprite("Coin"); }
  QUrl GetGem() { return GetSprite("Gem"); }
  QUrl GetCRC() { return GetSprite("CRC"); }
  QUrl GetSPP() { return GetSprite("Zede"); }
  QUrl GetXP() { return GetSprite("XP"); }
  QUrl GetClanNullIcon() { return GetSprite("Clan_Null_Icon"); }
  QUrl GetClanXpBadgeBlue() { return GetSprite("Clan_XP_Badge_Blue"); }
  QUrl GetAssistIncreaseIcon() { return GetSprite("Assist_Increase"); }
  QUrl GetMembersIncreaseIcon() { return GetSprite("Members_Increase"); }
  QUrl GetDonationIncreaseIcon() { return GetSprite("Donation_Limit_Increase"); }
  QUrl GetNormalDonationRequestButton() { return GetSprite("msg-holder-AR"); }
  QUrl GetOrangeDonationRequestButton() { return GetSprite("orange_donation_button"); }
  QUrl GetGrayDonationRequestButton() { return GetSprite("gray_donation_button"); }
  QUrl GetRewardTypeSprite(CurrencyType type);
  QUrl GetShopIconSprite(ShopIconType type);
  QUrl GetStarBadgeSprite(Star_Type type);
  QUrl GetFriendStatusSprite_UiIcon(FriendStatus status);
  QUrl GetBoosterBackSprite(BoosterType type);
  QUrl GetBoosterCardSprite(BoosterType type);
  QUrl GetBoosterSprite(BoosterType type, int boosterSize);
  QUrl GetArenaSprite_UiIcon(int arenaIndex);

  // Forgets only the addresses; the next GetSprite asks the catalogue again.
  void UnLoadSprites() { sprites.clear(); }
  void OnPanelLudoGame_Close() { UnLoadSprites(); }

  // A data record; none when it is missing or can't be read.
  template <class Asset>
  std::optional<Asset> GetRecord(const QString& key) const {
    std::optional<Asset> asset;
    Guarded("asset record", [&] {
      // The assignment comes after the whole conversion, so a record that throws on the way leaves
      // the result empty.
      if (const JsonNode record = catalogue->Record(key)) asset = FromJson<Asset>(record);
    });
    return asset;
  }
  template <class Asset>
  std::optional<Asset> GetCosmeticAsset(int index) const {
    // With a prefix such as "avatar_", index 1 abroad gives "avatar_1_foreign".
    return GetRecord<Asset>(Asset::kind.prefix + QString::number(index) + AssetProductionEnvironment());
  }
  // Tries again, then takes the kind's default. Without that, the callback isn't called.
  template <class Asset>
  void GetCosmeticAsset(int index, const Callback<Asset>& callback) const {
    std::optional<Asset> asset = GetCosmeticAsset<Asset>(index);
    int retryCounts = 0;
    // With maxRetries at 2 this runs for 0, 1 and 2, so a missing asset is looked up four times in
    // all and retryCounts ends at 3, the number that is logged. The attempts follow each other
    // without a pause.
    for (; !asset && retryCounts <= maxRetries; ++retryCounts) asset = GetCosmeticAsset<Asset>(index);
    // Noted before the default is loaded, since asset may hold a value afterwards either way. A
    // miss is thus reported even when the default stands in.
    const bool found = asset.has_value();
    if (!found) asset = GetRecord<Asset>(Asset::kind.defaultKey + AssetProductionEnvironment());
    // An empty std::function throws when called, so it is tested too.
    if (asset && callback) callback(*asset);
    if (!found) ReportMissing(Asset::kind, index, retryCounts);
  }

 private:
  static constexpr int maxRetries = 2;

  static QString AssetProductionEnvironment();
  static void ReportMissing(const CosmeticKind& kind, int index, int retryCounts);

  const std::shared_ptr<const AssetCatalogue> catalogue;
  // By sprite name; an empty address marks a name that was asked for and not found.
  QHash<QString, QUrl> sprites;
};
