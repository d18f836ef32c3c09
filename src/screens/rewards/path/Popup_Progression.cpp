/*
 * Shows the path of levels and claims the chest of the first level that is still unclaimed. Setup
 * fills the path, unlocks it up to the player's level and launches the check, which sets ready and
 * the place to scroll to. ClaimReward renews the profile, claims, then unlocks and checks again,
 * so that the next chest can be offered. UnLockPath has to run before the check, which compares
 * against the level it stores.
 */
#include "screens/rewards/path/Popup_Progression.h"

#include "frame/ClientCoordinator.h"
#include "frame/campaigns/EnvResolverFactory.h"
#include "frame/purchases/Gifts.h"
#include "model/AccountManager.h"
#include "model/ClientState.h"
#include "model/ProgressionManager.h"
#include "platform/Guarded.h"
#include "realtime/InClaims.h"
#include "realtime/RewardClaims.h"
#include "screens/profile/Panel_Profile.h"
#include "screens/rewards/reveal/Popup_Chest.h"
#include "services/audio/AudioManager.h"
#include "services/texts/UtilityService.h"

// Levels above this one have no chest to claim.
static constexpr int lastChest = 75;

void Popup_Progression::Setup() {
  Appear();
  for (const auto& [reached, progression] : ServiceLocator::Find<ProgressionManager>()->progressionPath())
    levels.Append(new PathLevelProgressions(progression));
  UnLockPath();
  Launch("the level chests", CheckUnClaimedLevelChest());
  Coordinator().UpdateProfileData();
}

void Popup_Progression::UnLockPath() {
  level = Account()->userModel->level;
  for (int i = 0; i < levels.size(); ++i) levels.at(i)->unlocked = levels.at(i)->level <= level;
}

// Where the server can't tell what was claimed, nothing can be.
QCoro::Task<> Popup_Progression::CheckUnClaimedLevelChest() {
  const QPointer self(this);
  // If the request fails, this value stays and keeps ready false. The path then scrolls to the
  // player's own level: at level 12, the smaller of 76 and 12.
  int first = lastChest + 1;
  try {
    first = co_await ServiceLocator::Find<ProgressionManager>()->GetFirstUnclaimedLevel();
  } catch (const std::exception& error) {
    GlobalLogger::LogException("the level chests", error);
  }
  if (!self) co_return;
  // Both bounds are needed: at level 80 a failed request leaves 76, which is within the player's
  // level but past the last chest.
  ready = first <= level && first <= lastChest;
  if (auto* profile = Coordinator().PanelAtDepth<Panel_Profile>(1)) profile->progressionReady = ready.value();
  if (ready)
    cliamReadyLevelText = LudoExtension::ToFixFarsi(Texts()->GetCurrencyLocalizedString("level") + " " +
                                                    QString::number(first));
  ScrollToItem(first);
}

// Not beyond the player's own level.
void Popup_Progression::ScrollToItem(int wanted) {
  const int shown = std::min(wanted, level.value());
  // Searches from the end for the last level not above the one wanted, which relies on ascending
  // levels: among 1, 2, 5 and 10, a 7 stops at 5, place 2. An empty path gives -1.
  int place = levels.size() - 1;
  while (place > 0 && levels.at(place)->level > shown) --place;
  target = place;
}

void Popup_Progression::ClaimButton() {
  if (!claiming) Launch("a level's chest", ClaimReward(claims.Begin()));
}

// Only who has the level that the server knows can claim. Else the profile has just been renewed, and the
// next touch does.
QCoro::Task<> Popup_Progression::ClaimReward(Load) {
  const QPointer self(this);
  const auto account = Account();
  // Noted before the wait, as the renewal may change the account's level. If 7 becomes 8, nothing
  // is claimed this time and the path is just unlocked anew.
  const int knownLevel = account->userModel->level;
  const bool isRenewed = co_await Coordinator().UpdateProfileData();
  if (!isRenewed) co_return Gifts::TellWhyNot({});
  if (account->userModel->level == knownLevel) {
    const auto progress = ServiceLocator::Find<ProgressionManager>();
    // Asked again instead of kept from the check, since another claim may have come in between.
    const int first = co_await progress->GetFirstUnclaimedLevel();
    const Settled chest = co_await ClaimChest(first);
    // The mark is awaited, because the check below asks for the first unclaimed level again and
    // should find this one taken.
    if (chest)
      co_await Launch("a claimed level", progress->SetLevelProgress(first, true));
    else
      Gifts::TellWhyNot(chest);  // where it is taken already, the records have come anew
  }
  // The claim itself runs to its end without the popup; only the path needs it.
  if (!self) co_return;
  UnLockPath();
  co_await CheckUnClaimedLevelChest();
}

QCoro::Task<Settled> Popup_Progression::ClaimChest(int level) {
  const auto server = ServiceLocator::Find<RewardClaims>();
  const auto isOpened = [level] {
    // Without a record, or without an entry for the level, the chest counts as unopened.
    const auto& claims = Account()->NakamaPersistentData;
    return claims && claims->levelProgressionAndReward.Get(level, false);
  };
  return Gifts::Claim(
      "the chest of level " + QString::number(level), [=] { return server->ClaimProgressPathReward(level); },
      InClaims(isOpened), [](const auto& answer) { return RewardsOf(answer.Message->RewardEntries); },
      ShowRewards);
}

// The supporters' packages come in sizes, whose names only begin alike.
QList<BasicReward> Popup_Progression::RewardsOf(const QList<RewardEntry>& entries) {
  QList<BasicReward> rewards = ClaimedRewards(entries, {});
  for (qsizetype i = 0; i < rewards.size(); ++i) {
    CurrencyType& type = rewards[i].bundleReward.bundleRewardType;
    // Rewards and entries are matched by place, so ClaimedRewards has to give one reward for each
    // entry, in the same order. Only types it left as None are worked out from the name.
    if (type == CurrencyType::None) type = RewardRules::DetermineRewardType(entries[i].currencyName);
  }
  return rewards;
}

void Popup_Progression::ShowRewards(const QList<BasicReward>& rewards) {
  // The answer can come after the popup has gone and a match has begun; the chest isn't shown over
  // the game then.
  if (Coordinator().IsInMatch() && !Coordinator().PopupIsUp<Popup_Progression>())
    return Gifts::Open(rewards);  // it is late
  Coordinator().OpenPopup<Popup_Chest>(true)->Setup(rewards, CheckPurchaseSupportPackage);
}

void Popup_Progression::CheckPurchaseSupportPackage() {
  if (ClientState::Current() != LudoClientState::Online) return;
  if (const auto purchase =
          ServiceLocator::Find<EnvResolverFactory>()->CreateSupportPackageResolver(false, false))
    purchase->Resolve();
}

// It leads to the profile, unless a match goes on beneath.
void Popup_Progression::Close() {
  if (!IsOpen()) return;
  AudioManager::Instance().Play("BUTTON");
  // In a match only this popup goes. Elsewhere the profile is opened last, as closing all panels
  // would take it along.
  if (Coordinator().IsInMatch()) return TakeAway();
  Coordinator().CloseAllPopup();
  Coordinator().CloseAllPanels();
  Coordinator().OpenPanel<Panel_Profile>(false)->Setup(false);
}
