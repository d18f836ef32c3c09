#include "engine/LiveReactionsData.h"

#include "engine/GlobalVariables.h"
#include "platform/GlobalLogger.h"

static QList<PlayerGameID> AllSeats() {
  using enum PlayerGameID;
  if (GlobalVariables::playerNumber == 4) return {Player_Zero, Player_One, Player_Two, Player_Three};
  if (GlobalVariables::playerNumber == 2) return {Player_Zero, Player_Two};
  GlobalLogger::Log("EROOOR in live reaction");
  return {};
}

LiveReactionsData::LiveReactionsData(PlayerGameID sender, RealtimeGiftType gift)
    : LiveReactionsData(sender, AllSeats(), gift) {}

LiveReactionsData::LiveReactionsData(PlayerGameID sender, const QList<PlayerGameID>& receivers,
                                     RealtimeGiftType gift)
    : realtimeGiftType(gift), playerIDSender(sender), playerIDReceiver(receivers) {}

LiveReactionsData::LiveReactionsData(PlayerGameID sender, int packIndex, StickerNumber sticker)
    : liveReactionType(LiveReactionType::Sticker),
      stickerPackIndex(packIndex),
      stickerNumber(sticker),
      playerIDSender(sender),
      playerIDReceiver(AllSeats()) {}

LiveReactionsData::LiveReactionsData(PlayerGameID sender, int packIndex, ChatNumber phrase)
    : liveReactionType(LiveReactionType::Chat),
      chatPackIndex(packIndex),
      chatNumber(phrase),
      playerIDSender(sender),
      playerIDReceiver(AllSeats()) {}
