/*
 * Fetches cosmetic assets by index. An index that a caller gives first passes through Allowed,
 * with the limit of its kind and, for some kinds, the withheld indexes; what comes out goes to
 * AssetLoader. The getters that return a value try item 1 for several kinds when the load fails,
 * while those with a callback make one request and leave a failure to AssetLoader.
 */
#include "services/assets/CosmeticLoader.h"

#include <QRandomGenerator>

#include "model/ClientState.h"
#include "model/GameConfigurationManager.h"

namespace {

// Asks Configuration() on every call, so no limit is kept here between lookups.
const CosmeticDataAsset& Limits() {
  return Configuration()->CosmeticData;
}

// Both bounds are inclusive: with lowest 1 and limit 30, index 30 stays, while 0 and 31 become 1.
// The replacement is returned without a check of its own.
int Allowed(int index, int lowest, int limit, const QList<int>& withheld = {}, int replacement = 1) {
  // The withheld list counts only while isVarezoduNabar is false; otherwise the range alone
  // decides.
  const bool isWithheld = !ClientState::isVarezoduNabar && withheld.contains(index);
  return index < lowest || index > limit || isWithheld ? replacement : index;
}

int PieceIndex(int index) {
  return Allowed(index, 1, Limits().pieceCosmeticIndexLimit, Limits().quendaFilteredPieceIndexes);
}

int BoardIndex(int index) {
  return Allowed(index, 1, Limits().boardCosmeticIndexLimit);
}

int ChatIndex(int index) {
  return Allowed(index, 1, Limits().chatCosmeticIndexLimit);
}

int StickerIndex(int index) {
  return Allowed(index, 1, Limits().stickerCosmeticIndexLimit);
}

int DiceIndex(int index) {
  return Allowed(index, 1, Limits().diceCosmeticIndexLimit, Limits().quendaFilteredDiceIndexes);
}

// Avatars start at 0, yet a refused index becomes 1, the default replacement, and not 0.
int AvatarIndex(int index) {
  return Allowed(index, 0, Limits().avatarCosmeticIndexLimit, Limits().quendaFilteredAvatarIndexes);
}

int BannerIndex(int index) {
  return Allowed(index, 1, Limits().bannerCosmeticIndexLimit, Limits().quendaFilteredBannerIndexes);
}

int FrameIndex(int index) {
  return Allowed(index, 1, Limits().frameCosmeticIndexLimit, Limits().quendaFilteredFrameIndexes);
}

template <class Asset>
std::optional<Asset> Load(int index) {
  return ServiceLocator::Find<AssetLoader>()->GetCosmeticAsset<Asset>(index);
}

// Tries item 1 once when the wanted one can't be loaded. The result is still empty if that fails
// too, so callers must test it.
template <class Asset>
std::optional<Asset> LoadOrFirst(int index) {
  const std::optional<Asset> asset = Load<Asset>(index);
  return asset ? asset : Load<Asset>(1);
}

template <class Asset>
void Load(int index, const AssetLoader::Callback<Asset>& callback) {
  ServiceLocator::Find<AssetLoader>()->GetCosmeticAsset<Asset>(index, callback);
}

}  // namespace

std::optional<PieceCosmeticAsset> CosmeticLoader::GetPieceData(int index) const {
  return LoadOrFirst<PieceCosmeticAsset>(PieceIndex(index));
}

// No second try with pack 1 here: a permitted pack that fails to load gives an empty optional.
std::optional<ChatCosmeticAsset> CosmeticLoader::GetChatData(int index) const {
  return Load<ChatCosmeticAsset>(ChatIndex(index));
}

std::optional<StickerCosmeticAsset> CosmeticLoader::GetStickerData(int index) const {
  return LoadOrFirst<StickerCosmeticAsset>(StickerIndex(index));
}

std::optional<DiceCosmeticAsset> CosmeticLoader::GetDiceData(int index) const {
  return LoadOrFirst<DiceCosmeticAsset>(DiceIndex(index));
}

std::optional<AvatarCosmeticAsset> CosmeticLoader::GetAvatarData(int index) const {
  return LoadOrFirst<AvatarCosmeticAsset>(AvatarIndex(index));
}

std::optional<BannerCosmeticAsset> CosmeticLoader::GetBannerData(int index) const {
  return LoadOrFirst<BannerCosmeticAsset>(BannerIndex(index));
}

std::optional<FrameCosmeticAsset> CosmeticLoader::GetFrameData(int index) const {
  return LoadOrFirst<FrameCosmeticAsset>(FrameIndex(index));
}

// Locations count from 0 and a refused index also becomes 0, hence the explicit last argument; the
// empty list withholds nothing.
std::optional<GroupLocationTagAsset> CosmeticLoader::GetGroupLocation(int index) const {
  return Load<GroupLocationTagAsset>(Allowed(index, 0, GetGroupLocationLimit(), {}, 0));
}

std::optional<GroupAvatarAsset> CosmeticLoader::GetGroupAvatar(int index) const {
  return Load<GroupAvatarAsset>(
      Allowed(index, 0, GetGroupAvatarLimit(), Limits().quendaFilteredGroupAvatarIndexes));
}

// The last one is never drawn.
std::optional<GroupAvatarAsset> CosmeticLoader::GetRandomGroupAvatar() const {
  // bounded leaves out its upper end, so a limit of 12 draws 1 to 11. A limit of 2 or less gives
  // bounded(1, 2), which is 1; without the max, a limit of 1 would make an empty range.
  return Load<GroupAvatarAsset>(QRandomGenerator::global()->bounded(1, std::max(2, GetGroupAvatarLimit())));
}

void CosmeticLoader::GetPieceData(int index, const Callback<PieceCosmeticAsset>& callback) const {
  Load(PieceIndex(index), callback);
}

void CosmeticLoader::GetBoardData(int index, const Callback<BoardCosmeticAsset>& callback) const {
  Load(BoardIndex(index), callback);
}

void CosmeticLoader::GetChatData(int index, const Callback<ChatCosmeticAsset>& callback) const {
  Load(ChatIndex(index), callback);
}

void CosmeticLoader::GetStickerData(int index, const Callback<StickerCosmeticAsset>& callback) const {
  Load(StickerIndex(index), callback);
}

void CosmeticLoader::GetDiceData(int index, const Callback<DiceCosmeticAsset>& callback) const {
  Load(DiceIndex(index), callback);
}

void CosmeticLoader::GetAvatarData(int index, const Callback<AvatarCosmeticAsset>& callback) const {
  Load(AvatarIndex(index), callback);
}

void CosmeticLoader::GetBannerData(int index, const Callback<BannerCosmeticAsset>& callback) const {
  Load(BannerIndex(index), callback);
}

void CosmeticLoader::GetFrameData(int index, const Callback<FrameCosmeticAsset>& callback) const {
  Load(FrameIndex(index), callback);
}

int CosmeticLoader::GetGroupLocationLimit() const {
  return Limits().groupLocationCosmeticIndexLimit;
}

int CosmeticLoader::GetGroupAvatarLimit() const {
  return Limits().groupAvatarCosmeticIndexLimit;
}

// The same range that ChatIndex lets through unchanged, so true means that GetChatData asks for
// this very pack.
bool CosmeticLoader::IsChatPackIncludedInBuild(int index) const {
  return index > 0 && index <= Limits().chatCosmeticIndexLimit;
}

bool CosmeticLoader::IsStickerPackIncludedInBuild(int index) const {
  return index > 0 && index <= Limits().stickerCosmeticIndexLimit;
}

// Looks at the range only: an avatar on the withheld list counts as included, though GetAvatarData
// may replace it.
bool CosmeticLoader::IsAvatarPackIncludedInBuild(int index) const {
  return index >= 0 && index <= Limits().avatarCosmeticIndexLimit;
}
