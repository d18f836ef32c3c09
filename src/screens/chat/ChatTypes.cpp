#include "screens/chat/ChatTypes.h"

#include "model/Edition.h"
#include "model/GameConfigurationManager.h"
#include "services/assets/CosmeticLoader.h"

StickerLook::StickerLook(const StickerChatDataType& sticker) {
  const auto pack = Cosmetics()->GetStickerData(sticker.stickerPackIndex);
  if (!pack) return;
  IsAnimated = pack->isAnimated;
  if (const auto asset = pack->GetStickerAsset(sticker.stickerNumber)) stickerSprite = asset->GetSprite();
}

bool AreStickersShown() {
  return CurrentEdition() != Edition::Publisher;
}
