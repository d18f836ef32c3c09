#pragma once

#include "model/Configuration.h"
#include "model/CosmeticDataAsset.h"
#include "model/Rewards.h"

// Everything that can be worn or played with.
struct CosmeticCatalogues {
  using Packages = OrderedMap<int, PackageData>;  // by the cosmetic's index

  Packages AvatarDatas, StickerDatas, ChatpacksDatas;
  Packages DiceInventoryDatas, PieceInventoryDatas, BoardInventoryDatas, BannerInventoryDatas,
      FrameInventoryDatas;
  CosmeticDataAsset CosmeticData;
  QList<RemoteAssetLocalizationData> RemoteAssetsLocalizationData;
};
