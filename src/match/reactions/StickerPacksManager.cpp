#include "match/reactions/StickerPacksManager.h"

#include "match/reactions/StickerPage.h"
#include "match/reactions/StickerPopup.h"
#include "model/AccountManager.h"
#include "services/assets/CosmeticLoader.h"
#include "services/audio/AudioManager.h"

void StickerPacksManager::Setup(SelectedInGame onSelected, PlayerGameID playerID,
                                StickerPacksManagerType type) {
  onStickerSelectedInGame = std::move(onSelected);
  selfID = playerID;
  Setup(Selected(), type);
}

void StickerPacksManager::Setup(Selected onSelected, StickerPacksManagerType type) {
  onStickerSelected = std::move(onSelected);
  stickerPacksManagerType = type;
  BuildUi(Account()->userModel->stickers, Configuration()->StickerDatas);
}

PackPage* StickerPacksManager::MakePage(const PackageData& pack) {
  const auto cosmetics = Cosmetics();
  if (!cosmetics->IsStickerPackIncludedInBuild(pack.index)) return nullptr;
  const auto asset = cosmetics->GetStickerData(pack.index);
  if (!asset) return nullptr;
  auto* page = new StickerPage;
  page->tabIcon = asset->stickerAssetIcon.GetSprite();
  page->Setup(pack, [this](int index, StickerNumber number) { OnStickerSelect(index, number); });
  return page;
}

// In a match it shows once the server sends it back.
void StickerPacksManager::OnStickerSelect(int stickerPackIndex, StickerNumber stickerNumber) {
  AudioManager::Instance().Play("BUTTON");
  Close();
  if (stickerPacksManagerType != StickerPacksManagerType::Panel_LudoGame) {
    if (onStickerSelected) onStickerSelected(stickerPackIndex, stickerNumber);
  } else if (onStickerSelectedInGame) {
    onStickerSelectedInGame({selfID, stickerPackIndex, stickerNumber});
  }
}

void StickerPacksManager::OnSticker(BoardPlayerPlaceId senderID, int stickerPackIndex,
                                    StickerNumber stickerNumber) {
  Cosmetics()->GetStickerData(
      stickerPackIndex, [self = QPointer(this), senderID, stickerNumber](const StickerCosmeticAsset& pack) {
        const auto sticker = pack.GetStickerAsset(stickerNumber);
        if (!self || !sticker) return;
        auto* popup = new StickerPopup;
        popup->stickerImage = sticker->GetSprite();
        popup->isAnimated = pack.isAnimated;
        self->Show(popup, senderID);
      });
}
