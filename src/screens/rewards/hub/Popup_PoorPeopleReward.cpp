/*
 * Shows the hub of free rewards and starts their claims. Setup makes the one-time rows over
 * several frames and the three timed rows at once. A touch on a row opens another popup or panel,
 * or launches a coroutine that claims from the server. Such a coroutine holds a Load from loads,
 * and the handlers that launch one return early while loadingObject is set, so that two claims
 * don't overlap. Afterwards UpdateReward sets a row up again from what the account then says.
 */
#include "screens/rewards/hub/Popup_PoorPeopleReward.h"

#include <algorithm>

#include "frame/ClientCoordinator.h"
#include "frame/adverts/AdManager.h"
#include "frame/adverts/AdType.h"
#include "frame/adverts/AdvertRewards.h"
#include "frame/campaigns/EnvResolverFactory.h"
#include "frame/popups/Popup_Tutorial.h"
#include "frame/purchases/Gifts.h"
#include "model/AccountManager.h"
#include "model/ClientState.h"
#include "model/Edition.h"
#include "model/FreeRewards.h"
#include "platform/Guarded.h"
#include "realtime/InClaims.h"
#include "screens/profile/Panel_Profile.h"
#include "screens/rewards/codes/Popup_EnterReferralCode.h"
#include "screens/rewards/codes/Popup_GiftCode.h"
#include "screens/rewards/daily/Popup_Ad.h"
#include "screens/rewards/daily/Popup_DailyLoginReward.h"
#include "screens/rewards/hub/SocialChannel.h"
#include "screens/rewards/wheel/Panel_LuckyWheel.h"
#include "screens/tournament/Panel_CashReward.h"
#include "services/audio/AudioManager.h"
#include "services/texts/UtilityService.h"

using Kind = PoorPeopleRewardType;

// A claim that ends with this status failed because the reward had been granted before, so
// ClaimFollowReward still marks the channel as claimed.
static constexpr int takenAlready = 409;

// A channel goes by the account's record. Of the kinds without a channel, LinkAccount alone can be
// finished, and it needs both the phone number and the email; the others stay open however often
// they are used.
static bool IsFinished(Kind kind) {
  if (const auto* channel = SocialChannel::Of(kind)) return channel->IsClaimed();
  const auto account = Account();
  return kind == Kind::LinkAccount && account->HasSubmitedPhoneNumber && account->HasSubmittedEmail;
}

// Kinds that have a channel are offered in the Home edition alone. Kinds that have neither a case
// here nor a channel are offered everywhere.
static bool IsOffered(Kind kind) {
  const auto configuration = Configuration();
  switch (kind) {
    case Kind::Cashreward:
      return configuration->TournamentRuns();
    case Kind::DailyLoginReward:
      return Account()->NakamaRewardRecords.has_value();
    case Kind::LinkAccount:
      return ClientState::isVarezoduNabar;
    default:
      return !SocialChannel::Of(kind) || CurrentEdition() == Edition::Home;
  }
}

// What has been taken comes last.
static QList<Kind> OneTimeRewards() {
  // This is the order on the screen, before what isn't offered is dropped and what is finished
  // moves back.
  QList<Kind> kinds{Kind::Instagram,        Kind::Reffered,    Kind::Cashreward, Kind::GiftCode,
                    Kind::DailyLoginReward, Kind::LinkAccount, Kind::Bale,       Kind::Rubika};
  kinds.removeIf(std::not_fn(IsOffered));
  // Being stable, the partition keeps the order within both halves: if only Instagram is finished,
  // the list begins with Reffered and ends with Rubika, Instagram.
  std::stable_partition(kinds.begin(), kinds.end(), std::not_fn(IsFinished));
  return kinds;
}

void Popup_PoorPeopleReward::Setup() {
  Account()->SetLastTimeSeenPoorRewardPopup(QString::number(Clock().UtcNow().toSecsSinceEpoch()));
  Appear();
  Coordinator().UpdateSelfStatus(FriendStatus::Menu);
  const auto adverts = ServiceLocator::Find<AdManager>();
  for (const AdType type : {AdType::Gem, AdType::LuckyWheel, AdType::DailyReward}) adverts->PrepareAD(type);
  CreateRewards(OneTimeRewards());
  CreateTimeBasedRewards();
  SetupBanner();
}

// Home is set up anew.
void Popup_PoorPeopleReward::Close() {
  // Without this a second touch would close whatever has been opened since and set home up again.
  if (!IsOpen()) return;
  AudioManager::Instance().Play("BUTTON");
  Coordinator().CloseAllPopup();
  Coordinator().CloseAllPanels();
  Coordinator().OpenHome();
}

void Popup_PoorPeopleReward::OnBestZedeTutorialButton() {
  AudioManager::Instance().Play("BUTTON");
  Coordinator().OpenPopup<Popup_Tutorial>(true)->Setup(CascadeTutorial::BestSupporter);
}

// The list

// One a frame, so that the popup opens at once.
void Popup_PoorPeopleReward::CreateRewards(QList<Kind> kinds) {
  if (kinds.isEmpty()) return;
  CreateReward(kinds.takeFirst());
  // Each callback holds its own copy of what is left, and the empty list ends the chain. Of eight
  // kinds the first row is made within Setup, the last seven frames later.
  Clock().NextFrame(this, [=, this] { CreateRewards(kinds); });
}

// Something may have been claimed meanwhile: that stays last.
void Popup_PoorPeopleReward::CreateReward(Kind kind) {
  auto* row = new PoorPeopleOneTimeItemPresenter(kind);
  // This has to come before the search for a place, which reads the row's claimed.
  SetupReward(*row);
  // An unclaimed row moves up past the claimed ones at the end: after one open and two claimed
  // rows it goes to place 1, while a claimed row stays at 3.
  int place = oneTime.size();
  while (!row->claimed && place > 0 && oneTime.at(place - 1)->claimed) --place;
  oneTime.Insert(place, row);
}

// A row without a channel gets one action, which is empty once it is finished. A row with a
// channel gets its reward and two actions, of which one is filled: to claim, or just to open the
// page again.
void Popup_PoorPeopleReward::SetupReward(PoorPeopleOneTimeItemPresenter& row) {
  const Kind kind = row.kind;
  const bool isFinished = IsFinished(kind);
  const auto* channel = SocialChannel::Of(kind);
  if (!channel) {
    if (isFinished) return row.Setup({});
    return row.Setup([=, this] { OpenReward(kind); });
  }
  const auto configuration = Configuration();
  // The custom rewards are numbered one above the kinds, so a kind of value 3 looks under 4. A
  // change to the order of either enum has to keep this step.
  const BasicReward* reward = configuration->CustomRewards.Find(CustomRewardType(int(kind) + 1));
  if (isFinished) return row.Setup(reward, {}, [=] { channel->Open(); });
  // The lambda keeps the pointer, which leads into a static table and so outlives the row.
  row.Setup(reward, [=, this] { ObtainFollowReward(*channel); }, {});
}

// A kind whose row isn't in the list is passed over without effect. If the row is still to be
// made, CreateReward will read the new state by itself.
void Popup_PoorPeopleReward::UpdateReward(Kind kind) {
  if (kind == Kind::Daily) return SetupDaily();
  for (int i = 0; i < oneTime.size(); ++i) {
    auto* row = oneTime.at(i);
    if (row->kind != kind) continue;
    SetupReward(*row);
    if (row->claimed) oneTime.Move(row, oneTime.size() - 1);
    return;
  }
}

void Popup_PoorPeopleReward::OpenReward(Kind kind) {
  switch (kind) {
    case Kind::Reffered:
      return Coordinator().OpenPopup<Popup_EnterReferralCode>(true)->Setup([] {});
    case Kind::GiftCode:
      return Coordinator().OpenPopup<Popup_GiftCode>(true)->Setup([] {});
    case Kind::Cashreward:
      // Close comes first because it shuts all panels and opens home; a panel opened before it
      // would be shut as well.
      Close();
      return Coordinator().OpenPanel<Panel_CashReward>(true)->Setup();
    case Kind::DailyLoginReward:
      // The row was offered because there were records then; they are looked up again at the
      // touch, since the optional may be empty by now.
      if (const auto records = Account()->NakamaRewardRecords)
        Coordinator().OpenPopup<Popup_DailyLoginReward>(false)->Setup(*records, false);
      return;
    case Kind::LinkAccount:
      return Coordinator().OpenPanel<Panel_Profile>(false)->Setup(true);
    default:
      return;
  }
}

void Popup_PoorPeopleReward::ObtainFollowReward(const SocialChannel& channel) {
  if (loadingObject) return;
  channel.Open();
  Launch("a follower's reward", ClaimFollowReward(&channel, loads.Begin()));
}

// Goes on without the popup. The server grants each reward once.
QCoro::Task<> Popup_PoorPeopleReward::ClaimFollowReward(const SocialChannel* channel, Load) {
  // The popup can be deleted during the wait, so it is asked for again before the row is touched.
  // The channel needs no such care, as it is static.
  const QPointer self(this);
  const auto server = ServiceLocator::Find<RewardClaims>();
  // This reads as (*server).*(channel->claim): the channel's member pointer picks the method that
  // is called on the service.
  const auto claim = [=] { return (*server.*channel->claim)(); };
  const auto isClaimed = [=] { return channel->IsClaimed(); };
  const auto read = [](const auto& answer) { return ClaimedRewards(answer.Message->RewardEntries, "Other"); };
  const Settled end = co_await Gifts::Claim(QStringLiteral("the reward of a follower at ") + channel->name,
                                            claim, InClaims(isClaimed), read);
  // A reward taken earlier passes both conditions: the channel is marked as claimed, and the
  // player is still told why nothing came.
  if (end || end.status == takenAlready) channel->SetClaimed();
  if (!end) Gifts::TellWhyNot(end);
  if (self) UpdateReward(channel->kind);
}

// What comes back with time

void Popup_PoorPeopleReward::CreateTimeBasedRewards() {
  // The order matters, as the rows are reached by place below and in SetupDaily: 0 is the daily
  // one, 1 the wheel, 2 the gem.
  for (const Kind kind : {Kind::Daily, Kind::Luckywheel, Kind::Adgem})
    timeBased.Append(new PoorPeopleTimeBasedItemPresenter(kind));
  using Action = PoorPeopleTimeBasedItemPresenter::Action;
  // The state is read once, as the rows are made; offline the wheel and the gem get an empty
  // action.
  const bool isOnline = ClientState::Current() == LudoClientState::Online;
  SetupDaily();
  timeBased.at(1)->LuckyWheelSetup(isOnline ? Action(ObtainLuckewheel) : Action());
  timeBased.at(2)->AdGemSetup(isOnline ? Action([this] { ObtainAdGem(); }) : Action());
}

void Popup_PoorPeopleReward::SetupDaily() {
  if (FreeRewards::IsDue(FreeRewards::NextDailyCoins()))
    timeBased.at(0)->Setup([this] { ObtainDailyReward(); });
  else
    timeBased.at(0)->Setup({});
}

// One of the stores has no adverts.
static bool HasAdverts() {
  return Configuration()->market != Market::PGB;
}

void Popup_PoorPeopleReward::ObtainDailyReward() {
  if (loadingObject) return;
  // Without adverts the coins are claimed directly, and the cast to void drops the task that
  // Launch returns. Otherwise the advert's popup calls back, perhaps after this one is gone.
  if (!HasAdverts()) return void(Launch("the day's coins", ClaimAdDailyReward(loads.Begin())));
  Coordinator().OpenPopup<Popup_Ad>(true)->Setup(AdType::DailyReward, [self = QPointer(this)] {
    if (self) self->UpdateReward(Kind::Daily);
  });
}

// What was won is shown above home.
QCoro::Task<> Popup_PoorPeopleReward::ClaimAdDailyReward(Load) {
  // The unnamed Load stays in the coroutine's frame until it ends, and so spans the whole wait.
  const QPointer self(this);
  const auto adverts = ServiceLocator::Find<AdvertRewards>();
  const bool isGranted = co_await adverts->ClaimDaily();
  if (!self) co_return;
  if (isGranted)
    TakeAway();
  else
    UpdateReward(Kind::Daily);
}

// Closing all popups takes this one too; the method is static and uses nothing of it.
void Popup_PoorPeopleReward::ObtainLuckewheel() {
  Coordinator().OpenPanel<Panel_LuckyWheel>(false)->Setup();
  Coordinator().CloseAllPopup();
}

void Popup_PoorPeopleReward::ObtainAdGem() {
  if (loadingObject) return;
  if (HasAdverts())
    Coordinator().OpenPopup<Popup_Ad>(true)->Setup(AdType::Gem, {});
  else
    Launch("the gem", ClaimAdGemReward(loads.Begin()));
}

// Its row hears of the rest.
QCoro::Task<> Popup_PoorPeopleReward::ClaimAdGemReward(Load) {
  const auto adverts = ServiceLocator::Find<AdvertRewards>();
  co_await adverts->ClaimGem();
}

// The banner

void Popup_PoorPeopleReward::SetupBanner() {
  const auto resolver =
      ServiceLocator::Find<EnvResolverFactory>()->CreatePoorPeopleRewardBannerResolver(banner);
  // Without a resolver there is no special banner, and the plain one is shown.
  rewardsBanner = !resolver;
  if (!resolver) return;
  resolver->Resolve();
  // This is read after Resolve, because the resolver was given the banner to work on.
  if (banner.scrolls) bannerScroll.Start();
}
