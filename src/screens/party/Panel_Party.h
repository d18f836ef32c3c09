#pragma once

#include <QCoro/QCoroTask>

#include "frame/Panel.h"
#include "frame/Popup.h"
#include "model/ArenaItemData.h"
#include "model/EventBroker.h"
#include "realtime/party/PartyMessages.h"
#include "realtime/social/ChatRecords.h"
#include "screens/matchmaking/OwnParty.h"
#include "screens/party/BoosterItems.h"
#include "screens/party/PartyMemberState.h"
#include "screens/party/PartySeats.h"
#include "screens/party/PartyStart.h"

// The lobby before a match: the seats of the board, and friends to fill them.
class Panel_Party : public Panel {
  Q_OBJECT
  QML_ELEMENT
  QML_UNCREATABLE("opened by the coordinator")
  Q_PROPERTY(RowsModel* partyUIItemList READ SeatsModel CONSTANT)

 public:
  static constexpr int longestChatLine = 48;

  VIEW(QUrl, arenaIcon);
  VIEW(bool, isMember){false};     // then the ready button stands where others start the match
  VIEW(bool, buttonsShown){true};  // until the match is on its way
  VIEW(bool, startAvailable){true};
  VIEW(bool, selfReadyStatus){false};
  VIEW(bool, startRefusedNotice){false};
  VIEW(bool, readyReminder){false};
  VIEW(bool, searchNotice){false};  // the others search already, and take along who is ready
  VIEW(bool, lockedChatNotice){false};
  VIEW(bool, matchFoundCurtain){false};
  VIEW_OBJECT(BoosterItems, boosters);

  MatchmakerData matchMakerData;
  ArenaItemData arena;

  void Setup(const MatchmakerData& request, PartyMemberState role);
  Q_INVOKABLE void Close() override;
  void OnEscapeButton() override { Close(); }
  void OnReleased() override;
  void OnPause() override;  // nobody waits for a member who doesn't look

  Q_INVOKABLE void InviteFriends();
  void SendInviteToGroup();  // the whole clan
  Q_INVOKABLE void KickPlayer(int seat);

  Q_INVOKABLE void OnReadyButton();
  Q_INVOKABLE void OnStartMatchButton();

  // The chat's line tells of each change; it ends its editing more than once.
  Q_INVOKABLE void OnMsgEdited() { isMsgEdited = true; }
  Q_INVOKABLE void OnSendMsgEndEdit(const QString& text);
  Q_INVOKABLE bool OnSendMsgButton();  // whether there is somebody to write to

 private:
  RowsModel* SeatsModel() { return &seats.items; }
  bool HasParty() const;  // one of this lobby's own: an earlier one may still be ending

  void ListenToServer();
  void AwaitParty();
  void InitializeMember();

  QCoro::Task<> CreatePartyAndInvite();
  void SwitchPartyState(PartyState state);
  void RefreshPartyState();
  void UpdateStartButtonUI() { startAvailable = seats.IsEveryoneReady(); }

  QCoro::Task<> JoinPlayer(PartyPlayer player);
  void Seat(PartyPlayer player, const UserSmallData& card);
  QCoro::Task<> JoinPlayers(QList<PartyPlayer> players);
  QCoro::Task<> HandleJoins(QList<PartyPlayer> players);
  void HandleLeaves(const QList<PartyPlayer>& players);
  void HostLeft();
  void PartyClosed(bool wasLeader);
  void PlayerKicked(const QString& nakamaUsername);
  QCoro::Task<> LeavePartyForHome();

  QCoro::Task<> SendReadyCheckStatus();
  void SendOwnStatus();
  void HandleReceivedPartyData(PartyOpCodes opCode, const QString& payload);
  void ReceiveReadyStatus(const QString& id, bool isReady);

  QCoro::Task<> Start();
  void TakeBackStart(const char* why = "try_again");
  void HearOfSearch() { searchNotice = isMember && Party()->IsSearching() && !selfReadyStatus; }
  QCoro::Task<> EnterMatch(QCoro::Task<> joining);
  void MatchFound();
  void RaiseCurtain();
  void FoundMatchLost();
  void MatchStarted(const GameState& state);

  PartySeats seats;
  PartyStart start{seats};
  PartyMemberState partyMemberState = PartyMemberState::Locked;
  PartyState partyState = PartyState::OpenTojoin;
  QString host;  // of a member: who led the party when he came, by realtime user name
  bool isPartyCreated = false;
  bool isInviting = false;  // the party is being made
  bool isEntering = false;  // the match that was made for the party
  bool hasPaid = false;     // for it
  GameClock::Id startEnd = 0;
  bool isMsgEdited = false;
  QPointer<Popup> question;                                         // asked here, it ends with the lobby
  std::unique_ptr<QObject> listener = std::make_unique<QObject>();  // to the server's events
};
