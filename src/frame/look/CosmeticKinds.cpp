/*
 * Keeps one row per kind of cosmetic, with the text keys and member pointers through which shared
 * code reaches a player's items. KindOf finds a row by catalogue or reward type, and the row's
 * methods read the configuration and texts through it. The rows are static, so a pointer to one
 * stays valid and can be kept by callbacks.
 */
#include "frame/look/CosmeticKinds.h"

#include "model/ClientState.h"
#include "services/texts/UtilityService.h"

static const CosmeticKindOf kinds[] = {
    {PackageType::Avatar, CurrencyType::Avatar, "Avatars", "avatar", "Avatar", &User::avatars,
     &User::currentAvatar, &CosmeticDataAsset::quendaFilteredAvatarIndexes},
    {PackageType::Sticker, CurrencyType::Sticker, "Sticker", "sticker", "Sticker", &User::stickers, nullptr,
     nullptr},
    {PackageType::Chatpack, CurrencyType::ChatPack, "ChatPack", "pack", "ChatPack", &User::chatpacks, nullptr,
     nullptr},
    {PackageType::Dice, CurrencyType::Dice, "Dices", "dice", "Dice", &User::dices, &User::currentDice,
     &CosmeticDataAsset::quendaFilteredDiceIndexes},
    {PackageType::Board, CurrencyType::Board, "Boards", "board", "Board", &User::boards, &User::currentBoard,
     nullptr},
    {PackageType::Piece, CurrencyType::Piece, "Pieces", "piece", "Piece", &User::pieces, &User::currentPiece,
     &CosmeticDataAsset::quendaFilteredPieceIndexes},
    {PackageType::Banner, CurrencyType::None, "Banner", "banner", "Banner", &User::banners,
     &User::currentBanner, nullptr},
    {PackageType::Frame, CurrencyType::None, "Frame", "frame", "Frame", &User::frames, &User::currentFrame,
     nullptr},
};

const CosmeticKindOf* KindOf(PackageType type) {
  // std::ranges::find gives the end of the table when nothing matches, and callers get null for
  // that.
  const auto kind = std::ranges::find(kinds, type, &CosmeticKindOf::type);
  return kind == std::end(kinds) ? nullptr : kind;
}

const CosmeticKindOf* KindOf(CurrencyType reward) {
  const auto kind = std::ranges::find(kinds, reward, &CosmeticKindOf::reward);
  // Banner and Frame both carry None, so a search for None would stop at Banner; the first test
  // prevents that.
  return reward == CurrencyType::None || kind == std::end(kinds) ? nullptr : kind;
}

bool CosmeticKindOf::IsShown(int index) const {
  // The null test must come before the member pointer is used, as several kinds withhold nothing.
  return ClientState::isVarezoduNabar || !withheld ||
         !(Configuration()->CosmeticData.*withheld).contains(index);
}

QString CosmeticKindOf::Word() const {
  return NameOf(word);
}

QString CosmeticKindOf::NameOf(const QString& nameKey) const {
  return Texts()->GetLocalizedString(table, nameKey);
}
