#pragma once

#include <QList>

#include "platform/Json.h"

// How many cosmetics of each kind this build may show, and which ones are withheld outside the home region.
// The remote configuration writes over what was authored.
struct CosmeticDataAsset {
  int pieceCosmeticIndexLimit = 8, boardCosmeticIndexLimit = 6, chatCosmeticIndexLimit = 4,
      stickerCosmeticIndexLimit = 4, diceCosmeticIndexLimit = 6, avatarCosmeticIndexLimit = 24,
      bannerCosmeticIndexLimit = 10, frameCosmeticIndexLimit = 10, groupLocationCosmeticIndexLimit = 31,
      groupAvatarCosmeticIndexLimit = 16;
  QList<int> quendaFilteredPieceIndexes, quendaFilteredDiceIndexes, quendaFilteredAvatarIndexes,
      quendaFilteredBannerIndexes, quendaFilteredFrameIndexes, quendaFilteredGroupAvatarIndexes;

  void Read(const JsonNode& config);  // what was read before a faulty member stays
};
