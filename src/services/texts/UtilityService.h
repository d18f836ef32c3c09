#pragma once

#include <QRandomGenerator>
#include <functional>

#include "engine/MatchEnums.h"
#include "platform/ServiceLocator.h"
#include "services/files/ResponseCache.h"
#include "services/texts/LevelProgress.h"
#include "services/texts/Localization.h"
#include "services/texts/LudoExtension.h"
#include "services/texts/MatchCounters.h"
#include "services/texts/NameRules.h"
#include "services/texts/RewardRules.h"

// The texts and rules that many screens share. What needs neither a service nor the language is a plain
// function in a file of its own; screens may call either.
class UtilityService : public IService, public MatchCounters, public ResponseCache {
 public:
  using Receiver = std::function<void(const QString&)>;

  explicit UtilityService(QStringList tips);

  // The text of a key, null when the table hasn't got it. The second form answers later, then with an empty
  // text.
  QString GetLocalizedString(const QString& table, const QString& key) const {
    return Localization::Instance().Find(table, key);
  }
  void GetLocalizedString(const QString& table, const QString& key, QObject* owner, Receiver receiver) const;

#define TABLE(function, table)                             \
  QString function(const QString& key) const {             \
    return GetLocalizedString(QStringLiteral(table), key); \
  }
#define TABLE_LATER(function, table)                                            \
  void function(const QString& key, QObject* owner, Receiver receiver) const {  \
    GetLocalizedString(QStringLiteral(table), key, owner, std::move(receiver)); \
  }
  TABLE(GetGeneralLocalizedString, "General")
  TABLE(GetCommenLocalizedString, "Commen")
  TABLE(GetTipsLocalizedString, "Tips")
  TABLE(GetSmoothMessageLocalizedString, "SmoothMessage")
  TABLE(GetCurrencyLocalizedString, "Currency")
  TABLE(GetToturialLocalizedString, "Tutorials")
  TABLE(GetGroupLocationLocalizedString, "GroupLocation")
  TABLE(GetGroupLocalizedString, "Group")
  TABLE(GetChatLocalizedString, "ChatPack")
  TABLE(GetErrorsLocalizedString, "Errors")
  TABLE(GetShopItemLocalizedString, "ShopItem")
  TABLE(GetMaintenanceLocalizedString, "Maintenance")
  TABLE_LATER(GetCommenLocalizedString, "Commen")
  TABLE_LATER(GetAvatarLocalizedString, "Avatars")
  TABLE_LATER(GetFrameLocalizedString, "Frame")
  TABLE_LATER(GetBannerLocalizedString, "Banner")
  TABLE_LATER(GetDiceLocalizedString, "Dices")
  TABLE_LATER(GetPieceLocalizedString, "Pieces")
  TABLE_LATER(GetBoardLocalizedString, "Boards")
  TABLE_LATER(GetStickerLocalizedString, "Sticker")
  TABLE_LATER(GetChatLocalizedString, "ChatPack")
#undef TABLE
#undef TABLE_LATER

  QString GetArenaLocalizedString(int arenaIndex) const;
  QString GetTip() const;
  static QString GetPlayerStrColored(PlayerGameID seat);
  static void AddRemoteAssetsLocalizations();  // the texts that the configuration brought

  static QString GetNumericDisplayAmountFromRaw(const QString& digits) {
    return LudoExtension::ShortAmount(digits);
  }
  static QString GetDisplayPriceFromNumeric(qint64 price) {
    return LudoExtension::TomanPrice(price);
  }

  // The signed-in player's progress within the level, and anybody's.
  static LevelProgress ReturnLevleProgress();
  static LevelProgress ReturnLevleProgress(int level, qint64 xp);
  static QString ReturnLevleProgressString() {
    return ReturnLevleProgress().text;
  }
  static QString ReturnLevleProgressString(int level, qint64 xp) {
    return ReturnLevleProgress(level, xp).text;
  }
  static bool WouldLevelUpIfWin(int xpReward) {
    return ReturnLevleProgress().WouldLevelUp(xpReward);
  }
  static Star_Type ReturnLevleStarType(int level) {
    return StarTypeOf(level);
  }

  static bool IsMailValid(const QString& address) {
    return NameRules::IsMailValid(address);
  }
  static bool IsPhoneNumberValid(const QString&) {
    return true;
  }  // the server judges it
  static bool IsProfileNameFormatValid(const QString& name) {
    return NameRules::IsProfileNameFormatValid(name);
  }
  // What other players wrote: a name, in one line that fits its frame, and words with lines of their own.
  static QString GetCensorizedString(const QString& name);
  static QString GetCensorizedText(const QString& words);

  static BundleCost GetCostToUse(const Cost& cost);
  static BundleCost GetPrimaryCostToUse(const Cost& cost) {
    return RewardRules::PrimaryCostToUse(cost);
  }
  static std::optional<BundleData> GetBundleToPurchaseThisAmount(qint64 amount, ShopItemType type);

  static bool IsDailyRewardReadyToClaim(const QDateTime& lastClaim, qint64 seconds);
  static int GetDateDifferenceInDays(const QDateTime& ending, const QDateTime& begin);

  static QString GetVelmoraNumericId(const QString& userName) {
    return userName.mid(userName.indexOf(u'_') + 1);
  }
  static QString GetGroupChannelId(const QString& groupId) {
    return "3." + groupId + "..";
  }

  // The version that is installed; a desktop has no package manager to ask, so it is the build's own.
  virtual qint64 GetAndroidVersionCode() const;

  template <class List>
  static List& ShuffleList(List& list) {
    std::shuffle(list.begin(), list.end(), *QRandomGenerator::global());
    return list;
  }

 private:
  QStringList tips;
};

inline std::shared_ptr<UtilityService> Texts() {
  return ServiceLocator::Find<UtilityService>();
}
