#pragma once

#include "services/assets/AssetLoader.h"

// The cosmetics by their index, as shops, wallets and players' cards give it. An index that this build
// doesn't hold, or that is withheld outside the home region, becomes the kind's first.
class CosmeticLoader : public IService {
 public:
  template <class Asset>
  using Callback = AssetLoader::Callback<Asset>;

  std::optional<PieceCosmeticAsset> GetPieceData(int index) const;
  std::optional<ChatCosmeticAsset> GetChatData(int index) const;
  std::optional<StickerCosmeticAsset> GetStickerData(int index) const;
  std::optional<DiceCosmeticAsset> GetDiceData(int index) const;
  std::optional<AvatarCosmeticAsset> GetAvatarData(int index) const;
  std::optional<BannerCosmeticAsset> GetBannerData(int index) const;
  std::optional<FrameCosmeticAsset> GetFrameData(int index) const;
  std::optional<GroupLocationTagAsset> GetGroupLocation(int index) const;
  std::optional<GroupAvatarAsset> GetGroupAvatar(int index) const;
  std::optional<GroupAvatarAsset> GetRandomGroupAvatar() const;

  // These call back with the kind's default when the item can't be had.
  void GetPieceData(int index, const Callback<PieceCosmeticAsset>& callback) const;
  void GetBoardData(int index, const Callback<BoardCosmeticAsset>& callback) const;
  void GetChatData(int index, const Callback<ChatCosmeticAsset>& callback) const;
  void GetStickerData(int index, const Callback<StickerCosmeticAsset>& callback) const;
  void GetDiceData(int index, const Callback<DiceCosmeticAsset>& callback) const;
  void GetAvatarData(int index, const Callback<AvatarCosmeticAsset>& callback) const;
  void GetBannerData(int index, const Callback<BannerCosmeticAsset>& callback) const;
  void GetFrameData(int index, const Callback<FrameCosmeticAsset>& callback) const;

  int GetGroupLocationLimit() const;
  int GetGroupAvatarLimit() const;
  bool IsChatPackIncludedInBuild(int index) const;
  bool IsStickerPackIncludedInBuild(int index) const;
  bool IsAvatarPackIncludedInBuild(int index) const;
};

inline std::shared_ptr<CosmeticLoader> Cosmetics() {
  return ServiceLocator::Find<CosmeticLoader>();
}
