/*
 * Turns the names and texts in cosmetic records into what a template shows. Picture names go
 * through AssetCatalogue::Picture, chat texts through the language selected in Localization, and
 * the searches by chat or sticker number end in an empty result when nothing matches.
 */
#include "services/assets/CosmeticAssets.h"

#include "services/assets/AssetCatalogue.h"
#include "services/texts/Localization.h"

// QStringList::value answers an index beyond the list with an empty string, so a record with too
// few colours is not read out of range.
static QUrl PictureOf(const QStringList& byColor, SideColorType color) {
  return AssetCatalogue::Picture(byColor.value(int(color)));
}

QUrl PictureCosmeticAsset::GetSprite() const {
  return AssetCatalogue::Picture(sprite);
}

QUrl BoardCosmeticAsset::GetBoardSprite(SideColorType color) const {
  return PictureOf(backGroundSpriteList, color);
}

QUrl BoardCosmeticAsset::GetGameBackgroundSprite() const {
  return AssetCatalogue::Picture(gameBackgroundSprite);
}

QUrl PieceCosmeticAsset::GetSprite(SideColorType color) const {
  return PictureOf(spriteList, color);
}

QList<QUrl> PieceCosmeticAsset::GetSpriteList() const {
  QList<QUrl> sprites;
  for (const QString& sprite : spriteList) sprites.append(AssetCatalogue::Picture(sprite));
  // Without pictures the answer is four empty addresses; a list that has some keeps its own
  // length, so two stay two.
  return sprites.isEmpty() ? QList<QUrl>(4) : sprites;
}

QUrl DiceCosmeticAsset::GetRender() const {
  return AssetCatalogue::Picture(renderSprite);
}

QUrl DiceCosmeticAsset::GetTemplate() const {
  return AssetCatalogue::Picture(diceTemplate);
}

QString ChatAsset::Text() const {
  return chatText.Get(Localization::Instance().language);
}

QString ChatCosmeticAsset::GetChatText(ChatNumber chatNumber) const {
  for (const ChatAsset& item : chatItemList)
    if (item.chatNumber == chatNumber) return item.Text();
  return {};
}

QUrl StickerAsset::GetSprite() const {
  return AssetCatalogue::Picture(StickerSprite);
}

std::optional<StickerAsset> StickerCosmeticAsset::GetStickerAsset(StickerNumber stickerNumber) const {
  for (const StickerAsset& sticker : stickerAssetList)
    if (sticker.StickerNumber == stickerNumber) return sticker;
  return std::nullopt;
}
