/*
 * Runs the end of a match as a chain of timed steps on the game clock. An offline match shows its
 * ending and then the close button. An online one goes on to the opponents, the rewards one by
 * one, the winner's crown and the boosters, where each step schedules the next and the last one
 * brings the close button. The ending, fixed in Begin before anything is scheduled, decides which
 * rewards and crown appear. A branch added to the chain must also end in ShowCloseButton, or the
 * player can't leave.
 */
#include "match/result/Popup_MatchResult.h"

#include "engine/GlobalVariables.h"
#include "frame/ClientCoordinator.h"
#include "match/result/MatchRewards.h"
#include "model/AccountManager.h"
#include "model/GameConfigurationManager.h"
#include "platform/GameClock.h"
#include "platform/LocalFiles.h"
#include "realtime/social/OwnClan.h"
#include "services/analytics/BIManager.h"
#include "services/assets/CosmeticLoader.h"
#include "services/audio/AudioManager.h"
#include "services/texts/UtilityService.h"

namespace {

constexpr double endingTime = 2.5;
constexpr double rewardDelay = 0.5;  // before each
constexpr double crownDelay = 0.5;
constexpr double settleDelay = 1.1;
constexpr double settleTime = 1;
constexpr double spawnDelay = 0.25;
constexpr double firstBoosterDelay = 1.6;

// Those that were active when the match started.
OrderedMap<BoosterType, Booster> StoredBoosters() {
  OrderedMap<BoosterType, Booster> boosters;
  const QString stored = LocalFiles::ReadTextData("booster");
  // Null text leaves the map empty, and the result then goes on as if no booster had been active.
  if (!stored.isNull()) Guarded("boosters of the match", [&] { ReadJsonText(stored, boosters); });
  return boosters;
}

}  // namespace

void Popup_MatchResult::Setup(bool playerWin) {
  Begin(playerWin ? YouWin : OpponentWins);
  ShowCloseButton(endingTime);
}

void Popup_MatchResult::Setup(const OnlineMatchResult& result) {
  Coordinator().UpdateSelfStatus(FriendStatus::Menu);
  Coordinator().UpdateProfileData();
  Begin(result.canceled ? MatchCanceled : result.winner == result.self ? YouWin : OpponentWins);
  online = true;
  levelUp = result.levelUp;
  // A canceled match brings no rewards, so it gets no boosters that could act on them.
  const Boosters active = result.canceled ? Boosters() : StoredBoosters();
  // The copy capture matters: result is a reference and the caller's object may be gone when the
  // delay ends.
  Clock().Delay(this, endingTime, [=, this] { SetUpMatchResult(result, active); });
}

void Popup_MatchResult::Begin(Ending how) {
  PlayPopupAnimation();
  ending = how;
  const auto user = Account()->userModel;
  const auto cosmetics = Cosmetics();
  selfName = UtilityService::GetCensorizedString(user->profileName);
  // A cosmetic that the lookup doesn't find leaves its picture empty.
  if (const auto avatar = cosmetics->GetAvatarData(user->currentAvatar)) selfAvatar = avatar->GetSprite();
  if (const auto frame = cosmetics->GetFrameData(user->currentFrame)) selfFrame = frame->GetSprite();
}

void Popup_MatchResult::SetUpMatchResult(const OnlineMatchResult& result, const Boosters& active) {
  resultShown = true;
  ShowOpponents(result);
  if (ending == MatchCanceled) return MovePlayersAndRrewardsUp({});
  // The arena is looked up by the player number that was stored when the match was opened, not by
  // the number of opponents in the result.
  ShowRewards(Configuration()->ArenaAt(GlobalVariables::LastMatchPlayerNumber(),
                                       GlobalVariables::CurrentArenaIndex()),
              active);
}

// A winner among three stands in the middle.
void Popup_MatchResult::ShowOpponents(const OnlineMatchResult& result) {
  QList<MatchPlayer> order = result.opponents;
  const auto isWinner = [&](const MatchPlayer& player) { return player.GameID == int(result.winner); };
  const auto found = std::find_if(order.begin(), order.end(), isWinner);
  // With the opponents A, B, W, the winner W moves from index 2 to 1, which gives A, W, B. With
  // one or two opponents the order stays.
  if (order.size() == 3 && found != order.end()) order.move(found - order.begin(), 1);
  for (const MatchPlayer& player : order) {
    opponents.Append(new MatchMakingItem);
    MatchMakingItem* item = opponents.at(opponents.size() - 1);
    item->ShowPlayer(player.SmallData);
    // Remembered for the crown. The check of the ending keeps a canceled match from crowning
    // anybody, whatever winner it names.
    if (isWinner(player) && ending == OpponentWins) winner = item;
  }
}

void Popup_MatchResult::ShowRewards(const ArenaItemData& arena, const Boosters& active) {
  const auto bi = Analytics();
  const bool won = ending == YouWin;
  const QList<BasicReward> earned = MatchRewards::Of(
      arena, won, ServiceLocator::Find<OwnClan>()->group.has_value(), Configuration()->TournamentRuns());
  if (won) bi->FirebaseCostumeEvent("MatchWin");
  for (qsizetype i = 0; i < earned.size(); ++i) {
    const BundleReward& reward = earned[i].bundleReward;
    // The extra goes to analytics here, cut to a whole number, while the row below is set up with
    // the plain reward.
    if (const float extra = MatchRewards::Extra(reward, active); extra > 0)
      bi->GameAnalyticsResource(true, reward.bundleRewardType, qint64(extra),
                                won ? "MATCH_RANK_1" : "MATCH_RANK_2_4", true);
    Clock().Delay(this, rewardDelay * double(i + 1), [this, item = earned[i]] {
      rewards.Append(new RewardItem);
      rewards.at(rewards.size() - 1)->SetupMatchReward(item);
    });
  }
  // Must come after the last reward's delay. With 4 rewards the last one appears at 2.0 seconds
  // and this step runs at 0.5 + 4 * 0.6 = 2.9.
  const double settled = rewardDelay + (rewardDelay + 0.1) * double(earned.size());
  Clock().Delay(this, settled, [this, active] { MovePlayersAndRrewardsUp(active); });
}

void Popup_MatchResult::MovePlayersAndRrewardsUp(const Boosters& active) {
  if (winner) Clock().Delay(this, crownDelay, [this] { winner->SetCrown(); });
  // Without boosters nothing is left to play, so the button comes at the moment when they would
  // have spawned, 2.1 seconds from here.
  if (active.IsEmpty()) return ShowCloseButton(settleDelay + settleTime);
  Clock().Delay(this, settleDelay + settleTime, [this, active] { SpawnBoosters(active); });
}

// They act one at a time, in this order.
void Popup_MatchResult::SpawnBoosters(const Boosters& active) {
  // Starts one step below zero so that the first active booster spawns at 0. Three of them come at
  // 0, 0.25 and 0.5 seconds; a missing type leaves no gap.
  double lastSpawn = -spawnDelay;
  for (const BoosterType type :
       {BoosterType::Purchasable, BoosterType::Algorithmic, BoosterType::GroupMatch}) {
    if (!active.Contains(type)) continue;
    lastSpawn += spawnDelay;
    Clock().Delay(this, lastSpawn,
                  [this, booster = active.At(type)] { boosters.Append(new BoosterEffect(booster)); });
  }
  // Has the same delay as the last spawn and is scheduled after it, so it counts on the clock
  // running equal delays in the order they were made.
  Clock().Delay(this, lastSpawn, [this] {
    AudioManager::Instance().Play("BOOSTER-SPAWN");
    for (int i = 0; i < boosters.size(); ++i) boosters.at(i)->Scale();
  });
  Clock().Delay(this, lastSpawn + firstBoosterDelay, [this] { PlayNextBooster(); });
}

void Popup_MatchResult::PlayNextBooster() {
  if (boosters.size() == 0) return ShowCloseButton(settleTime);
  QList<RewardItem*> struck;
  for (int i = 0; i < rewards.size(); ++i) struck += rewards.at(i);
  // Calls itself again through the callback: the first booster plays on all rewards, is removed
  // when done, and the next one moves up to index 0. The empty list ends the round.
  boosters.at(0)->Effect(struck, [this] {
    boosters.Remove(boosters.at(0));
    PlayNextBooster();
  });
}

void Popup_MatchResult::ShowCloseButton(double delay) {
  Clock().Delay(this, delay, [this] { closeButtonShown = true; });
}

void Popup_MatchResult::Close() {
  AudioManager::Instance().Play("BUTTON");
  Coordinator().OpenHome();
  TakeAway();
  // Comes after OpenHome, so that the level-up flow starts from the home screen. It reads a member
  // after TakeAway, so the popup must outlive that call.
  if (levelUp) Coordinator().Flows().OpenLevelUp();
}
