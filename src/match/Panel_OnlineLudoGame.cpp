#include "match/Panel_OnlineLudoGame.h"

#include "engine/GlobalVariables.h"
#include "engine/OnlineCommandInvoker.h"
#include "engine/RerollSurcharge.h"
#include "frame/ClientCoordinator.h"
#include "model/AccountManager.h"
#include "model/EventBroker.h"
#include "model/GameConfigurationManager.h"
#include "platform/Guarded.h"
#include "platform/Settings.h"
#include "realtime/MatchChannel.h"
#include "services/analytics/BIManager.h"
#include "services/assets/AssetLoader.h"
#include "services/audio/AudioManager.h"
#include "services/texts/UtilityService.h"

namespace {

constexpr double closePartyAfter = 3;
constexpr int timeOutsUntilAutoPlay = 3;

std::shared_ptr<MatchChannel> Channel() {
  return ServiceLocator::Find<MatchChannel>();
}
void ShowError(double seconds, const char* message) {
  const auto texts = Texts();
  Coordinator().ShowMessage(texts->GetGeneralLocalizedString("error"),
                            texts->GetGeneralLocalizedString(message), false, seconds);
}

}  // namespace

void Panel_OnlineLudoGame::Setup(PlayerGameID playerID, const PlayerCards& players, const GameState& state,
                                 bool isRejoin) {
  const QString party = ServiceLocator::Find<Parties>()->GetPartyID();
  Clock().Delay(qApp, closePartyAfter, [party] { TryCloseParty(party); });
  selfID = playerID;
  gameState = state;
  GlobalVariables::gamePlatform = GamePlatform::Online;
  ShowBoardBackground(Account()->userModel->currentBoard);
  Configuration()->AllPlayerUserSmallData = players;
  ServiceLocator::Find<MatchCounters>()->OnboardingActionHappened(OnboardingState::LudoBoardShown);
  MatchPlayerCount = players.Size();
  if (MatchPlayerCount != 2 && MatchPlayerCount != 4) return LeaveUnshowableMatch();

  ShowArena();
  RegisterEvents();
  onUpdateWallet(*Account()->wallet);
  voiceCtrl.Setup(playerID, MatchPlayerCount, Channel()->CurrentMatchId(),
                  players.Get(playerID).isVoiceChatEnabled);
  Coordinator().UpdateSelfStatus(FriendStatus::OnlineMatch);
  Presenter()->Setup(playerID, GamePlatform::Online);
  Presenter()->GenerateOrder(int(playerID));
  SetupPresenters(players);
  reactions.Setup(playerID);

  // A rejoined match is restored by whoever rejoined it, and goes on from there.
  if (isRejoin && !Configuration()->DisplayMatchStartAnimAtRejoin) return StartGame(&gameState, [] {});
  ShowStartBanner(players, [this] {
    StartGame(&gameState, [this] { ServiceLocator::Find<OnlineCommandInvoker>()->StartOnlineMatch(this); });
  });
}

void Panel_OnlineLudoGame::LeaveUnshowableMatch() {
  Channel()->SendMatchState(OpCodes::Disconnect);
  DestroyPanel();
  Coordinator().OpenHome();
  ShowError(2, "return_to_previous_game_failed");
}

void Panel_OnlineLudoGame::ShowArena() {
  arenaItemData = Configuration()->ArenaAt(MatchPlayerCount, GlobalVariables::CurrentArenaIndex());
  arenaIcon = ServiceLocator::Find<AssetLoader>()->GetArenaSprite_UiIcon(arenaItemData.arenaIndex);
  arenaDataBetAmountText =
      UtilityService::GetNumericDisplayAmountFromRaw(QString::number(arenaItemData.prize));
}

void Panel_OnlineLudoGame::SetupPresenters(const PlayerCards& players) {
  AudioManager::Instance().Stop("MUSIC");  // a rejoined match has no banner that would
  for (const auto& [seat, place] : Presenter()->Order())
    GlobalLogger::Log(QStringLiteral("<color=green>%1</color> : <color=yellow>%2</color>")
                          .arg(EnumName(place), EnumName(seat)));
  AvatarPresenter::MuteAction mute;
  if (voiceCtrl.isVoiceChatEnabled)
    mute = [this](PlayerGameID seat, bool muted) { voiceCtrl.SetMuteOtherByPlayerID(seat, muted); };
  Presenter()->SetupPresenters(players, mute, voiceCtrl.isVoiceChatEnabled);
}

void Panel_OnlineLudoGame::RegisterEvents() {
  const auto events = Events();
  events->WalletUpdated.Add(this, [this](const Wallet& wallet) { onUpdateWallet(wallet); });
  events->PlayerSurrenderMatch.Add(this, [this](PlayerGameID seat) { KillPlayer(seat); });
  events->SocketClosed.Set(this, [this] { DestroyPanel(); });
  ServiceLocator::Find<NakamaConnection>()->ExpectTurns(true);
  // Until the banner is over: then the vote follows it.
  events->VotingDataChanged.Set(this, [this](const VoteData& data) { gameState.VoteData = data; });
}

void Panel_OnlineLudoGame::onUpdateWallet(const Wallet& wallet) {
  GlobalLogger::Log("WALLETUPDATED CALLED");
  const qint64 gems = std::max<qint64>(0, wallet.GetCurrency(CurrencyType::Gem));
  gemAmountText = UtilityService::GetNumericDisplayAmountFromRaw(QString::number(gems));
}

// Two players have nothing to vote on.
void Panel_OnlineLudoGame::StartGame(const GameState* state, Action doneAction) {
  Trace("Function Name : StartGame");
  VoteData voting = state ? state->VoteData : VoteData();
  if (MatchPlayerCount != 4) {
    voting.VotingState = MatchVoteState::VotingFinished;
    voting.Result = VoteType::Oppose;
  }
  vote.Setup(selfID, voting);
  Coordinator().UpdateProfileData();
  Presenter()->Model_StartGame(std::move(doneAction));
}

// Automatic play

void Panel_OnlineLudoGame::ProcessInputState(DoneActionType type, PlayerGameID player) {
  if (playerState == PlayerState::Auto || player != selfID) return;
  GlobalLogger::Log("<color=magenta>PROCESSING INPUT STATE</color>");
  playerAutoActionCounter = type == DoneActionType::Clicked ? 0 : playerAutoActionCounter + 1;
  if (playerAutoActionCounter == timeOutsUntilAutoPlay) SwitchState();
}

void Panel_OnlineLudoGame::SwitchState() {
  const bool toManual = playerState == PlayerState::Auto;
  GlobalLogger::Log(toManual ? "<color=magenta>GOING TO MANUAL</color>"
                             : "<color=magenta>GOING TO AUTO</color>");
  playerAutoActionCounter = 0;
  OnPlayerStateUpdate(toManual ? PlayerState::Manual : PlayerState::Auto);
}

void Panel_OnlineLudoGame::ExitFromAutoPlayState() {
  if (playerState == PlayerState::Manual) return;
  GlobalLogger::Log("<color=magenta>EXIT AUTO MODE</color>");
  SwitchState();
}

void Panel_OnlineLudoGame::OnPlayerStateUpdate(PlayerState state) {
  playerState = state;
  Panel_LudoGame::OnPlayerStateUpdate(state);
}

// Rolling again

BundleCost Panel_OnlineLudoGame::GetPlayerRerollCost() const {
  if (acceptedReroll) return *acceptedReroll;
  const int paid = KeyValueStore::Instance().Get(Settings::PaidRerolls);
  BundleCost price = UtilityService::GetCostToUse(Configuration()->rerollCost);
  if (price.bundleCostType != CurrencyType::TokenReroll) price.amount += RerollSurcharge(paid);
  return price;
}

void Panel_OnlineLudoGame::OnRerollOption(PlayerGameID playerID, bool threeSix, AnswerAction doneAction) {
  Presenter()->HandleCachedDicesPulseAnimation(threeSix, playerID);
  if (playerState == PlayerState::Auto) return;
  Trace("Function Name : OnRerollOption", Qt::red);
  acceptedReroll.reset();
  const BundleCost price = GetPlayerRerollCost();
  const auto answer = [this, price, doneAction = std::move(doneAction)](bool accepted) {
    if (accepted) CloseTooltip();
    const bool pays = accepted && CanPay(price);
    if (accepted && !pays) ShowError(1.5, "not_enough_gem");
    if (pays) acceptedReroll = price;  // what was agreed on is what is charged
    doneAction(pays);
  };
  Presenter()->OnRerollOption(playerID, answer, price);
}

bool Panel_OnlineLudoGame::CanPay(const BundleCost& price) const {
  return price.bundleCostType != CurrencyType::Gem ||
         Account()->wallet->GetCurrency(CurrencyType::Gem) >= price.amount;
}

void Panel_OnlineLudoGame::RollDiceResult(PlayerGameID playerID, const QList<int>& values, bool isReroll,
                                          Action doneAction) {
  if (playerID == selfID && isReroll) ChargeReroll();
  Panel_LudoGame::RollDiceResult(playerID, values, isReroll, std::move(doneAction));
}

// Where the server takes the price with the roll, the wallet follows here; else the purchase has done it.
void Panel_OnlineLudoGame::ChargeReroll() {
  const BundleCost price = GetPlayerRerollCost();
  acceptedReroll.reset();
  if (price.bundleCostType != CurrencyType::TokenReroll) {
    KeyValueStore& store = KeyValueStore::Instance();
    store.Set(Settings::PaidRerolls, store.Get(Settings::PaidRerolls) + 1);
  }
  if (Configuration()->UseServerAuthoritativeReroll) Channel()->OnRerollPaid(price);
}

// The players

void Panel_OnlineLudoGame::KillPlayer(PlayerGameID playerID) {
  // The others learn who gave up.
  Coordinator().OnPlayerIDSurrendered(playerID,
                                      Configuration()->AllPlayerUserSmallData.Get(playerID).currentAvatar);
  Panel_LudoGame::KillPlayer(playerID);
}

void Panel_OnlineLudoGame::CloseTooltip() {
  Panel_LudoGame::CloseWhatIsOpen();
}

bool Panel_OnlineLudoGame::CloseWhatIsOpen() {
  const bool votes = vote.card != MatchVoteManager::NoCard;
  if (votes) vote.CloseCard();
  return votes || reactions.socialInteraction.ClosePickers() || Panel_LudoGame::CloseWhatIsOpen();
}

// The end

void Panel_OnlineLudoGame::FinishGame(PlayerGameID playerID, const QList<MatchPlayer>& others,
                                      bool matchCanceled, int rerollNumber) {
  Trace("Function Name : FinishGame , winnerId : " + EnumName(playerID) + " ", Qt::red);
  ServiceLocator::Find<MatchCounters>()->OnboardingActionHappened(OnboardingState::MatchFinishAnimation);
  ReportEnd(playerID, matchCanceled, rerollNumber);
  vote.CloseCard();  // the result comes over a free table
  reactions.socialInteraction.ClosePickers();
  QList<MatchPlayer> opponents = others;
  if (matchCanceled) {  // nobody won: the result shows the player among the others
    playerID = selfID;
    opponents.clear();
    for (const auto& [seat, player] : gameState.PlayerByGameID)
      if (PlayerGameID(seat) != selfID) opponents.append(player);
  }
  Presenter()->Model_FinishGame(playerID, opponents, matchCanceled, [this] { DestroyPanel(); });
}

void Panel_OnlineLudoGame::ReportEnd(PlayerGameID winner, bool matchCanceled, int rerollNumber) const {
  const auto analytics = Analytics();
  const auto account = Account();
  const QString kind = QStringLiteral("Online_%1_%2").arg(MatchPlayerCount).arg(EnumName(arenaItemData.type));
  analytics->GameAnalyticsDesign("Match", kind, matchCanceled ? "CANCEL" : "FINISH",
                                 QString::number(account->userModel->level), Channel()->CurrentMatchId());
  if (rerollNumber != -1)
    analytics->GameAnalyticsProgression(
        winner == selfID ? GAProgressionStatus::Complete : GAProgressionStatus::Fail,
        QString::number(account->statisticsData.gamesPlayed),
        QString::number(account->wallet->GetCurrency(CurrencyType::Coin)), QString::number(rerollNumber));
  if (matchCanceled || winner != selfID) return;
  const auto gain = [&](CurrencyType currency, int amount) {
    analytics->GameAnalyticsResource(true, currency, amount, "MATCH_RANK_1", true);
  };
  gain(arenaItemData.bundleRewardType, arenaItemData.prize);
  gain(CurrencyType::XP, arenaItemData.xp);
  if (Configuration()->TournamentRuns()) gain(CurrencyType::CRC, arenaItemData.CRC);
}

void Panel_OnlineLudoGame::TearDown() {
  const auto events = Events();
  events->WalletUpdated.Remove(this);
  events->PlayerSurrenderMatch.Remove(this);
  events->SocketClosed.Remove(this);
  ServiceLocator::Find<NakamaConnection>()->ExpectTurns(false);
  vote.Close();
  reactions.Close();
  voiceCtrl.Leave();
}

void Panel_OnlineLudoGame::TryCloseParty(const QString& id) {
  const auto party = ServiceLocator::Find<Parties>();
  if (party->IsPartyLeader() && party->GetPartyID() == id) Launch("closing the party", party->CloseParty());
}

// The app in the background

void Panel_OnlineLudoGame::OnPause() {
  if (!shown) return;  // its result is looked at, or the next connection is on its way
  GlobalLogger::Log("PAUSE True");
  Channel()->SendMinimizeOrReOpenState(OpCodes::Disconnect);
  voiceCtrl.Leave();
  ReportConnection();
  outTime = Clock().UtcNow();
}

// Whoever was away finds the match again through a new connection.
void Panel_OnlineLudoGame::OnResume() {
  GlobalLogger::Log("PAUSE False");
  if (!outTime || !shown) return;
  const bool wasAway = std::exchange(outTime, std::nullopt)->msecsTo(Clock().UtcNow()) > 0;
  if (wasAway) {
    ServiceLocator::Find<NakamaConnection>()->ResetSocket();
    return DestroyPanel();
  }
  Channel()->SendMinimizeOrReOpenState(OpCodes::ReopenGame);
  voiceCtrl.RejoinRoom();
  ReportConnection();
}

void Panel_OnlineLudoGame::ReportConnection() const {
  Analytics()->GameAnalyticsDesign("MatchConnectionAction", "DC", EnumName(arenaItemData.type));
}
