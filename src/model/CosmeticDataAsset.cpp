/*
 * Overwrites the authored limits and lists of withheld indexes with those of the configuration,
 * one member after another. Two lambdas do the work, one for numbers and one for lists, and both
 * write straight into the struct instead of collecting the values first. The banner and frame
 * members are optional and are read only if their key is there.
 */
#include "model/CosmeticDataAsset.h"

#include "platform/JsonRecord.h"

void CosmeticDataAsset::Read(const JsonNode& config) {
  const auto limit = [&](const char* key, int& value) { value = config[key].ToInt(); };
  const auto filter = [&](const char* key, QList<int>& indexes) {
    const JsonNode list = config[key];
    // A node that tests false empties the list, so indexes from an earlier read don't linger.
    indexes = list ? FromJson<QList<int>>(list) : QList<int>();
  };
  limit("pieceCosmeticIndexLimit", pieceCosmeticIndexLimit);
  filter("quendaFilteredPieceIndexes", quendaFilteredPieceIndexes);
  limit("boardCosmeticIndexLimit", boardCosmeticIndexLimit);
  limit("chatCosmeticIndexLimit", chatCosmeticIndexLimit);
  limit("stickerCosmeticIndexLimit", stickerCosmeticIndexLimit);
  limit("diceCosmeticIndexLimit", diceCosmeticIndexLimit);
  filter("quendaFilteredDiceIndexes", quendaFilteredDiceIndexes);
  limit("avatarCosmeticIndexLimit", avatarCosmeticIndexLimit);
  filter("quendaFilteredAvatarIndexes", quendaFilteredAvatarIndexes);
  // Without the key the present value stays, which is 10 banners unless an earlier read changed
  // it.
  if (config.ContainsKey("bannerCosmeticIndexLimit"))
    limit("bannerCosmeticIndexLimit", bannerCosmeticIndexLimit);
  if (config.ContainsKey("quendaFilteredBannerIndexes"))
    filter("quendaFilteredBannerIndexes", quendaFilteredBannerIndexes);
  if (config.ContainsKey("frameCosmeticIndexLimit"))
    limit("frameCosmeticIndexLimit", frameCosmeticIndexLimit);
  if (config.ContainsKey("quendaFilteredFrameIndexes"))
    filter("quendaFilteredFrameIndexes", quendaFilteredFrameIndexes);
  limit("groupLocationCosmeticIndexLimit", groupLocationCosmeticIndexLimit);
  limit("groupAvatarCosmeticIndexLimit", groupAvatarCosmeticIndexLimit);
  filter("quendaFilteredGroupAvatarIndexes", quendaFilteredGroupAvatarIndexes);
}
