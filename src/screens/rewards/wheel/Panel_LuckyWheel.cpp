/*
 * Runs a turn of the wheel as two things side by side, the request for the result and the board's
 * animation. InitLuckyWheel picks the free or the paid wheel, and a press leads by way of advert
 * or price to InitializeSpin. From there AskForResult writes the prize's package into the shared
 * Spin record, while CheckResult reads it at a loop's end and either stops the board on the slot
 * or gives up. Both lead to Reset, which clears `spinning` and loads the next wheel; while that
 * flag is set, no set-up may replace the wheel or its slots.
 */
#include "screens/rewards/wheel/Panel_LuckyWheel.h"

#include "backend/data/DependencyHandler.h"
#include "backend/requests/LuckyWheels.h"
#include "backend/session/OwnProfile.h"
#include "frame/ClientCoordinator.h"
#include "frame/adverts/AdManager.h"
#include "frame/purchases/Gifts.h"
#include "model/AccountManager.h"
#include "model/FreeRewards.h"
#include "model/GameConfigurationManager.h"
#include "platform/Guarded.h"
#include "screens/home/HomeTabs.h"
#include "screens/rewards/hub/Popup_PoorPeopleReward.h"
#include "screens/rewards/reveal/Popup_Reward.h"
#include "services/analytics/BIManager.h"
#include "services/assets/AssetLoader.h"
#include "services/audio/AudioManager.h"
#include "services/texts/Amounts.h"
#include "services/texts/UtilityService.h"

static constexpr int slotsOfBoard = 8;
static constexpr int firstStop = 4;  // loops
// A loop is 720 degrees at 800 a second, so 0.9 seconds: the board may stop after 3.6 seconds of
// looping and gives up without a result after 9.9.
static constexpr int lastLoop = 11;
// The longest run-out, to slot 0, is 1080 degrees and takes 2 * 1080 / 800 = 2.7 seconds, so the
// popup waits until the board has come to rest. Whoever changes the board's speed or last turns
// has to check this too.
static constexpr double resultDelay = 3.2;

static QString OwnLevel() {
  return QString::number(Account()->userModel->level);
}

void Panel_LuckyWheel::Setup() {
  Coordinator().UpdateSelfStatus(FriendStatus::Menu);
  Analytics()->GameAnalyticsDesign("LuckyWheel", "Open", "0", OwnLevel());  // no wheel is chosen yet
  tokenIcon = ServiceLocator::Find<AssetLoader>()->GetRewardTypeSprite(CurrencyType::TokenLuckywheel);
  wheelBoard.loopFinished = [this] { CheckResult(); };
  Launch("the lucky wheel", Open(loads.Begin()));
}

// The unnamed Load works by being there: it lives in the coroutine's frame until the set-up is
// over. Later set-ups call InitLuckyWheel directly and go without it.
QCoro::Task<> Panel_LuckyWheel::Open(Load) {
  co_await InitLuckyWheel();
}

// The last known state serves where the server doesn't answer. A spin that has begun meanwhile brings its own
// set-up.
QCoro::Task<> Panel_LuckyWheel::InitLuckyWheel() {
  // The panel may be destroyed during either wait, so no member is touched after them before this
  // is checked.
  const QPointer self(this);
  const auto configuration = Configuration();
  // The wheels are fetched only while the catalogue is empty, the state at each set-up, since it
  // decides between free and paid.
  if (configuration->luckyWheelDataDictionary.IsEmpty()) co_await DependencyHandler::GetAllLuckyWheels();
  co_await DependencyHandler::GetLuckyWheelState();
  if (!self || spinning) co_return;
  const bool isFree = FreeRewards::IsDue(FreeRewards::NextFreeSpin());
  luckyWheelType = isFree ? LuckyWheelType::Free : LuckyWheelType::Paid;
  currentLuckyWheelData = configuration->luckyWheelDataDictionary.Get(luckyWheelType);
  isFree ? SetFreeUi() : SetPaidUi();
  InitItems();
  ReleaseButtons();
}

void Panel_LuckyWheel::SetFreeUi() {
  freeLabel = Configuration()->market != Market::PGB;
  costText = QString();
  secondaryLabel = false;
  timerShown = false;
  // The end of a countdown left from the paid wheel would clear the slots and load once more.
  countdown.Stop();
}

void Panel_LuckyWheel::SetPaidUi() {
  freeLabel = false;
  secondaryLabel = false;
  costText = QString();
  // Comes before the check of the cost, so that a wheel without a price still shows when the next
  // free spin is due.
  ShowCountdown();
  if (!currentLuckyWheelData.cost) return;
  // CanSpin and OnSpinPaidButton ask the same function, so the price shown and the price taken are
  // chosen alike.
  const BundleCost price = UtilityService::GetCostToUse(*currentLuckyWheelData.cost);
  secondaryLabel = price.bundleCostType == CurrencyType::TokenLuckywheel;
  if (secondaryLabel)
    tokenAmount = AmountText(Account()->wallet->GetCurrency(CurrencyType::TokenLuckywheel));
  else
    costText = Texts()->GetGeneralLocalizedString("wheel_cost") + ": " +
               AmountText(price.amount, price.bundleCostType);
}

// During a spin its slots stay: what was paid for has to be shown.
void Panel_LuckyWheel::ShowCountdown() {
  const QDateTime next = FreeRewards::NextFreeSpin();
  timerShown = next.isValid();
  if (!timerShown) return;
  countdown.Until(next, [this] {
    // Nothing is lost by leaving: Reset asks for the state again after the turn.
    if (spinning) return;
    items.Clear();
    Launch("the free spin", InitLuckyWheel());
  });
}

// A prize's slot is its place in the server's order.
void Panel_LuckyWheel::InitItems() {
  items.Clear();
  const auto& prizes = currentLuckyWheelData.bundleRewardDictionary;
  // Up to eight prizes give 45 degrees each, ten give 36. PlayFinish multiplies this angle by the
  // slot to find where to rest.
  wheelBoard.slotAngle = 360.0 / std::max(slotsOfBoard, prizes.Size());
  for (const auto& [package, reward] : prizes) items.Append(new LuckyWheelItemPresenter(reward));
}

// Who lacks coins may press too: the shop has some.
bool Panel_LuckyWheel::CanSpin() const {
  if (currentLuckyWheelData.bundleRewardDictionary.IsEmpty()) return false;
  if (luckyWheelType == LuckyWheelType::Free) return true;
  if (!currentLuckyWheelData.cost) return false;
  const auto [type, amount] = UtilityService::GetCostToUse(*currentLuckyWheelData.cost);
  // Tokens have to cover the whole price, and a price in any third currency keeps the button off.
  return type == CurrencyType::Coin ||
         (type == CurrencyType::TokenLuckywheel && Account()->wallet->GetCurrency(type) >= amount);
}

void Panel_LuckyWheel::ReleaseButtons() {
  spinButtonEnabled = CanSpin();
  closeButton = true;
}

// The ways to a spin

void Panel_LuckyWheel::SpinLuckyWheel() {
  // The flag holds off presses while an advert is on its way; CanSpin is asked again because the
  // wallet may have changed since the button was released.
  if (!spinButtonEnabled || !CanSpin()) return;
  luckyWheelType == LuckyWheelType::Free ? OnSpinFreeButton() : OnSpinPaidButton();
}

// Until the advert has come and gone, another press does nothing.
void Panel_LuckyWheel::OnSpinFreeButton() {
  if (Configuration()->market == Market::PGB) return InitializeSpin();
  spinButtonEnabled = false;
  const QPointer self(this);
  const auto spinNow = [self] {
    if (self) self->InitializeSpin();
  };
  const auto release = [self] {
    if (self) self->ReleaseButtons();
  };
  // Copies `self` and `release`, for it may run after this function has returned.
  const auto sayNoAdvert = [=] {
    if (!self) return;
    release();
    const auto texts = Texts();
    Coordinator().ShowMessage(texts->GetGeneralLocalizedString("error"),
                              texts->GetGeneralLocalizedString("ad_not_ready"));
  };
  ServiceLocator::Find<AdManager>()->ShowAd(AdType::LuckyWheel, spinNow, sayNoAdvert, release);
}

// The server charges. Tokens are seen to go at once, coins when the profile comes.
void Panel_LuckyWheel::OnSpinPaidButton() {
  const auto wallet = Account()->wallet;
  const BundleCost price = UtilityService::GetCostToUse(*currentLuckyWheelData.cost);
  // Read before Book takes the tokens off: IsCharged compares the wallet with this balance to tell
  // whether the turn was paid for.
  const qint64 held = wallet->GetCurrency(price.bundleCostType);
  // CanSpin has just turned away whoever has too few tokens, so here it is coins that are lacking.
  if (held < price.amount) {
    Analytics()->GameAnalyticsDesign("LuckyWheel", "Spin_Failed_NoCoin", EnumName(luckyWheelType));
    Analytics()->GameAnalyticsDesign("LuckyWheel", "OpenedShop", "", OwnLevel());
    return OpenShopFor(price.bundleCostType);
  }
  if (price.bundleCostType == CurrencyType::TokenLuckywheel) {
    const qint64 left = Profile()->Book(price.bundleCostType, -price.amount);
    tokenAmount = AmountText(left);
  }
  InitializeSpin(price, held);
}

// The spin

void Panel_LuckyWheel::InitializeSpin(const BundleCost& charged, qint64 heldBefore) {
  // From here on a set-up still under way ends without effect, and the countdown leaves the slots
  // alone.
  spinning = true;
  if (items.size() == 0) InitItems();  // they were about to be set up anew
  spinButtonEnabled = false;
  closeButton = false;
  AudioManager::Instance().Play("SPIN-BUTTON");
  // A new record also makes `spin != asked` for an earlier turn, whose failure then leaves this
  // one's buttons alone.
  spin = std::make_shared<Spin>(Spin{luckyWheelType, charged, heldBefore});
  Launch("a spin", AskForResult(spin));
  wheelBoard.Spin();
}

// No value means that the state couldn't be learnt, which is not the same as a spin that is still
// there. It counts as taken once the next free spin is no longer due.
static QCoro::Task<std::optional<bool>> IsFreeSpinTaken() {
  const bool isKnown = co_await DependencyHandler::GetLuckyWheelState();
  if (!isKnown) co_return std::nullopt;
  co_return !FreeRewards::IsDue(FreeRewards::NextFreeSpin());
}

// With 500 held before and 400 in the profile, the turn was charged; an equal balance means it
// wasn't.
static Truth IsCharged(CurrencyType type, qint64 heldBefore) {
  return InProfile([=] { return Account()->wallet->GetCurrency(type) != heldBefore; });
}

// Where the answer was lost, what he has gained tells where the wheel stops. 0: nothing does.
static int PackageOf(const LuckyWheelData& wheel, const QList<BasicReward>& gained) {
  // Type and amount must both match. Of two equal prizes the first is taken, which shows the same
  // win.
  for (const auto& [package, prize] : wheel.bundleRewardDictionary)
    for (const BasicReward& one : gained)
      if (one.bundleReward.bundleRewardType == prize.bundleRewardType &&
          one.bundleReward.amount == prize.amount)
        return package;
  return 0;
}

// Each turn is a thing of its own: whoever pays again gets another.
QCoro::Task<> Panel_LuckyWheel::AskForResult(std::shared_ptr<Spin> asked) {
  // Static, so that the numbers go on when the panel is opened anew.
  static int turns = 0;
  const QPointer self(this);
  // A copy in the coroutine's frame: an answer that comes after the panel has gone can still be
  // matched and reported without `this`.
  const LuckyWheelData wheel = currentLuckyWheelData;
  // Has to exist before the request is sent, as Gained() tells what has been added since.
  const Belongings before;
  const bool isFree = asked->wheel == LuckyWheelType::Free;
  const Truth isSpent =
      isFree ? Truth(IsFreeSpinTaken) : IsCharged(asked->charged.bundleCostType, asked->heldBefore);
  const auto spun = co_await Spend("turn of the wheel " + QString::number(++turns),
                                   std::make_shared<SpinLuckyWheelRequest>(wheel.luckyWheelID), isSpent);
  if (spun) {
    // A turn can count as done though its answer was lost. The package is then worked out from the
    // gain, and 0 lets the board loop on until CheckResult gives up.
    asked->rewardPackageIndex =
        spun.answer ? spun.answer.record->rewardPkgIndex : PackageOf(wheel, before.Gained());
    if (const BundleReward* reward = wheel.bundleRewardDictionary.Find(asked->rewardPackageIndex))
      Report(*asked, *reward);
    co_return;
  }
  Analytics()->GameAnalyticsDesign("LuckyWheel", "Spin_Failed", EnumName(asked->wheel));
  co_await Coordinator().UpdateProfileData();  // a token that wasn't charged is back
  if (!self || spin != asked) co_return;
  Gifts::TellWhyNot(spun);
  if (!spinning || spun.ending == Ending::Refused) co_return;  // the set-up that follows knows what is so
  if (luckyWheelType == LuckyWheelType::Paid) SetPaidUi();
  ReleaseButtons();
}

void Panel_LuckyWheel::Report(const Spin& spin, const BundleReward& reward) {
  const auto analytics = Analytics();
  const auto [won, amount] = reward;
  const QString prize = EnumName(won) + "_" + QString::number(amount);
  const QString coins = QString::number(Account()->wallet->GetCurrency(CurrencyType::Coin));
  const auto [paid, price] = spin.charged;
  const bool isFree = spin.wheel == LuckyWheelType::Free;
  // The free wheel leaves `charged` at its default, so `isFree` has to be asked before the
  // currency.
  const char* how = isFree ? "Free" : paid == CurrencyType::TokenLuckywheel ? "Token" : "Paid";
  analytics->GameAnalyticsResource(true, won, amount, "LuckyWheel", true);
  analytics->GameAnalyticsDesign("LuckyWheel", "Spin", how, prize, coins);
  if (!isFree) analytics->GameAnalyticsResource(false, paid, price, "LuckyWheel", true);
}

// At each loop's end. A prize that isn't on the wheel can't be shown: the profile brings it.
void Panel_LuckyWheel::CheckResult() {
  GlobalLogger::Log("Check Result counter : " + QString::number(spin->counter));
  // The first three loop ends only count, so even a quick answer leaves the wheel turning for a
  // while. Once a stop has begun, nothing is counted any more.
  if (spin->resultRecived || ++spin->counter < firstStop) return;
  const int package = spin->rewardPackageIndex;
  const auto& prizes = currentLuckyWheelData.bundleRewardDictionary;
  // The place among the keys is the slot, as InitItems fills them in that order: with keys 10, 20
  // and 30, package 30 is slot 2.
  if (package > 0 && prizes.Contains(package)) return Stop(int(prizes.Keys().indexOf(package)));
  // Only an unknown result is waited for; a package that this wheel lacks ends the turn at once.
  if (package <= 0 && spin->counter < lastLoop) return;
  GlobalLogger::Log("OnSpinButton spin time is not valid try again in ");
  wheelBoard.FinishDone();
  Reset();
}

void Panel_LuckyWheel::Stop(int slot) {
  spin->resultRecived = true;
  wheelBoard.PlayFinish(slot);
  Clock().Delay(this, resultDelay, [this] { ShowSpinResult(); });
}

// However the popup goes, the wheel is ready again.
void Panel_LuckyWheel::ShowSpinResult() {
  const int package = spin->rewardPackageIndex;
  GlobalLogger::Log("SpinLuckyWheelResponse => ShowSpinResult" + QString::number(package));
  auto* popup = Coordinator().OpenPopup<Popup_Reward>(true);
  // The action given to Setup wouldn't run on the back key, and the wheel would stay in its spin.
  popup->onGone = [self = QPointer(this)] {
    if (!self) return;
    self->wheelBoard.Pause();
    self->Reset();
  };
  popup->Setup({{currentLuckyWheelData.bundleRewardDictionary.At(package), 1, 1}}, {});
}

// The spin button comes back with the wheel that the server allows next.
void Panel_LuckyWheel::Reset() {
  // Must be cleared before InitLuckyWheel checks it, or the set-up is dropped and the spin button
  // stays off.
  spinning = false;
  spinButtonEnabled = false;
  closeButton = true;
  items.Clear();
  Launch("the next spin", InitLuckyWheel());
}

void Panel_LuckyWheel::Close() {
  AudioManager::Instance().Play("BUTTON");
  Coordinator().OpenHome();
  Coordinator().OpenPopup<Popup_PoorPeopleReward>(true)->Setup();
}

// Not out of a spin.
void Panel_LuckyWheel::OnEscapeButton() {
  // The flag that shows the close button also decides whether the back key may leave.
  if (closeButton) Close();
}
