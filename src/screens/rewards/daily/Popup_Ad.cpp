#include "screens/rewards/daily/Popup_Ad.h"

#include "frame/ClientCoordinator.h"
#include "frame/adverts/AdType.h"
#include "frame/adverts/AdvertRewards.h"
#include "frame/popups/Popup_Message.h"
#include "model/FreeRewards.h"
#include "model/GameConfigurationManager.h"
#include "platform/Guarded.h"
#include "realtime/AccountStorage.h"
#include "services/audio/AudioManager.h"
#include "services/texts/UtilityService.h"

void Popup_Ad::Setup(AdType type, Action done) {
  onComplete = std::move(done);
  forGem = type == AdType::Gem;
  titleText = Texts()->GetGeneralLocalizedString(forGem ? "free_gem" : "free_coin");
  descriptionText = Texts()->GetGeneralLocalizedString(forGem ? "watch_ad_win_gem" : "watch_ad_win_coin");
  Appear();
  ShowOffer();
}

// While the servers haven't told when, it stays locked and looks again.
void Popup_Ad::ShowOffer() {
  const QDateTime next = forGem ? FreeRewards::NextGem() : FreeRewards::NextDailyCoins();
  ready = FreeRewards::IsDue(next);
  if (ready) return countdown.Stop();
  countdown.Until(next.isValid() ? next : Configuration()->GetCurrentServerTimeUtc(),
                  [this] { ShowOffer(); });
}

void Popup_Ad::AdsButton() {
  if (!IsOpen() || loadingObject || ServiceLocator::Find<AdvertRewards>()->IsWatching()) return;
  AudioManager::Instance().Play("BUTTON");
  if (forGem)
    Launch("the advert for a gem", PlayAdGemButton());
  else if (ready)
    Launch("the advert for the day's coins", PlayAdDailyRewardButton());
  else
    Close();
}

static void SayThatThereIsNone() {
  const auto texts = Texts();
  Coordinator().OpenPopup<Popup_Message>(true)->Setup(
      texts->GetGeneralLocalizedString("error"), texts->GetGeneralLocalizedString("ad_not_ready"), {}, true);
}

// The server's clock decides. The advert and what it brings go on without this popup.
QCoro::Task<> Popup_Ad::PlayAdGemButton() {
  const Load load = adverts.Begin();
  QDateTime now = Configuration()->GetCurrentServerTimeUtc();
  if (Configuration()->adNakamaTime) now = co_await ServiceLocator::Find<AccountStorage>()->GetServerTime();
  if (!load || !IsOpen()) co_return;
  const QDateTime next = FreeRewards::NextGem();
  Close();
  if (!next.isValid() || next > now) co_return;
  const AdvertRewards::Outcome outcome = co_await ServiceLocator::Find<AdvertRewards>()->WatchForGem();
  if (outcome == AdvertRewards::Outcome::NoAdvert) SayThatThereIsNone();
}

// After half an advert, or without an answer, he may try again.
QCoro::Task<> Popup_Ad::PlayAdDailyRewardButton() {
  using enum AdvertRewards::Outcome;
  const Load load = adverts.Begin();
  const AdvertRewards::Outcome outcome = co_await ServiceLocator::Find<AdvertRewards>()->WatchForDailyCoins();
  if (load) ShowOffer();
  if (load && (outcome == Rewarded || outcome == NoAdvert)) Close();
  if (outcome == NoAdvert) SayThatThereIsNone();
}

void Popup_Ad::OnReleased() {
  if (const Action action = std::exchange(onComplete, {})) action();
}
