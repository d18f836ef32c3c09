/*
 * Fills a page with the phrases of its pack once their asset is there, and supplies what differs
 * for chats when a pack is bought: the owned list, the shop flow and the report.
 */
#include "match/reactions/ChatPage.h"

#include "frame/ClientCoordinator.h"
#include "model/AccountManager.h"
#include "services/analytics/BIManager.h"
#include "services/assets/CosmeticLoader.h"

void ChatPage::Setup(const PackageData& pack, const ChatItemBtn::Action& clickAction) {
  packageData = pack;
  // The callback keeps its own copy of `clickAction`, since the reference may have ended by the
  // time the asset comes, and it checks that the page still exists.
  Cosmetics()->GetChatData(pack.index,
                           [self = QPointer(this), clickAction](const ChatCosmeticAsset& chatData) {
                             if (self) self->GetChatDataCallback(chatData, clickAction);
                           });
}

void ChatPage::GetChatDataCallback(const ChatCosmeticAsset& chatData,
                                   const ChatItemBtn::Action& clickAction) {
  Fill(chatItemBtns, chatData.chatItemList, clickAction);
}

const QList<int>& ChatPage::OwnedPacks() const {
  return Account()->userModel->chatpacks;
}

void ChatPage::OpenShop(Action succeeded, Action failed) {
  Coordinator().Flows().OpenShopChatItem(packageData, std::move(succeeded), std::move(failed));
}

void ChatPage::ReportPurchase(const QString& packName) const {
  // The configuration holds the currency as a plain value, which is cast for the report.
  const auto currency = CurrencyType(packageData.currency);
  Analytics()->GameAnalyticsResource(false, currency, packageData.price, "PurchaseCosmetic", false,
                                     "ChatPack-" + packName);
}
