#pragma once

#include <QRandomGenerator>
#include <functional>

#include "engine/MatchEnums.h"
#include "frame/utility/Localization.h"
#include "frame/utility/MatchCounters.h"
#include "platform/ServiceLocator.h"

// The texts and rules that many screens share. What needs neither a service nor the language is a plain
// function in a file of its own; screens may call either.
class UtilityService : public IService, public MatchCounters {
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

  QString GetTip() const;
  static QString GetPlayerStrColored(PlayerGameID seat);

  template <class List>
  static List& ShuffleList(List& list) {
    std::shuffle(list.begin(), list.end(), *QRandomGenerator::global());
    return list;
  }

 private:
  QStringList tips;
};
