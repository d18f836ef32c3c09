#pragma once

#include <QtQml/qqmlregistration.h>

#include "platform/ViewValue.h"
#include "services/assets/CosmeticAssets.h"

// The button of one sticker.
class StickerItemBtn : public QObject {
  Q_OBJECT
  QML_ELEMENT
  QML_UNCREATABLE("made by what shows a pack")

 public:
  using Action = std::function<void(int stickerPackIndex, StickerNumber stickerNumber)>;

  VIEW(QUrl, image);

  void SetupBtn(int packIndex, const StickerAsset& stickerAsset, Action clickStickerAction) {
    stickerIndex = packIndex;
    stickerNumber = stickerAsset.StickerNumber;
    image = stickerAsset.GetSprite();
    cachedStickerAction = std::move(clickStickerAction);
  }
  Q_INVOKABLE void OnClick() const {
    if (cachedStickerAction) cachedStickerAction(stickerIndex, stickerNumber);
  }

 private:
  int stickerIndex = 0;
  StickerNumber stickerNumber = StickerNumber::None;
  Action cachedStickerAction;
};
