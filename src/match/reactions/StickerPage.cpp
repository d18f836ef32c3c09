#include "match/reactions/StickerPage.h"

#include "frame/ClientCoordinator.h"
#include "model/AccountManager.h"
#include "services/analytics/BIManager.h"
#include "services/assets/CosmeticLoader.h"

void StickerPage::Setup(const PackageData& pack, const StickerItemBtn::Action& clickAction) {
  packageData = pack;
  Cosmetics()->GetStickerData(pack.index,
                              [self = QPointer(this), clickAction](const StickerCosmeticAsset& stickerData) {
                                if (self) self->GetStickerDataCallback(stickerData, clickAction);
                              });
}

void StickerPage::GetStickerDataCallback(const StickerCosmeticAsset& stickerData,
                                         const StickerItemBtn::Action& clickAction) {
  Fill(stickerItemBtns, stickerData.stickerAssetList, clickAction);
}

const QList<int>& StickerPage::OwnedPacks() const {
  return Account()->userModel->stickers;
}

void StickerPage::OpenShop(Action succeeded, Action failed) {
  Coordinator().Flows().OpenShopStickerItem(packageData, std::move(succeeded), std::move(failed));
}

void StickerPage::ReportPurchase(const QString& packName) const {
  const auto analytics = Analytics();
  analytics->GameAnalyticsResource(false, CurrencyType(packageData.currency), packageData.price,
                                   "PurchaseCosmetic", true);
  analytics->GameAnalyticsResource(true, CurrencyType::Sticker, 1, "PurchaseCosmetic", false, packName);
}
