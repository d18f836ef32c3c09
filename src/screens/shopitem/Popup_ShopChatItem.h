#pragma once

#include "match/reactions/ChatItemBtn.h"
#include "platform/Rows.h"
#include "screens/shopitem/BasePopupShopCosmeticItem.h"

// The phrases of a pack, as they will be said.
class Popup_ShopChatItem : public BasePopupShopCosmeticItem {
  Q_OBJECT
  QML_ELEMENT
  QML_UNCREATABLE("opened by the coordinator")

 public:
  VIEW_ROWS(ChatItemBtn, chatItemBtnsList);

  Popup_ShopChatItem() : BasePopupShopCosmeticItem(PackageType::Chatpack) {}

  void Setup(const PackageData& item, Action succeeded, Action failed) {
    Open(item, std::move(succeeded), std::move(failed));
  }

 private:
  void LoadItem() override;
};
