/*
 * A page of phrase buttons; it answers the questions that `PackPage` leaves to each kind of pack.
 */
#pragma once

#include "match/reactions/ChatItemBtn.h"
#include "match/reactions/PackPage.h"

// Named only by reference here, so the declaration is enough.
struct ChatCosmeticAsset;

// A pack of phrases.
class ChatPage : public PackPage {
  Q_OBJECT

 public:
  void Setup(const PackageData& packageData, const ChatItemBtn::Action& clickAction);
  void GetChatDataCallback(const ChatCosmeticAsset& chatData, const ChatItemBtn::Action& clickAction);

 private:
  // Points into this page, so it is valid only as long as the page lives.
  RowsModel* Items() override { return &chatItemBtns; }
  const QList<int>& OwnedPacks() const override;
  void OpenShop(Action succeeded, Action failed) override;
  void ReportPurchase(const QString& packName) const override;

  Rows<ChatItemBtn> chatItemBtns;
};
