#include "screens/matchmaking/Panel_MatchMaking.h"

#include "engine/GlobalVariables.h"
#include "frame/ClientCoordinator.h"
#include "model/AccountManager.h"
#include "model/GameConfigurationManager.h"
#include "realtime/NakamaManager.h"
#include "realtime/party/PartyPlayer.h"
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

std::shared_ptr<NakamaManager> Server() {
  return ServiceLocator::Find<NakamaManager>();
}

ArenaItemData ArenaOf(const MatchmakerData& request) {
  const auto configuration = Configuration();
  for (const ArenaItemData& arena :
       request.playerNumber == 4 ? configuration->ArenaItemsFourPlayer : configuration->ArenaItemsTwoPlayer)
    if (arena.id == request.arenaID) return arena;
  return {};
}

QString Amount(qint64 amount) {
  return UtilityService::GetNumericDisplayAmountFromRaw(QString::number(amount));
}

}  // namespace

void Panel_MatchMaking::Setup(const MatchmakerData& request) {
  Coordinator().UpdateSelfStatus(FriendStatus::Matchmaking);
  matchMakerData = request;
  matchmakerState = MathmakerState::Finding;
  startTime = Clock().UtcNow();
  arenaItemData = ArenaOf(request);
  ShowArena();
  ShowSponsor();
  for (int i = 0; i < (IsFourPlayer() ? 4 : 2); ++i) items.Append(new MatchMakingItem);

  GameClock& clock = Clock();
  clock.Delay(this, searchPictureDelay, [this] { findImage = true; });
  clock.Delay(this, searchPictureDelay + AfterCurtainStartTime, [this] { closeButton = true; });
  clock.Delay(this, AfterCurtainStartTime, [this] { MoveItemsIn(); });
  clock.Delay(this, AfterCurtainStartTime, [this] { matchMakerData.isParty ? PartySetup() : NormalSetup(); });
  clock.Every(this, 0, tipInterval, [this] { ShowTip(); });

  Texts()->OnboardingActionHappened(OnboardingState::MatchmakingShown);
  const auto events = Events();
  events->FoundMatch.Add(this, [this](const auto&, const auto* difficulties, const auto& cards) {
    if (matchmakerState == MathmakerState::Finding) MatchFound(difficulties, cards);
  });
  events->StartMatch.Add(this, [this](const GameState& state) { MatchStarted(state); });
  events->ReceivedPartyData.Add(
      this, [this](PartyOpCodes opCode, const QByteArray& data) { HandleReceivedPartyData(opCode, data); });
  events->PartyClosed.Add(this, PartyClosed);
  events->ReceivedLeaves.Add(this, [](const QList<PartyPlayer>& players) {
    for (const PartyPlayer& player : players) Launch("who gave up", ShowWhoGaveUp(player.Username));
  });

  QRandomGenerator& random = *QRandomGenerator::global();
  fakeFoundRandomTime = {random.bounded(fakeFoundTime[0] - 5, fakeFoundTime[0] + 5),
                         random.bounded(fakeFoundTime[1] - 20, fakeFoundTime[1] + 25)};
  itemIndexs = request.isParty ? QList<int>{2, 3} : QList<int>{1, 2, 3};
  UtilityService::ShuffleList(itemIndexs);
  Server()->SetLastMatchPartyState(request.isParty ? request.partyMembers.Size() : -1);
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
    if (member.velmoraNumericId != Account()->userModel->id && place < items.size())
      items.at(place++)->SetForStart(member, matchMakerData.betAmount);
  while (place < items.size()) items.at(place++)->SetForStart();
  ShowSelf();
  Clock().Every(this, 0, 1, [this] { Tick(); });

  GlobalLogger::Log(matchMakerData.isLeader ? "Panel_MatchMaking Setup I am the Leader of party"
                                            : "Panel_MatchMaking Setup I am not the Leader of party");
  if (!matchMakerData.isLeader) return;
  Search([request = matchMakerData] {
    return Server()->FindMatchPartyRequest(request.playerNumber, int(request.arena_Type), request.arenaID,
                                           request.partyMembers);
  });
}

void Panel_MatchMaking::Tick() {
  if (matchmakerState != MathmakerState::Finding) return;
  ++timer;
  const auto texts = Texts();
  const QString seconds = LudoExtension::ToFixFarsi(QStringLiteral("%1").arg(timer, 2, 10, QChar(u'0')));
  timePassedText = texts->GetGeneralLocalizedString("time_elapsed") + " : " + seconds + ' ' +
                   texts->GetGeneralLocalizedString("seconds");
  if (IsFourPlayer() && fakeCounter < 2 && timer >= fakeFoundRandomTime[fakeCounter])
    items.at(itemIndexs[fakeCounter++])->SetFakeFound();
}

// Searching

void Panel_MatchMaking::FindMatch(std::optional<MatchDifficulty> difficulty) {
  Search([request = matchMakerData, difficulty] {
    return Server()->FindMatchRequest(request.playerNumber, int(request.arena_Type), request.arenaID,
                                      difficulty);
  });
}

// The configuration may hold requests back for a while. A cancelled search sends none.
void Panel_MatchMaking::Search(std::function<QCoro::Task<>()> request) {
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
  Clock().Cancel(delayedRequest);
  Launch("widening the search", Cancel(matchMakerData));
  Clock().NextFrame(this, [this] { FindMatch({}); });
}

// Found

void Panel_MatchMaking::MatchFound(const EventBroker::Difficulties* difficulties,
                                   const EventBroker::PlayersByUserId& cards) {
  matchmakerState = MathmakerState::Found;
  Texts()->OnboardingActionHappened(OnboardingState::MatchmakingFoundMatch);
  Account()->wallet->AddCurrency(CurrencyType::Coin, -matchMakerData.betAmount);
  if (matchMakerData.isParty && Server()->IsPartyLeader())
    Analytics()->GameAnalyticsDesign("Party", "PartyMatch",
                                     QString::number(Server()->onlinePartyMembers.Size()),
                                     EnumName(matchMakerData.arena_Type));
  ReportOutcome("FIND-MATCHMAKING");

  closeButton = false;
  isWaiting = false;
  findImage = false;
  vsImage = true;
  hasReward = true;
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
    const bool isKnown = id == Account()->userModel->id ||
                         matchMakerData.partyMembers.Contains("Tarnwick_" + player.velmoraNumericId);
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

void Panel_MatchMaking::MatchStarted(const GameState& state) {
  const bool isPair = state.MatchConfig.playerCount == 2;
  Analytics()->GameAnalyticsDesign(
      "Match", (isPair ? "Online_2_" : "Online_4_") + EnumName(matchMakerData.arena_Type), "START",
      QString::number(Account()->userModel->level), Server()->CurrentMatchId());
  Coordinator().Flows().OpenOnlineMatch(state);
}

// The party

void Panel_MatchMaking::HandleReceivedPartyData(PartyOpCodes opCode, const QByteArray& data) {
  if (opCode != PartyOpCodes::PartyMemberLeftMatchmaking) {
    GlobalLogger::Log(opCode == PartyOpCodes::PartyLeaderLeftMatchmaking
                          ? QStringLiteral("Panel_MatchMaking :: PartyLeaderLeftMatchmaking")
                          : "Reviced Irrelevant Party Data in Panel_MatchMaking :: " + EnumName(opCode));
    return;
  }
  GlobalLogger::Log("Panel_MatchMaking :: PartyMemberLeftMatchmaking");
  if (matchmakerState == MathmakerState::Found) return;  // the match begins without that member
  MatchmakerData remaining = matchMakerData;
  remaining.partyMembers.Remove("Tarnwick_" + FromJsonText<QString>(QString::fromUtf8(data)));
  Coordinator().OpenPanel<Panel_MatchMaking>(false)->Setup(remaining);
}

void Panel_MatchMaking::PartyClosed(bool wasLeader) {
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

QCoro::Task<> Panel_MatchMaking::Cancel(MatchmakerData request) {
  const auto server = Server();
  if (!request.isParty || request.isLeader) co_return co_await server->CancelMatchmaking();
  server->SendPartyOpCode(PartyOpCodes::PartyMemberLeftMatchmaking, Account()->userModel->id);
  co_await server->LeaveParty();
}

// What the operators learn

QString Panel_MatchMaking::ElapsedBucket() const {
  return QString::number(startTime.secsTo(Clock().UtcNow()) / 10 * 5);
}

void Panel_MatchMaking::Report(const QString& step, const QString& detail) const {
  Analytics()->GameAnalyticsDesign("Match", IsFourPlayer() ? "Online_4" : "Online_2", step,
                                   EnumName(matchMakerData.arena_Type), detail);
}

void Panel_MatchMaking::ReportOutcome(const QString& step) const {
  const bool namesDifficulty =
      IsFourPlayer() && matchMakerData.arena_Type == Arena_Type::Arena_Tehran && matchDifficulty;
  Report(namesDifficulty ? step + '_' + EnumName(*matchDifficulty) : step, ElapsedBucket());
}
