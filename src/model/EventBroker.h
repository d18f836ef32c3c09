#pragma once

#include <QByteArray>
#include <optional>

#include "model/UserSmallData.h"
#include "platform/Event.h"
#include "platform/OrderedMap.h"
#include "platform/ServiceLocator.h"

class OnlineCommand;
struct ChannelMessage;
struct GameState;
struct ShownNotification;
struct PartyInviteData;
struct LiveReactionsData;
struct PartyPlayer;
struct PurchasableBooster;
struct VoteData;
class Wallet;
enum class ConnectionLoss;
enum class MatchDifficulty;
enum class PartyOpCodes : qint64;
enum class PlayerGameID;

// An event and the call that raises it: `broker->StartMatch.Add(this, ...)`, `broker->CallStartMatch(state)`.
#define EVENT(slot, raiser, ...)             \
  Event<__VA_ARGS__> slot;                   \
  template <class... Args>                   \
  void raiser(Args&&... args) const {        \
    slot.Raise(std::forward<Args>(args)...); \
  }

// The app-wide events, made anew with every reset of the services. Nothing is kept for who attaches later.
class EventBroker : public IService {
 public:
  using Parties = OrderedMap<QString, QList<QString>>;  // party id -> user ids
  using Difficulties = OrderedMap<QString, std::optional<MatchDifficulty>>;
  using PlayersByUserId = OrderedMap<QString, UserSmallData>;

  // The match
  EVENT(FoundMatch, CallFoundMatch, const Parties&, const Difficulties*, const PlayersByUserId&)
  EVENT(FoundMatchLost, CallFoundMatchLost)  // it was called off, or can't be joined
  EVENT(StartMatch, CallStartMatch, const GameState&)
  EVENT(RegisterOnlineGameCommand, CallRegisterOnlineGameCommand, std::shared_ptr<OnlineCommand>)
  EVENT(PlayerSurrenderMatch, CallPlayerSurrenderMatch, PlayerGameID)
  EVENT(VotingDataChanged, CallVotingDataChanged, const VoteData&)
  EVENT(ToolTipResult, CallToolTipResult, int)  // the die value that was chosen
  EVENT(Received_LiveReactions, Call_ReceivedLiveReactions, const LiveReactionsData&)
  EVENT(Received_StartVoice, Call_ReceivedStartVoice, PlayerGameID, int)  // and the voice player's id
  EVENT(Received_FinishVoice, Call_ReceivedFinishVoice, PlayerGameID)

  // The realtime server
  EVENT(SocketClosed, CallSocketClosed)
  EVENT(NakamaAccountCached, CallNakamaAccountCached)
  EVENT(ConnectionLost, CallConnectionLost,
        ConnectionLoss)  // nobody takes this one over, unlike SocketClosed
  EVENT(NotificationToShow, CallNotificationToShow, ShownNotification&)
  EVENT(ReceivedNotification, CallReceivedNotification)
  EVENT(OnFriendDictionaryChanged, CallOnFriendDictionaryChanged, const QList<QString>&)
  EVENT(ReceivedPartyData, CallReceivedPartyData, PartyOpCodes, const QByteArray&)
  EVENT(ReceivedJoins, CallReceivedJoins, const QList<PartyPlayer>&)
  EVENT(ReceivedLeaves, CallReceivedLeaves, const QList<PartyPlayer>&)
  EVENT(PartyClosed, CallPartyClosed, bool)  // whether the player had led it
  EVENT(PartyInviteAccepted, CallPartyInviteAccepted, const PartyInviteData&)
  EVENT(ReceivedNewPartyInviteNotification, CallReceivedNewPartyInviteNotification)
  EVENT(ReceivedChatMessage, CallReceivedChatMessage, const ChannelMessage&)
  EVENT(UnreadMessage, CallUnreadMessage, const UserSmallData&)      // the friend who wrote it
  EVENT(DeleteDirectChat, CallDeleteDirectChat, const QString&)      // realtime user name
  EVENT(DeleteGroupMessage, CallDeleteGroupMessage, const QString&)  // message id

  // Clan donations
  EVENT(RerollDonationRequestSent, CallRerollDonationRequestSent)
  EVENT(UpdateCanDonateCountText, CallUpdateCanDonateCountText)
  EVENT(DonationRecordsUpdated, CallDonationRecordsUpdated)
  EVENT(StartDonateXpAnimation, CallStartDonateXpAnimation, int,
        int)  // the clan's and the player's experience
  EVENT(DeletePinMessage, CallDeletePinMessage, const QString&)

  // The account and the app
  EVENT(ProfileChanged, CallProfileChanged)                    // other players shall see it
  EVENT(MessageToPlayer, CallMessageToPlayer, const QString&)  // short and ready to be read
  EVENT(WalletUpdated, CallWalletUpdated, const Wallet&)
  EVENT(BoosterPurchased, CallBoosterPurchased, const PurchasableBooster&)
  EVENT(AdGemResult, CallAdGemResult, bool)
  EVENT(MaintenanceModeStarted, CallMaintenanceModeStarted)
  EVENT(MaintenanceModeCompleted, CallMaintenanceModeCompleted)
  EVENT(AppGainedFocus, CallAppGainedFocus)
};

#undef EVENT

inline std::shared_ptr<EventBroker> Events() {
  return ServiceLocator::Find<EventBroker>();
}
