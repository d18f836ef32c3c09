#pragma once

#include "match/reactions/PackPage.h"
#include "match/reactions/StickerItemBtn.h"

struct StickerCosmeticAsset;

// A pack of stickers.
class StickerPage : public PackPage {
  Q_OBJECT

 public:
  void Setup(const PackageData& packageData, const StickerItemBtn::Action& clickAction);
  void GetStickerDataCallback(const StickerCosmeticAsset& stickerData,
                              const StickerItemBtn::Action& clickAction);

 private:
  RowsModel* Items() override { return &stickerItemBtns; }
  const QList<int>& OwnedPacks() const override;
  void OpenShop(Action succeeded, Action failed) override;
  void ReportPurchase(const QString& packName) const override;

  Rows<StickerItemBtn> stickerItemBtns;
};
