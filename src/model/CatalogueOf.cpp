/*
 * Maps a kind of cosmetics to its list in the game configuration, handed out by reference, so a
 * change made through it is a change of the configuration itself.
 */
#include "model/CatalogueOf.h"

CosmeticCatalogues::Packages& CatalogueOf(PackageType type) {
  GameConfigurationManager& configuration = *Configuration();
  switch (type) {
    case PackageType::Sticker:
      return configuration.StickerDatas;
    case PackageType::Chatpack:
      return configuration.ChatpacksDatas;
    case PackageType::Dice:
      return configuration.DiceInventoryDatas;
    case PackageType::Board:
      return configuration.BoardInventoryDatas;
    case PackageType::Piece:
      return configuration.PieceInventoryDatas;
    case PackageType::Banner:
      return configuration.BannerInventoryDatas;
    case PackageType::Frame:
      return configuration.FrameInventoryDatas;
    // A kind without a case above gets the avatars.
    default:
      return configuration.AvatarDatas;
  }
}
