#include "screens/matchmaking/Panel_MatchMaking.h"

#include "backend/session/OwnProfile.h"
#include "engine/GlobalVariables.h"
#include "frame/ClientCoordinator.h"
#include "match/start/OnlineMatchStart.h"
#include "model/AccountManager.h"
#include "model/GameConfigurationManager.h"
#include "model/RealtimeName.h"
#include "realtime/Matchmaking.h"
#include "realtime/UserRecords.h"
#include "realtime/party/PartyPlayer.h"
#include "screens/matchmaking/GroupBooster.h"
#include "screens/matchmaking/OwnParty.h"
#include "screens/matchmaking/PartyRecords.h"
#include "screens/matchmaking/SkillBasedSearch.h"
#include "screens/notifications/CardToast.h"
#include "services/analytics/BIManager.h"
#include "services/assets/AssetLoader.h"
#include "services/audio/AudioManager.h"
#include "services/files/ProductPlacement.h"
#include "services/texts/UtilityService.h"

namespace {

constexpr double tipInterval = 3;
constexpr double searchPictureDelay = 0.1;
constexpr double foundDelay = 0.1;     // until the opponents' places are filled
constexpr double curtainDelay = 0.65;  // by then the players are seen
constexpr double newcomersTime = 10;   // to say that they are ready
constexpr double farewellTime = 2;     // for who is put out

QString Amount(qint64 amount) {
  return UtilityService::GetNumericDisplayAmountFromRaw(QString::number(amount));
}

}  // namespace

void Panel_MatchMaking::Setup(const MatchmakerData& request) {
  Coordinator().UpdateSelfStatus(FriendStatus::Matchmaking);
  matchMakerData = request;
  matchmakerState = MathmakerState::Finding;
  startTime = Clock().UtcNow();
  arenaItemData = Configuration()->ArenaById(request.playerNumber, request.arenaID);
  if (request.isParty) GroupBooster::Update(request.partyMembers.Size(), arenaItemData);
  ShowArena();
  ShowSponsor();
  for (int i = 0; i < (HasFourPlaces() ? 4 : 2); ++i) items.Append(new MatchMakingItem);

  GameClock& clock = Clock();
  clock.Delay(this, searchPictureDelay, [this] { findImage = true; });
  clock.Delay(this, searchPictureDelay + AfterCurtainStartTime,
              [this] { closeButton = matchmakerState == MathmakerState::Finding; });
  clock.Delay(this, AfterCurtainStartTime, [this] { MoveItemsIn(); });
  clock.Delay(this, AfterCurtainStartTime, [this] { matchMakerData.isParty ? PartySetup() : NormalSetup(); });
  clock.Every(this, 0, tipInterval, [this] { ShowTip(); });

  Texts()->OnboardingActionHappened(OnboardingState::MatchmakingShown);
  ListenToServer();

  QRandomGenerator& random = *QRandomGenerator::global();
  fakeFoundRandomTime = {random.bounded(fakeFoundTime[0] - 5, fakeFoundTime[0] + 5),
                         random.bounded(fakeFoundTime[1] - 20, fakeFoundTime[1] + 25)};
  itemIndexs = request.isParty ? QList<int>{2, 3} : QList<int>{1, 2, 3};
  UtilityService::ShuffleList(itemIndexs);
  Entry()->SetLastMatchPartyState(request.isParty ? request.partyMembers.Size() : -1);
}

void Panel_MatchMaking::ListenToServer() {
  const auto events = Events();
  QObject* owner = listener.get();
  events->FoundMatch.Add(owner, [this](const auto&, const auto* difficulties, const auto& cards) {
    if (matchmakerState == MathmakerState::Finding) MatchFound(difficulties, cards);
  });
  events->FoundMatchLost.Add(owner, [this] { FoundMatchLost(); });
  events->StartMatch.Add(owner, [this](const GameState& state) { MatchStarted(state); });
  events->ReceivedPartyData.Add(
      owner, [this](PartyOpCodes opCode, const QByteArray& data) { HandleReceivedPartyData(opCode, data); });
  events->PartyClosed.Add(owner, [this](bool wasLeader) { PartyClosed(wasLeader); });
  events->ReceivedLeaves.Add(owner, [this](const QList<PartyPlayer>& players) { PlayersLeft(players); });
  events->ReceivedJoins.Add(owner, [this](const QList<PartyPlayer>&) {
    TellNewcomers();
    SearchForParty();
  });
}

// Whatever comes now finds another screen.
void Panel_MatchMaking::OnReleased() {
  listener.reset();
  Clock().Cancel(this);
}

// The picture

void Panel_MatchMaking::ShowArena() {
  const auto pictures = ServiceLocator::Find<AssetLoader>();
  arenaIcon = pictures->GetArenaSprite_UiIcon(arenaItemData.arenaIndex);
  winnerRewardImage = pictures->GetShopIconSprite(
      arenaItemData.bundleRewardType == CurrencyType::Gem ? ShopIconType::Gem_02 : ShopIconType::Coin_03);
}

void Panel_MatchMaking::ShowSponsor() {
  const auto sponsor = Configuration()->ProductPlacement;
  const bool isActive = sponsor && sponsor->isActive;
  if (isActive && !sponsor->matchMakingBannerUrl.isEmpty()) {
    Analytics()->GameAnalyticsDesign("ProductPlacement", "Matchmaking", "Show");
    sponsorBanner = sponsor->matchMakingAd();
  }
  if (isActive && !sponsor->matchmakingAudioAnnouncementUrl.isEmpty() &&
      !sponsor->matchmakingAnnouncementAudio.isEmpty())
    AudioManager::Instance().Play(sponsor->matchmakingAnnouncementAudio);
  else
    AudioManager::Instance().Play("OPEN-MM");
}

void Panel_MatchMaking::ShowTip() {
  tipText = Texts()->GetTip();
}

void Panel_MatchMaking::MoveItemsIn() {
  for (int i = 0; i < items.size(); ++i) items.at(i)->place = MatchMakingItem::Out;
  Clock().Delay(this, ItemsOutgoingTime, [this] {
    isWaiting = matchmakerState == MathmakerState::Finding;
    for (int i = 0; i < items.size(); ++i) items.at(i)->place = MatchMakingItem::Idle;
  });
}

void Panel_MatchMaking::ShowSelf() {
  items.at(0)->SetForStart(Account()->userModel->GetUserSmallData(), matchMakerData.betAmount);
}

// Setting out

void Panel_MatchMaking::NormalSetup() {
  Report("START-MATCHMAKING");
  for (int i = 1; i < items.size(); ++i) items.at(i)->SetForStart();
  ShowSelf();
  Clock().Every(this, 0, 1, [this] { Tick(); });
  if (const auto rule = SkillBasedSearch::RuleFor(int(matchMakerData.arena_Type)))
    AdvancedMatchMake(*rule);
  else
    FindMatch({});
}

// The members fill the first places. Only the leader asks: the ticket carries the whole party.
void Panel_MatchMaking::PartySetup() {
  GlobalLogger::Log("matchMakerData: " + matchMakerData.ToString());
  firstOpponent = matchMakerData.partyMembers.Size();
  GlobalLogger::Log(QStringLiteral("lastPartyItemIndex: %1").arg(firstOpponent - 1));
  fakeCounter += firstOpponent == 2 ? 1 : 2;
  Report("START-MATCHMAKING");
  int place = 1;
  for (const auto& [username, member] : matchMakerData.partyMembers)
    if (member.velmoraNumericId != Account()->userModel->velmoraNumericId && place < items.size())
      items.at(place++)->SetForStart(member, matchMakerData.betAmount);
  for (; place < items.size(); ++place) {
    GlobalLogger::Log(QStringLiteral("adding random player item: %1").arg(place));
    items.at(place)->SetForStart();
  }
  ShowSelf();
  Clock().Every(this, 0, 1, [this] { Tick(); });

  // Where the leader was cut off, another leads by now.
  if (Party()->GetParty() && Party()->IsPartyLeader()) matchMakerData.SetAsLeader();
  GlobalLogger::Log(matchMakerData.isLeader ? "Panel_MatchMaking Setup I am the Leader of party"
                                            : "Panel_MatchMaking Setup I am not the Leader of party");
  TellNewcomers();
  SearchForParty();
  Launch("who came late", TakeAlongWhoIsReady());
}

void Panel_MatchMaking::Tick() {
  if (matchmakerState != MathmakerState::Finding) return;
  ++timer;
  const QString seconds = LudoExtension::ToFixFarsi(QStringLiteral("%1").arg(timer, 2, 10, QChar(u'0')));
  timePassedText = Texts()->GetGeneralLocalizedString("time_elapsed") + ": " + seconds + ' ' +
                   NounBeside(timer, {"General", "seconds"});
  if (HasFourPlaces() && fakeCounter < 2 && timer >= fakeFoundRandomTime[fakeCounter])
    items.at(itemIndexs[fakeCounter++])->SetFakeFound();
  if (isAwaiting) SearchForParty();
}

// Searching

void Panel_MatchMaking::FindMatch(std::optional<MatchDifficulty> difficulty) {
  Search([request = matchMakerData, difficulty] {
    return ServiceLocator::Find<Matchmaking>()->FindMatchRequest(
        request.playerNumber, int(request.arena_Type), request.arenaID, difficulty);
  });
}

// The configuration may hold requests back for a while. A cancelled search sends none.
void Panel_MatchMaking::Search(std::function<QCoro::Task<>()> request) {
  Clock().Cancel(delayedRequest);
  const auto configuration = Configuration();
  const auto send = [request = std::move(request)] { Launch("searching for a match", request()); };
  if (!configuration->DelayedMatchMakingAvailable) return send();
  const double spread = configuration->MaxMatchMakingDelay - configuration->MinMatchMakingDelay;
  const double delay =
      configuration->MinMatchMakingDelay + spread * QRandomGenerator::global()->generateDouble();
  delayedRequest = Clock().Delay(this, delay, send);
}

void Panel_MatchMaking::AdvancedMatchMake(const MMRData& rule) {
  playerTier = SkillBasedSearch::TierOf(rule, Account()->statisticsData.relativeWinRate);
  const float x = float(QRandomGenerator::global()->generateDouble());
  matchDifficulty = SkillBasedSearch::DifficultyOf(rule, playerTier, x);
  FindMatch(matchDifficulty);
  Clock().Delay(this, rule.CancellationDelay, [this] { FallBackToPlainSearch(); });
  Analytics()->GameAnalyticsDesign("MMR", EnumName(playerTier), EnumName(*matchDifficulty),
                                   "START-MATCHMAKING");
}

void Panel_MatchMaking::FallBackToPlainSearch() {
  if (matchmakerState != MathmakerState::Finding) return;
  FindMatch({});  // its ticket takes the place of the one before
}

// Found

void Panel_MatchMaking::MatchFound(const EventBroker::Difficulties* difficulties,
                                   const EventBroker::PlayersByUserId& cards) {
  matchmakerState = MathmakerState::Found;
  Clock().Cancel(delayedRequest);
  Texts()->OnboardingActionHappened(OnboardingState::MatchmakingFoundMatch);
  Profile()->Book(CurrencyType::Coin, -matchMakerData.betAmount);
  if (matchMakerData.isParty && Party()->IsPartyLeader())
    Analytics()->GameAnalyticsDesign("Party", "PartyMatch",
                                     QString::number(Party()->onlinePartyMembers.Size()),
                                     EnumName(matchMakerData.arena_Type));
  ReportOutcome("FIND-MATCHMAKING");

  closeButton = false;
  isWaiting = false;
  findImage = false;
  vsImage = true;
  hasReward = true;
  Clock().Delay(this, MatchEntry::startPatience, [this] { closeButton = true; });
  Clock().Delay(this, foundDelay, [this, cards] { SetFoundPlayerAvatars(cards); });
  Clock().Delay(this, curtainDelay, [this] {
    isWaiting = false;
    RunCoinParticles();
    CurtainAnimation();
  });
  if (difficulties && matchDifficulty) {
    const bool isMixed = std::any_of(difficulties->begin(), difficulties->end(),
                                     [&](const auto& other) { return other.second != matchDifficulty; });
    Analytics()->GameAnalyticsDesign("MMR", EnumName(playerTier), EnumName(*matchDifficulty),
                                     isMixed ? "Off" : "On", ElapsedBucket());
  }
  AudioManager::Instance().Play("MATCH-FOUND");
  Analytics()->GameAnalyticsResource(false, CurrencyType::Coin, matchMakerData.betAmount, "Entry_Fee", true);
}

void Panel_MatchMaking::SetFoundPlayerAvatars(const EventBroker::PlayersByUserId& cards) {
  int place = firstOpponent;
  for (const auto& [id, player] : cards) {
    const bool isKnown = id == Account()->userModel->velmoraNumericId ||
                         matchMakerData.partyMembers.Contains(player.RealtimeName());
    if (!isKnown && place < items.size()) items.at(place++)->SetForFound(player);
  }
}

void Panel_MatchMaking::RunCoinParticles() {
  for (int i = 0; i < items.size(); ++i) items.at(i)->SetBetToZero();
  winnerRewardText = Amount(arenaItemData.prize);
}

void Panel_MatchMaking::CurtainAnimation() {
  AudioManager::Instance().Play("OPEN-VS-FIND");
  const auto scaleTo = [this](double end, double duration, GameClock::Call next) {
    Clock().Tween(
        this, duration, QEasingCurve::InOutQuad,
        [this, start = double(vsScale), end](double progress) { vsScale = start + (end - start) * progress; },
        std::move(next));
  };
  scaleTo(1.5, 0.1, [=, this] {
    scaleTo(0.8, ItemsOutgoingTime, [=] {
      AudioManager::Instance().Play("GET-CAPTURED");
      scaleTo(1, ItemsIngoingTime, {});
    });
  });
}

// What was taken for it is the player's again.
void Panel_MatchMaking::FoundMatchLost() {
  if (matchmakerState == MathmakerState::Found) Profile()->Book(CurrencyType::Coin, matchMakerData.betAmount);
  Coordinator().OpenHome();  // in place of this
  Coordinator().ShowNotice(Texts()->GetErrorsLocalizedString("starting_match_fail"));
}

void Panel_MatchMaking::MatchStarted(const GameState& state) {
  const bool isPair = state.MatchConfig.playerCount == 2;
  Analytics()->GameAnalyticsDesign(
      "Match", (isPair ? "Online_2_" : "Online_4_") + EnumName(matchMakerData.arena_Type), "START",
      QString::number(Account()->userModel->level), Entry()->CurrentMatchId());
  OnlineMatchStart::Open(state);
}

// The party

void Panel_MatchMaking::SearchTogether(MatchmakerData request, const Cards& members) {
  const auto& party = Party()->GetParty();
  if (!party) return;  // the connection has just gone
  request.SetAsPartyMatchmaker({}, party->Leader.Username);
  request.SetPartyMemberUserSmallDatas(members);
  request.isLeader = false;
  MatchmakerData sent = request;
  sent.partyMembersBlockedList.Clear();  // a message has its limit
  Party()->SendPartyOpCode(PartyOpCodes::StartMatchMaker, sent);
  request.SetAsLeader();
  Coordinator().OpenPanel<Panel_MatchMaking>(false)->Setup(request);
}

// It costs what he has agreed to, whatever the leader says.
void Panel_MatchMaking::FollowLeader(MatchmakerData request) {
  request.betAmount = Party()->agreed->betAmount;
  Coordinator().OpenPanel<Panel_MatchMaking>(false)->Setup(request);
}

void Panel_MatchMaking::HandleReceivedPartyData(PartyOpCodes opCode, const QByteArray& data) {
  const QString payload = QString::fromUtf8(data);
  GlobalLogger::Log("Panel_MatchMaking :: " + EnumName(opCode));
  if (matchmakerState == MathmakerState::Found) return;
  switch (opCode) {
    case PartyOpCodes::StartMatchMaker:
      return FollowLeader(FromJsonText<MatchmakerData>(payload));
    case PartyOpCodes::ReadyStatus:
      Launch("who came late", TakeAlongWhoIsReady());
      return;
    case PartyOpCodes::FullPartyMatchCreated:
      Launch("the party's match", ServiceLocator::Find<Matchmaking>()->PartyMemberJoinFullPartyMatch(
                                      FromJsonText<FullPartyMatchData>(payload)));
      return;
    case PartyOpCodes::FullPartyMatchJoined:
      if (const auto made = partysMatch.Take())
        Launch("the party's match",
               ServiceLocator::Find<Matchmaking>()->PartyLeaderJoinFullPartyMatch(*made));
      return;
    case PartyOpCodes::NotReadyStatus:
    case PartyOpCodes::PartyMemberLeftMatchmaking:
      return GoOnWithout({RealtimeNameOf(FromJsonText<QString>(payload))});
    default:
      return;
  }
}

// Who comes late sees that the search is on, and who is ready.
void Panel_MatchMaking::TellNewcomers() const {
  if (matchMakerData.isLeader)
    Party()->SendPartyOpCode(PartyOpCodes::ReadyStatusAlert, PartyOpCodes::StartMatchMaker);
  else
    Party()->SendPartyOpCode(PartyOpCodes::ReadyStatus, Account()->userModel->velmoraNumericId);
}

// Whoever comes or goes ends the party's ticket. The next one speaks for all who are there.
void Panel_MatchMaking::SearchForParty() {
  if (!matchMakerData.isLeader || matchmakerState != MathmakerState::Finding || partysMatch.IsAwaited())
    return;
  Clock().Cancel(delayedRequest);  // it would speak for them, too
  PutOutUndecided();
  isAwaiting = AwaitsNewcomers();
  if (isAwaiting) return;
  if (matchMakerData.partyMembers.Size() == matchMakerData.playerNumber)
    return void(Launch("the party's match", MakePartysMatch()));
  Search([request = matchMakerData] {
    return ServiceLocator::Find<Matchmaking>()->FindMatchPartyRequest(
        request.playerNumber, int(request.arena_Type), request.arenaID, request.partyMembers);
  });
}

QList<UserPresence> Panel_MatchMaking::Newcomers() const {
  QList<UserPresence> present = Party()->onlinePartyMembers.Values();
  present.removeIf(
      [this](const auto& member) { return matchMakerData.partyMembers.Contains(member.Username); });
  return present;
}

// Who stays all the same, say because he hears nothing, is removed by the server: the ticket speaks for all.
void Panel_MatchMaking::PutOutUndecided() const {
  for (const UserPresence& member : Newcomers()) {
    const double undecided = Party()->UndecidedFor(member.Username);
    if (undecided >= newcomersTime + farewellTime)
      Party()->RemovePartyPlayer(member);
    else if (undecided >= newcomersTime)
      Party()->KickPartyPlayer(member.Username);
  }
}

bool Panel_MatchMaking::AwaitsNewcomers() const {
  return std::ranges::any_of(Newcomers(), [](const UserPresence& member) {
    return Party()->UndecidedFor(member.Username) < newcomersTime + farewellTime;
  });
}

// It may be that none can be made, or that nobody comes into it.
QCoro::Task<> Panel_MatchMaking::MakePartysMatch() {
  Clock().Delay(this, MatchEntry::startPatience, [this] { SearchAnew(); });
  co_await partysMatch.Make(matchMakerData, matchMakerData.partyMembers);
}

void Panel_MatchMaking::SearchAnew() {
  partysMatch.Take();
  QStringList missing = matchMakerData.partyMembers.Keys();
  for (const auto& [userId, member] : Party()->onlinePartyMembers) missing.removeAll(member.Username);
  GoOnWithout(missing);
}

// All search anew, with him.
QCoro::Task<> Panel_MatchMaking::TakeAlongWhoIsReady() {
  if (!matchMakerData.isLeader) co_return;
  const QPointer self(this);
  const auto party = Party();
  Cards members = matchMakerData.partyMembers;
  const QList<UserPresence> present = party->onlinePartyMembers.Values();
  for (const UserPresence& member : present) {
    if (!party->IsReady(member.Username) || members.Contains(member.Username)) continue;
    const UserSmallData card = co_await PartyRecords::CardOf(member.Username);
    if (!self) co_return;
    if (party->IsReady(member.Username)) members[member.Username] = card;  // he may have gone meanwhile
  }
  const bool isSame = members.Size() == matchMakerData.partyMembers.Size();
  if (!isSame && matchmakerState == MathmakerState::Finding) SearchTogether(matchMakerData, members);
}

// The search goes on without those members. A match that was found, or made, begins without them anyway.
void Panel_MatchMaking::GoOnWithout(const QStringList& usernames) {
  if (matchmakerState == MathmakerState::Found || partysMatch.IsAwaited()) return;
  MatchmakerData remaining = matchMakerData;
  for (const QString& username : usernames) remaining.partyMembers.Remove(username);
  const bool isSame = remaining.partyMembers.Size() == matchMakerData.partyMembers.Size();
  if (isSame) return SearchForParty();
  Coordinator().OpenPanel<Panel_MatchMaking>(false)->Setup(remaining);
}

void Panel_MatchMaking::PlayersLeft(const QList<PartyPlayer>& players) {
  QStringList usernames;
  for (const PartyPlayer& player : players) usernames += player.Username;
  for (const QString& username : usernames) Launch("who gave up", ShowWhoGaveUp(username));
  GoOnWithout(usernames);
}

void Panel_MatchMaking::PartyClosed(bool wasLeader) {
  if (matchmakerState == MathmakerState::Found) return;
  Coordinator().OpenHome();  // in place of this
  if (!wasLeader)
    Coordinator().CreateToastMsg(Texts()->GetGeneralLocalizedString("gameroom_closed_manager_error"));
}

QCoro::Task<> Panel_MatchMaking::ShowWhoGaveUp(QString nakamaUsername) {
  const auto users = ServiceLocator::Find<UserRecords>();
  ShowCardToast(co_await users->GetUserSmallDataByUsername(nakamaUsername), "gave_up");
}

// Closing

void Panel_MatchMaking::Close() {
  AudioManager::Instance().Play("BUTTON");
  ReportOutcome("CANCEL-MATCHMAKING");
  Launch("cancelling the search", Cancel(matchMakerData));
  Coordinator().OpenHome();  // in place of this
}

// Nobody is left waiting for a player who doesn't look. A match that was found begins all the same, and is
// found again.
void Panel_MatchMaking::OnPause() {
  if (matchmakerState == MathmakerState::Finding) Close();
}

QCoro::Task<> Panel_MatchMaking::Cancel(MatchmakerData request) {
  if (request.isParty && !request.isLeader)
    Party()->SendPartyOpCode(PartyOpCodes::PartyMemberLeftMatchmaking,
                             Account()->userModel->velmoraNumericId);
  co_await ServiceLocator::Find<Matchmaking>()->CancelMatchmaking();
}

// What the operators learn

QString Panel_MatchMaking::ElapsedBucket() const {
  return QString::number(startTime.secsTo(Clock().UtcNow()) / 10 * 5);
}

void Panel_MatchMaking::Report(const QString& step, const QString& detail) const {
  Analytics()->GameAnalyticsDesign("Match", HasFourPlaces() ? "Online_4" : "Online_2", step,
                                   EnumName(matchMakerData.arena_Type), detail);
}

void Panel_MatchMaking::ReportOutcome(const QString& step) const {
  const bool namesDifficulty =
      HasFourPlaces() && matchMakerData.arena_Type == Arena_Type::Arena_Tehran && matchDifficulty;
  Report(namesDifficulty ? step + '_' + EnumName(*matchDifficulty) : step, ElapsedBucket());
}
