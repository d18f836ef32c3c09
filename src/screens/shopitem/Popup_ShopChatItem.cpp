#include "screens/shopitem/Popup_ShopChatItem.h"

#include "services/assets/CosmeticLoader.h"

void Popup_ShopChatItem::LoadItem() {
  const auto preview = [this](const ChatCosmeticAsset& pack) {
    for (const ChatAsset& phrase : pack.chatItemList.mid(0, 14)) {
      auto* button = new ChatItemBtn;
      button->SetupBtn(packageData.index, phrase, {});
      chatItemBtnsList.Append(button);
    }
  };
  Cosmetics()->GetChatData(packageData.index, WhenLoaded(preview));
}
