#pragma once

#include "engine/MatchEnums.h"
#include "model/ChatNumber.h"
#include "model/RealtimeGiftType.h"
#include "model/StickerNumber.h"
#include "platform/JsonRecord.h"

enum class LiveReactionType { RealtimeGift = 0, Sticker = 1, Chat = 2 };

// A gift thrown, a sticker or a phrase shown during a match. It goes to every seat unless told otherwise.
struct LiveReactionsData {
  LiveReactionType liveReactionType = LiveReactionType::RealtimeGift;
  RealtimeGiftType realtimeGiftType = RealtimeGiftType::None;
  int stickerPackIndex = 1;
  StickerNumber stickerNumber = StickerNumber::None;
  int chatPackIndex = 1;
  ChatNumber chatNumber = ChatNumber::None;
  PlayerGameID playerIDSender = PlayerGameID::Player_Zero;
  QList<PlayerGameID> playerIDReceiver;

  LiveReactionsData() = default;
  LiveReactionsData(PlayerGameID sender, RealtimeGiftType gift);
  LiveReactionsData(PlayerGameID sender, const QList<PlayerGameID>& receivers, RealtimeGiftType gift);
  LiveReactionsData(PlayerGameID sender, int packIndex, StickerNumber sticker);
  LiveReactionsData(PlayerGameID sender, int packIndex, ChatNumber phrase);

  JSON_FIELDS(LiveReactionsData, liveReactionType, realtimeGiftType, stickerPackIndex, stickerNumber,
              chatPackIndex, chatNumber, playerIDSender, playerIDReceiver)
};
