#include "screens/party/Panel_Party.h"

#include "backend/session/OwnProfile.h"
#include "engine/GlobalVariables.h"
#include "frame/ClientCoordinator.h"
#include "match/start/OnlineMatchStart.h"
#include "match/voice/PhotonVoicePlayerStates.h"
#include "model/AccountManager.h"
#include "model/GameConfigurationManager.h"
#include "model/RealtimeName.h"
#include "realtime/Matchmaking.h"
#include "realtime/UserRecords.h"
#include "realtime/social/ClanPartyInvites.h"
#include "screens/home/HomeTabs.h"
#include "screens/matchmaking/Panel_MatchMaking.h"
#include "screens/matchmaking/PartyRecords.h"
#include "screens/notifications/CardToast.h"
#include "screens/party/Popup_KickPartyPlayer.h"
#include "screens/party/Popup_PartyExit.h"
#include "screens/party/Popup_PartyInvitation.h"
#include "services/analytics/BIManager.h"
#include "services/assets/AssetLoader.h"
#include "services/audio/AudioManager.h"
#include "services/texts/UtilityService.h"

namespace {

constexpr double partyLookInterval = 0.1;
constexpr double refusalTime = 2;

std::shared_ptr<ClanPartyInvites> ClanCard() {
  return ServiceLocator::Find<ClanPartyInvites>();
}
void PlaySound(const char* name) {
  AudioManager::Instance().Play(name);
}

QString OwnId() {
  return Account()->userModel->velmoraNumericId;
}
QString IdOf(const PartyPlayer& player) {
  return UtilityService::GetVelmoraNumericId(player.Username);
}
QString LeaderUsername() {
  return Party()->GetParty() ? Party()->GetParty()->Leader.Username : QString();
}
bool IsPresent(const PartyPlayer& player) {
  return Party()->onlinePartyMembers.Contains(player.UserId);
}

// In the leader's name. Whoever is meant doesn't wait for it.
QCoro::Task<> TellWhoWasKicked(QString leaderUsername, const char* ownText) {
  const UserSmallData leader = co_await PartyRecords::CardOf(leaderUsername);
  const auto texts = Texts();
  ShowCardToast(leader, ownText ? texts->GetGeneralLocalizedString(ownText)
                                : texts->GetGeneralLocalizedString("admin_removed") + ' ' +
                                      texts->GetCensorizedString(leader.profileName) + ' ' +
                                      texts->GetGeneralLocalizedString("from_friendly_game"));
}

}  // namespace

void Panel_Party::Setup(const MatchmakerData& request, PartyMemberState role) {
  Account()->ActiveBoosters.Remove(BoosterType::GroupMatch);  // of an earlier party
  ClanCard()->ResetPartyInviteToGroupMessage();
  Coordinator().UpdateSelfStatus(FriendStatus::Matchmaking);
  partyMemberState = role;
  isMember = role == PartyMemberState::Member;
  selfReadyStatus = role == PartyMemberState::Leader;
  matchMakerData = request;
  GlobalVariables::ChooseArena(request.playerNumber, request.arenaID);
  arena = Configuration()->ArenaById(request.playerNumber, request.arenaID);
  arenaIcon = ServiceLocator::Find<AssetLoader>()->GetArenaSprite_UiIcon(arena.arenaIndex);
  seats.Setup(request.playerNumber == 2 ? 2 : 4, role);
  boosters.SetupBooster(role);
  ListenToServer();
  if (isMember) return AwaitParty();
  seats.SeatSelf(Account()->userModel->GetUserSmallData(),
                 ServiceLocator::Find<UserRecords>()->GetSelfUserId());
}

void Panel_Party::ListenToServer() {
  const auto events = Events();
  QObject* owner = listener.get();
  events->ReceivedPartyData.Add(owner, [this](PartyOpCodes opCode, const QByteArray& data) {
    HandleReceivedPartyData(opCode, QString::fromUtf8(data));
  });
  events->ReceivedJoins.Add(owner, [this](const QList<PartyPlayer>& players) {
    if (HasParty()) Launch("seating who joined", HandleJoins(players));
  });
  events->ReceivedLeaves.Add(owner, [this](const QList<PartyPlayer>& players) { HandleLeaves(players); });
  events->PartyClosed.Add(owner, [this](bool wasLeader) { PartyClosed(wasLeader); });
  events->FoundMatch.Add(owner, [this](const auto&, const auto*, const auto&) { MatchFound(); });
  events->FoundMatchLost.Add(owner, [this] { FoundMatchLost(); });
  events->StartMatch.Add(owner, [this](const GameState& state) { MatchStarted(state); });
  Party()->SearchBegan.Add(owner, [this] { HearOfSearch(); });
}

// Whatever comes now finds another screen.
void Panel_Party::OnReleased() {
  listener.reset();
  Clock().Cancel(this);
  SwitchPartyState(PartyState::MatchStarted);
  if (question) question->TakeAway();
  // A match that the player turned away from is given up; one that he was cut off from is found again.
  if ((isEntering || Entry()->HasFound()) && ServiceLocator::Find<NakamaConnection>()->IsConnected())
    Launch("giving up the party's match", Entry()->Withdraw());
}

bool Panel_Party::HasParty() const {
  return Party()->GetParty() && (isMember || isPartyCreated);
}

// Into the party

// It comes a moment after the invitation was accepted.
void Panel_Party::AwaitParty() {
  if (Party()->GetParty()) return InitializeMember();
  Clock().Delay(
      this, partyLookInterval, [this] { AwaitParty(); }, GameClock::Pace::Real);
}

void Panel_Party::InitializeMember() {
  const UserPresence self = Party()->GetParty()->Self;
  host = LeaderUsername();
  HearOfSearch();
  seats.SeatSelf(Account()->userModel->GetUserSmallData(), self.UserId);
  QList<PartyPlayer> others;
  for (const auto& [userId, member] : Party()->onlinePartyMembers)
    if (userId != self.UserId) others += PartyPlayer{member.Username, userId};
  Launch("seating the party", JoinPlayers(others));
}

void Panel_Party::InviteFriends() {
  if (!isInviting && partyMemberState == PartyMemberState::Leader) Launch("inviting", CreatePartyAndInvite());
}

QCoro::Task<> Panel_Party::CreatePartyAndInvite() {
  const QPointer self(this);
  const auto party = Party();
  if (!HasParty()) {
    isInviting = true;
    const int players = matchMakerData.playerNumber;
    co_await Launch("creating the party", party->CreateParty(players));
    if (!self) {  // nobody waits in it
      co_await party->CloseParty();
      co_return;
    }
    isInviting = false;
    if (!party->GetParty()) co_return;
    isPartyCreated = true;
    GlobalLogger::Log("OpenPopup");
  }
  PlaySound("BUTTON");
  auto* invitation = Coordinator().OpenPopup<Popup_PartyInvitation>(true);
  question = invitation;
  invitation->Setup(this);
}

void Panel_Party::SendInviteToGroup() {
  Launch("inviting the clan",
         ClanCard()->SendPartyInviteToGroup(matchMakerData, partyState, Party()->GetPartyID()));
}

// The card is changed also when the party has just been given up for another.
void Panel_Party::SwitchPartyState(PartyState state) {
  if (std::exchange(partyState, state) == state) return;
  Launch("the clan's party card",
         ClanCard()->UpdatePartyInviteToGroup(matchMakerData, state, Party()->GetPartyID()));
}

void Panel_Party::RefreshPartyState() {
  if (buttonsShown) SwitchPartyState(Party()->IsPartyFull() ? PartyState::Full : PartyState::OpenTojoin);
}

// Who comes and goes

QCoro::Task<> Panel_Party::JoinPlayer(PartyPlayer player) {
  const QString id = IdOf(player);
  if (seats.SeatOf(id)) co_return GlobalLogger::Log("JoinPlayer player " + id + " is already added");
  startAvailable = false;
  const QPointer self(this);
  const UserSmallData card = co_await PartyRecords::CardOf(player.Username);
  if (!self) co_return;
  // He may have gone meanwhile, or have come twice.
  if (IsPresent(player) && !seats.SeatOf(id)) Seat(player, card);
  UpdateStartButtonUI();
}

void Panel_Party::Seat(PartyPlayer player, const UserSmallData& card) {
  player.Ready = Party()->IsReady(player.Username);  // he may have said so before
  if (seats.Seat(player, card, LeaderUsername()))
    PlaySound("FAKE-FOUND");
  else
    GlobalLogger::LogError(QStringLiteral("lastPlayerInListIndex + 1 > %1").arg(seats.items.size() - 1));
  boosters.MembersChanged(seats.Count());
}

QCoro::Task<> Panel_Party::JoinPlayers(QList<PartyPlayer> players) {
  const QPointer self(this);
  for (const PartyPlayer& player : players) {
    co_await JoinPlayer(player);
    if (!self) co_return;
  }
}

QCoro::Task<> Panel_Party::HandleJoins(QList<PartyPlayer> players) {
  GlobalLogger::Log(QStringLiteral("HandleJoins : %1").arg(players.size()));
  const QPointer self(this);
  co_await JoinPlayers(players);
  if (!self) co_return;
  RefreshPartyState();
  if (isMember) SendOwnStatus();  // who joined hasn't heard it
}

void Panel_Party::HandleLeaves(const QList<PartyPlayer>& players) {
  GlobalLogger::Log(QStringLiteral("HandleLeaves : %1").arg(players.size()));
  const auto isHost = [this](const PartyPlayer& player) { return player.Username == host; };
  if (!isEntering && std::ranges::any_of(players, isHost)) return HostLeft();
  for (const PartyPlayer& player : players) {
    matchMakerData.RemoveMembersBlockedList(IdOf(player));
    if (!seats.Unseat(IdOf(player), LeaderUsername())) continue;
    PlaySound("TOAST");
    UpdateStartButtonUI();
    boosters.MembersChanged(seats.Count());
  }
  RefreshPartyState();
}

// Another member leads at the server now, but no lobby that is left can start a match.
void Panel_Party::HostLeft() {
  Launch("leaving the party", Party()->CloseParty());
  PartyClosed(false);
}

void Panel_Party::KickPlayer(int seat) {
  PlaySound("BUTTON");
  const QString username = RealtimeNameOf(seats.items.at(seat)->velmoraNumericId);
  auto* kick = Coordinator().OpenPopup<Popup_KickPartyPlayer>(true);
  question = kick;
  kick->Setup([username] { Party()->KickPartyPlayer(username); });
}

void Panel_Party::PlayerKicked(const QString& nakamaUsername) {
  const QString id = UtilityService::GetVelmoraNumericId(nakamaUsername);
  GlobalLogger::Log("Removed from the party: " + nakamaUsername + ' ' + id);
  if (!isMember) return;
  const bool isSelf = id == OwnId();
  if (isSelf && selfReadyStatus && Party()->IsSearching()) return;  // his yes is on the way to them
  const char* ownText = searchNotice ? "began_without_you" : "kicked_from_game";
  Launch("who was removed", TellWhoWasKicked(LeaderUsername(), isSelf ? ownText : nullptr));
  if (isSelf) Launch("leaving the party", LeavePartyForHome());
}

// Out of the lobby

void Panel_Party::Close() {
  PlaySound("BUTTON");
  const int players = matchMakerData.playerNumber;
  if (seats.Count() > 1) {
    auto* exit = Coordinator().OpenPopup<Popup_PartyExit>(true);
    question = exit;
    return exit->Setup(Party()->IsPartyLeader(), players);
  }
  OpenArenas(players);
  Launch("closing the party", Party()->CloseParty());
}

QCoro::Task<> Panel_Party::LeavePartyForHome() {
  const QPointer self(this);
  co_await Launch("leaving the party", Party()->LeaveParty());
  if (self && Coordinator().PanelAtDepth<Panel>(1) == self) Coordinator().OpenHome();  // in place of this
}

// A match that was found begins all the same.
void Panel_Party::OnPause() {
  if (isMember && !isEntering && Party()->GetParty()) Launch("leaving the party", LeavePartyForHome());
}

void Panel_Party::PartyClosed(bool wasLeader) {
  if (isEntering || !(isMember || isPartyCreated)) return;
  Coordinator().OpenHome();  // in place of this
  if (!wasLeader)
    Coordinator().CreateToastMsg(Texts()->GetGeneralLocalizedString("gameroom_closed_manager_error"));
}

// Ready?

void Panel_Party::OnReadyButton() {
  if (!isMember || !seats.SeatOf(OwnId())) return;
  selfReadyStatus = !selfReadyStatus;
  seats.SetReady(OwnId(), selfReadyStatus);
  Party()->agreed = selfReadyStatus ? std::optional(matchMakerData) : std::nullopt;
  if (selfReadyStatus) readyReminder = false;
  HearOfSearch();
  SendOwnStatus();
}

void Panel_Party::SendOwnStatus() {
  if (selfReadyStatus)
    Launch("telling that the player is ready", SendReadyCheckStatus());
  else
    Party()->SendPartyOpCode(PartyOpCodes::NotReadyStatus, OwnId());
}

// The player may think better of it while the list comes.
QCoro::Task<> Panel_Party::SendReadyCheckStatus() {
  const QPointer self(this);
  const QString blocked = co_await PartyRecords::BlockedList();
  if (!self || !selfReadyStatus) co_return;
  Party()->SendPartyOpCode(PartyOpCodes::SharedBlockedList, PartyMemberBlockedList{OwnId(), blocked});
  Party()->SendPartyOpCode(PartyOpCodes::ReadyStatus, OwnId());
}

void Panel_Party::ReceiveReadyStatus(const QString& id, bool isReady) {
  GlobalLogger::Log(QStringLiteral("%1 is %2").arg(id, isReady ? "ready" : "not ready"));
  seats.SetReady(id, isReady);
  PlaySound(isReady ? "FAKE-FOUND" : "TOAST");
  UpdateStartButtonUI();
}

void Panel_Party::HandleReceivedPartyData(PartyOpCodes opCode, const QString& payload) {
  switch (opCode) {
    case PartyOpCodes::StartMatchMaker:
      return Panel_MatchMaking::FollowLeader(FromJsonText<MatchmakerData>(payload));
    case PartyOpCodes::SendMessage: {
      const auto message = FromJsonText<PartyChatMessage>(payload);
      if (PartyUIItem* seat = seats.SeatOf(message.velmroaNumericId)) seat->ShowChatMsg(message.msg);
      return;
    }
    case PartyOpCodes::ReadyStatus:
    case PartyOpCodes::NotReadyStatus:
      return ReceiveReadyStatus(FromJsonText<QString>(payload), opCode == PartyOpCodes::ReadyStatus);
    case PartyOpCodes::ReadyStatusAlert:
      if (selfReadyStatus) return;
      readyReminder = true;
      Clock().Delay(this, PartyUIItem::noticeTime, [this] { readyReminder = false; });
      return;
    case PartyOpCodes::SharedBlockedList: {
      const auto blocked = FromJsonText<PartyMemberBlockedList>(payload);
      GlobalLogger::Log("SharedBlockedList " + blocked.id + " : " + blocked.blockedList);
      if (Party()->IsPartyLeader()) matchMakerData.AddMembersBlockedList(blocked.id, blocked.blockedList);
      return;
    }
    case PartyOpCodes::FullPartyMatchCreated: {
      const auto created = FromJsonText<FullPartyMatchData>(payload);
      GlobalLogger::Log([&] { return "fullPartyMatchData :: " + ToJson(created).ToJsonPrettyPrintString(); });
      if (isMember && !isEntering && !created.matchID.isEmpty())
        Launch("the party's match",
               EnterMatch(ServiceLocator::Find<Matchmaking>()->PartyMemberJoinFullPartyMatch(created)));
      return;
    }
    case PartyOpCodes::FullPartyMatchJoined:
      if (const auto created = start.match.Take()) {
        for (int i = 0; i < seats.items.size(); ++i) seats.items.at(i)->kickButton = false;
        Launch("the party's match",
               EnterMatch(ServiceLocator::Find<Matchmaking>()->PartyLeaderJoinFullPartyMatch(*created)));
      }
      return;
    case PartyOpCodes::LeaderKickedMember:
      return PlayerKicked(FromJsonText<QString>(payload));
    default:
      return;
  }
}

// Into the match

void Panel_Party::OnStartMatchButton() {
  if (isMember || !buttonsShown) return;
  Texts()->OnboardingActionHappened(OnboardingState::StartMatchButtonTap);
  if (partyMemberState == PartyMemberState::Locked) return PartyStart::OpenSearch(matchMakerData);
  if (!seats.IsEveryoneReady()) {
    startRefusedNotice = true;
    Clock().Delay(this, refusalTime, [this] { startRefusedNotice = false; });
    return Party()->SendPartyOpCode(PartyOpCodes::ReadyStatusAlert);
  }
  buttonsShown = false;
  SwitchPartyState(PartyState::MatchStarted);
  Launch("starting the match", Start());
}

QCoro::Task<> Panel_Party::Start() {
  const QPointer self(this);
  const bool hasBegun = co_await start.Begin(matchMakerData);
  if (!self) co_return;
  if (!hasBegun) co_return TakeBackStart();
  startEnd = Clock().Delay(this, MatchEntry::startPatience, [this] {
    if (!isEntering) TakeBackStart();  // nobody has come into the match
  });
}

void Panel_Party::TakeBackStart(const char* why) {
  Clock().Cancel(startEnd);
  buttonsShown = true;
  UpdateStartButtonUI();
  RefreshPartyState();
  Coordinator().ShowNotice(Texts()->GetErrorsLocalizedString(why));
}

QCoro::Task<> Panel_Party::EnterMatch(QCoro::Task<> joining) {
  const QPointer self(this);
  isEntering = true;
  co_await Launch("joining the party's match", std::move(joining));
  if (!self || hasPaid) co_return;
  isEntering = false;
  if (!isMember) co_return TakeBackStart();
  if (LeaderUsername() != host) HostLeft();  // while he tried
}

void Panel_Party::MatchFound() {
  if (std::exchange(hasPaid, true)) return;
  buttonsShown = false;
  matchFoundCurtain = true;
  Clock().Delay(this, MatchEntry::startPatience, [this] { RaiseCurtain(); });
  Profile()->Book(CurrencyType::Coin, -matchMakerData.betAmount);
  Entry()->SetLastMatchPartyState(seats.Count());
  PhotonVoicePlayerStates::Delete();  // others play now
  PlaySound("MATCH-FOUND");
  Analytics()->GameAnalyticsResource(false, CurrencyType::Coin, matchMakerData.betAmount, "Entry_Fee", true);
}

// The lobby is behind it as it was. A match that begins all the same opens its table.
void Panel_Party::RaiseCurtain() {
  matchFoundCurtain = hasPaid = isEntering = false;
  Profile()->Renew();  // what was taken may be the player's again
  TakeBackStart("starting_match_fail");
}

// What was taken for it is the player's again.
void Panel_Party::FoundMatchLost() {
  if (!isEntering) return;
  if (hasPaid) Profile()->Book(CurrencyType::Coin, matchMakerData.betAmount);
  isEntering = false;
  Coordinator().OpenHome();  // in place of this
  Coordinator().ShowNotice(Texts()->GetErrorsLocalizedString("starting_match_fail"));
}

void Panel_Party::MatchStarted(const GameState& state) {
  isEntering = false;
  OnlineMatchStart::Open(state);
}

// Chat

bool Panel_Party::OnSendMsgButton() {
  if (partyMemberState != PartyMemberState::Locked) return true;
  if (!lockedChatNotice) {
    lockedChatNotice = true;
    Clock().Delay(this, PartyUIItem::noticeTime, [this] { lockedChatNotice = false; });
  }
  return false;
}

void Panel_Party::OnSendMsgEndEdit(const QString& text) {
  if (!std::exchange(isMsgEdited, false)) return;
  PartyUIItem* own = seats.items.at(0);
  if (text.size() > longestChatLine)
    return own->ShowChatMsg("!!! " + Texts()->GetGeneralLocalizedString("message_length_limit ") + " !!!");
  if (HasParty() && !text.trimmed().isEmpty())
    Party()->SendPartyOpCode(PartyOpCodes::SendMessage, PartyChatMessage{OwnId(), text});
  own->ShowChatMsg(text);
}
