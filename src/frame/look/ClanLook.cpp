/*
 * Reads a clan's emblem, level and place from its record, where the avatar and the location are
 * numbers written as text.
 */
#include "frame/look/ClanLook.h"

#include "model/ClientState.h"
#include "realtime/social/GroupStorageStatistics.h"
#include "services/assets/CosmeticLoader.h"
#include "services/texts/Amounts.h"
#include "services/texts/UtilityService.h"

// The whole text must be a number: "12" gives 12, while "12a", an empty text or one too big for
// int gives the fallback.
static int NumberOr(int fallback, const QString& text) {
  bool isNumber = false;
  const int number = text.toInt(&isNumber);
  return isNumber ? number : fallback;
}

int ClanLook::AvatarIndex(const RealtimeGroup& clan) {
  return NumberOr(1, clan.AvatarUrl);
}

int ClanLook::LocationIndex(const RealtimeGroup& clan) {
  return NumberOr(0, clan.LangTag);
}

ClanLook::ClanLook() : emblem(ServiceLocator::Find<AssetLoader>()->GetClanNullIcon()) {}

ClanLook::ClanLook(const RealtimeGroup& clan) : level(AmountText(GroupStorageStatistics(clan).Level)) {
  const auto cosmetics = Cosmetics();
  // When no avatar is returned the emblem stays empty, as the placeholder belongs to the other
  // constructor.
  if (const auto avatar = cosmetics->GetGroupAvatar(AvatarIndex(clan))) emblem = avatar->GetSprite();
  if (const auto location = cosmetics->GetGroupLocation(LocationIndex(clan));
      location && ClientState::isVarezoduNabar)
    place = Texts()->GetGroupLocationLocalizedString(location->nameKey);
}
