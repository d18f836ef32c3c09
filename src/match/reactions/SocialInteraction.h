#pragma once

#include "match/reactions/ChatPacks.h"
#include "match/reactions/RealtimeGifts.h"
#include "match/reactions/StickerPacksManager.h"

class Wallet;

// The bar of an online match through which players talk to each other: phrases, stickers and gifts.
class SocialInteraction : public QObject {
  Q_OBJECT
  QML_ELEMENT
  QML_UNCREATABLE("part of the online match panel")

 public:
  using GiftAction = std::function<void(RealtimeGiftType type, bool toAll)>;

  VIEW(bool, buttonSticker){false};
  VIEW(bool, buttonChatpack){false};
  VIEW(bool, toAll){false};  // gifts go to the whole table
  VIEW_OBJECT(StickerPacksManager, stickerPacksManager);
  VIEW_OBJECT(ChatPacks, chatPacks);
  VIEW_OBJECT(RealtimeGifts, realtimeGifts);

  void Setup(PlayerGameID playerID);

  Q_INVOKABLE void OpenStickerPackButton() { OpenPanel(stickerPacksManager); }
  Q_INVOKABLE void OpenChatPackButton() { OpenPanel(chatPacks); }
  void OpenRealtimeGifts(BoardPlayerPlaceId realTimeGiftPlace, GiftAction onLiveReactionEnum);
  Q_INVOKABLE void CloseRealtimeGifts();
  bool ClosePickers();  // whether one was open
  Q_INVOKABLE void ToggleToALl() { toAll = !toAll; }
  Q_INVOKABLE void SelectGifts(int enumValue);

 private:
  void onUpdateWallet(const Wallet&) { realtimeGifts.UpdateCurrency(); }
  static void OpenPanel(PackPanel& panel);
  static void Charge(const QString& costId, const BundleCost& price);
  static void OfferCurrency(const BundleCost& price);

  GiftAction OnLiveReactionEnum;  // what the open chooser is for
};
