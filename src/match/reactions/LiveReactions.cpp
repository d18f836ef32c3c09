#include "match/reactions/LiveReactions.h"

#include "match/LudoPresenter.h"
#include "model/EventBroker.h"
#include "platform/GlobalLogger.h"
#include "realtime/MatchChannel.h"
#include "services/audio/AudioManager.h"

static constexpr int mostAtOnce = 40;

void LiveReactions::Setup(PlayerGameID playerID) {
  selfID = playerID;
  socialInteraction.Setup(playerID);
  Events()->Received_LiveReactions.Set(
      this, [this](const LiveReactionsData& reaction) { ReceivedLiveReaction(reaction); });
}

void LiveReactions::Close() {
  socialInteraction.CloseRealtimeGifts();
  Events()->Received_LiveReactions.Remove(this);
}

void LiveReactions::OnClick_RealtimeGiftBtn(int place) {
  GlobalLogger::Log([place] { return " placeID : " + EnumName(PlayerGameID(place)); });
  AudioManager::Instance().Play("BUTTON");
  const auto placeId = BoardPlayerPlaceId(place);
  const PlayerGameID receiver = presenter.GetPlayerIDBasedOnPlaceId(placeId);
  socialInteraction.OpenRealtimeGifts(placeId, [this, receiver](RealtimeGiftType type, bool toAll) {
    GlobalLogger::Log([=] {
      return QStringLiteral(
                 "OnClick_RealtimeGiftBtn > OpenRealtimeGifts > result ==> gitType : %1, toTall : %2.")
          .arg(EnumName(type), toAll ? "True" : "False");
    });
    ServiceLocator::Find<MatchChannel>()->SendLiveReactions(
        toAll ? LiveReactionsData(selfID, type) : LiveReactionsData(selfID, {receiver}, type));
  });
}

// Nobody can fill a table with more than it can show, whatever their client sends.
bool LiveReactions::IsFlooded() const {
  const SocialInteraction& shown = socialInteraction;
  return shown.realtimeGifts.flights.size() + shown.stickerPacksManager.popups.size() +
             shown.chatPacks.popups.size() >=
         mostAtOnce;
}

void LiveReactions::ReceivedLiveReaction(const LiveReactionsData& reaction) {
  if (IsFlooded()) return;
  const auto configuration = Configuration();
  const BoardPlayerPlaceId sender = presenter.GetPlayerPlaceId(reaction.playerIDSender);
  Log("OnLiveReaction ==> sender : %1, receiver : %2, liveReactionEnum : %3, realtimeGiftType : %4, "
      "stickerPackType : %5, chatPackType : %6",
      reaction,
      {EnumName(reaction.realtimeGiftType), QString::number(reaction.stickerPackIndex),
       QString::number(reaction.chatPackIndex)});
  switch (reaction.liveReactionType) {
    case LiveReactionType::RealtimeGift:
      for (const PlayerGameID receiver : reaction.playerIDReceiver)
        ShowGift(sender, presenter.GetPlayerPlaceId(receiver), reaction.realtimeGiftType);
      return;
    case LiveReactionType::Sticker:
      if (!configuration->StickerEnabled) return;
      Log("LiveReactionType.Sticker ==> sender : %1, receiver : %2, liveReactionEnum : %3,  "
          "stickerPackType : %4, stickerNumber : %5",
          reaction, {QString::number(reaction.stickerPackIndex), EnumName(reaction.stickerNumber)});
      return socialInteraction.stickerPacksManager.OnSticker(sender, reaction.stickerPackIndex,
                                                             reaction.stickerNumber);
    case LiveReactionType::Chat:
      if (!configuration->ChatpackEnabled) return;
      Log("LiveReactionType.Chat ==> sender : %1, receiver : %2, liveReactionEnum : %3,  chatPackType : %4, "
          "chatNumber : %5",
          reaction, {QString::number(reaction.chatPackIndex), EnumName(reaction.chatNumber)});
      return socialInteraction.chatPacks.OnChat(sender, reaction.chatPackIndex, reaction.chatNumber);
  }
}

void LiveReactions::ShowGift(BoardPlayerPlaceId sender, BoardPlayerPlaceId receiver, RealtimeGiftType type) {
  AudioManager::Instance().PlayRealtimeGiftSend(type);
  socialInteraction.realtimeGifts.OnRealTimeGift(sender, receiver, type,
                                                 [this, receiver](RealtimeGiftType gift) {
                                                   if (AvatarPresenter* avatars = presenter.Avatars())
                                                     avatars->OnRealTimeGift(receiver, gift);
                                                 });
}

// A line for each receiver.
void LiveReactions::Log(const char* form, const LiveReactionsData& reaction,
                        const QStringList& details) const {
  for (const PlayerGameID receiver : reaction.playerIDReceiver)
    GlobalLogger::Log([&] {
      QString line = QString(form).arg(EnumName(presenter.GetPlayerPlaceId(reaction.playerIDSender)),
                                       EnumName(presenter.GetPlayerPlaceId(receiver)),
                                       EnumName(reaction.liveReactionType));
      for (const QString& detail : details) line = line.arg(detail);
      return line;
    });
}
