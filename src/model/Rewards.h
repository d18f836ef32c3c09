#pragma once

#include <QDateTime>

#include "model/BundleCost.h"
#include "model/Rarity.h"
#include "platform/JsonRecord.h"

// Rewards, prices, bundles and offers, as the backend's answers fill them and every screen reads them.

enum class ShopItemType { None = -1, Coin = 0, Gem = 1, Package = 2 };
enum class ShopIconType {
  Coin_01,
  Coin_02,
  Coin_03,
  Coin_04,
  Coin_05,
  Coin_06,
  Gem_01,
  Gem_02,
  Gem_03,
  Gem_04,
  Gem_05,
  Gem_06
};
enum class ShopItemBadge { None = 0, SpecialOffer = 1, Popular = 2, Sale = 3, BestOffer = 4 };
enum class SpecialOfferBadgeType {
  None = -1,
  BadgeOrange = 0,
  BadgeYellow = 1,
  BadgeBlue = 2,
  BadgePink = 3
};
enum class SpecialOfferBackgroundType {
  BackgroundBlue = 0,
  BackgroundPurple = 1,
  BackgroundRed = 2,
  BackgroundYellow = 3
};
enum class LuckyWheelType { Free = 1, Paid = 2 };
enum class InviteRewardState { NotClaimed = 0, Claimed = 1 };

struct BundleReward {
  CurrencyType bundleRewardType = CurrencyType::None;
  int amount = 0;  // whole hours for a booster

  JSON_FIELDS(BundleReward, bundleRewardType, amount)
  bool operator==(const BundleReward&) const = default;
};

struct BasicReward {
  BundleReward bundleReward;
  int rewardIndex = -1;          // the cosmetic's index
  int rewardInstanceIndex = -1;  // of an item inside a sticker or chat pack

  JSON_FIELDS(BasicReward, bundleReward, rewardIndex, rewardInstanceIndex)
  bool operator==(const BasicReward&) const = default;
};

struct BasicClaimableReward : BasicReward {
  QString rewardID;
};

struct ClaimableChestReward {
  QList<BasicReward> bundleRewards;
  QString rewardID;
  bool showChest = false;
};

// A price with alternatives; which one is charged is the caller's choice.
struct Cost {
  QString id = "1";
  QList<BundleCost> bundleCosts;
};

struct BundleData {
  QString persistentDataKey;
  int bundle_id = 0;
  QString sku;
  ShopItemType bundle_type = ShopItemType::Package;
  QString bundle_Name;
  ShopIconType iconId = ShopIconType::Coin_01;
  QList<BundleReward> rewards;
  double price = 0;
  QString displayPrice;
  ShopItemBadge badge = ShopItemBadge::None;
  int priority = 0;
  bool one_off = false;
  bool isSupporter = false;
};

struct LuckyWheelData {
  QString luckyWheelID;
  QDateTime nextSpinTime;                                // invalid: at once
  OrderedMap<int, BundleReward> bundleRewardDictionary;  // by reward-package id
  std::optional<Cost> cost;                              // none for the free wheel
};

enum class PackageCurrency { None = -1, Coin = 0, Gem = 1 };
enum class CosmeticPurchaseState { Purchasable = 0, NonPurchasable = 1, OfferOnly = 2 };
enum class PackageType {
  Shop = 0,
  Avatar = 1,
  Sticker = 2,
  SpecialOffer = 3,
  Chatpack = 4,
  Dice = 5,
  Board = 6,
  Piece = 7,
  Banner = 9,
  Frame = 10
};

// One cosmetic of a catalogue.
struct PackageData {
  int id = 0;          // the package's: a purchase sends it
  int idCurrency = 0;  // the item's: equipping sends it
  int index = 0;       // by which assets and ownership refer to it
  QString name;
  int price = 0;
  PackageCurrency currency = PackageCurrency::None;
  Rarity rarity = Rarity::Standard;
  PackageType type = PackageType::Shop;
  bool IsPurchasable = true;
  QString NonPurchasableSourcePanelType;
  QString NonPurchasableDescription;
  CosmeticPurchaseState cosmeticPurchaseState = CosmeticPurchaseState::Purchasable;
  std::optional<BasicReward> basicReward;
};

struct SpecialOfferData {
  BundleData bundleData;
  OrderedMap<QString, PackageData> packageDatas;
  QString title;
  QString description;
  SpecialOfferBadgeType badgeType = SpecialOfferBadgeType::None;
  SpecialOfferBackgroundType backgroundType = SpecialOfferBackgroundType::BackgroundBlue;
  qint64 realMoneyPrice = 0;
  double discountPercent = 0;
  QDateTime startDateTime;
  QDateTime expireDateTime;
  QString shopPackageName;
  bool containsCRC = false;
};

struct RollingOfferPackData {
  RollingOfferPackData() = default;
  explicit RollingOfferPackData(const JsonNode& node);

  bool purchasable = false;  // bought, or free and claimed
  QString packId;
  QList<BundleReward> rewards;
};

struct RollingOfferData {
  BundleData bundleData;
  OrderedMap<QString, PackageData> pkgData;
  QString name;
  QString description;
  QString bannerUrl;
  QString packsBackgroundUrl;
  QDateTime startDateTime;
  QDateTime expireDateTime;
  qint64 price = 0;
  QString sku;
  QList<RollingOfferPackData> packs;
  bool enable = true;
};

// One step of what a player gets for inviting others.
struct InviteReward {
  BundleReward bundleReward;
  InviteRewardState rewardState = InviteRewardState::NotClaimed;
  int rewardIndex = -1;          // the cosmetic's index
  int rewardInstanceIndex = -1;  // of an item inside a sticker pack
  QString rewardTitle = "";      // of a step that nobody has filled
  int playerAvatarType = -1;     // of who filled it
  QString playerName = "";
  int priority = 0;

  static InviteReward InviteRewardNotClaimed_Sticker(const BundleReward& reward, int index, int instance,
                                                     const QString& title) {
    return {reward, InviteRewardState::NotClaimed, index, instance, title};
  }
  static InviteReward InviteRewardNotClaimed(const BundleReward& reward, int index, const QString& title) {
    return InviteRewardNotClaimed_Sticker(reward, index, -1, title);
  }
  static InviteReward InviteRewardNotClaimed_CoinGem(const BundleReward& reward, const QString& title) {
    return InviteRewardNotClaimed(reward, -1, title);
  }
  static InviteReward InviteRewardClaimed_Sticker(const BundleReward& reward, int index, int instance,
                                                  int avatar, const QString& name) {
    return {reward, InviteRewardState::Claimed, index, instance, "", avatar, name};
  }
  static InviteReward InviteRewardClaimed(const BundleReward& reward, int index, int avatar,
                                          const QString& name) {
    return InviteRewardClaimed_Sticker(reward, index, -1, avatar, name);
  }
  static InviteReward InviteRewardClaimed_CoinGem(const BundleReward& reward, int avatar,
                                                  const QString& name) {
    return InviteRewardClaimed(reward, -1, avatar, name);
  }
};

enum class PeriodicRewardType { None = 0, Daily = 1, AdGem = 2 };

struct PeriodicRewardRecord {
  QDateTime lastRecivedTime;  // invalid: never
  qint64 timeSpan = 0;        // seconds between claims
  bool readyToClaim = true;
  PeriodicRewardType type = PeriodicRewardType::None;
  BasicClaimableReward reward;
  QString id;
};

enum class CustomRewardType {
  AdReward = 0,
  WelcomeBackReward = 1,
  InstagramFollowReward = 2,
  PhoneNumberLinkReward = 3,
  GroupMonthlyLeaderboardReward = 4,
  ProgressPath = 5,
  RollingOffer = 6,
  WelcomeOffer = 7,
  BaleFollowReward = 10,
  RubikaFollowReward = 11,
};
