/*
 * Leads the player through an online tournament: waiting for it, joining it, running it and
 * learning of a win. Configure is the centre: it reads the event held in the configuration and
 * sets the button for its state. While the event is upcoming or active, a countdown ends in
 * TryGetNewCashRewardData, which reloads the event and calls Configure again, until a finished
 * event stops it. Joining happens without a click, and its introduction and the winner's popup go
 * through the home screen's queue of unasked popups.
 */
#include "screens/home/buttons/CashRewardButton.h"

#include "backend/data/DependencyHandler.h"
#include "backend/requests/OnlineEvents.h"
#include "backend/session/Spending.h"
#include "frame/ClientCoordinator.h"
#include "model/AccountManager.h"
#include "model/ClientState.h"
#include "model/GameConfigurationManager.h"
#include "platform/HttpStatus.h"
#include "platform/Settings.h"
#include "screens/tournament/Panel_CashReward.h"
#include "screens/tournament/Popup_CashRewardIntroduction.h"
#include "screens/tournament/Popup_CashRewardUpcoming.h"
#include "screens/tournament/Popup_CashRewardWinner.h"
#include "screens/tournament/Tournament.h"
#include "services/analytics/BIManager.h"
#include "services/audio/AudioManager.h"
#include "services/device/NotificationManager.h"
#include "services/texts/UtilityService.h"

static constexpr int alreadyJoined = 409;

// Without what the server knows of it, it is asked for.
void CashRewardButton::Setup() {
  const auto& event = Configuration()->CashRewardData;
  // A known event that is disabled hides the button; an unknown one isn't ruled out yet and gets
  // requested below.
  if (!IsOnline() || !ClientState::isVarezoduNabar || (event && !event->Enabled))
    shown = false;
  else if (event)
    Configure();
  else
    Launch("the tournament", DependencyGet());
}

QCoro::Task<> CashRewardButton::DependencyGet() {
  const QPointer self(this);
  const bool isEnabled = co_await DependencyHandler::GetCashRewardData();
  if (!self) co_return;
  shown = isEnabled;
  if (isEnabled) Configure();
}

void CashRewardButton::Configure() {
  // A copy, so that the event stays the same throughout even if the configuration's one is
  // replaced.
  const std::optional<OnlineEventData> event = Configuration()->CashRewardData;
  if (!event) return;
  shown = true;
  active = event->State == OnlineEventState::Active;
  finished = event->State == OnlineEventState::Finished;
  // No countdown is started for a finished event, which ends the cycle of reloads.
  if (finished) {
    countdown.Stop();
    CheckCashRewardWinner();
  } else if (active) {
    ShowActive(*event);
  } else {
    ShowUpcoming(*event);
  }
}

void CashRewardButton::ShowUpcoming(const OnlineEventData& event) {
  // The notification is for StartDate itself, while the button counts down to what
  // Tournament::Opening returns.
  if (!Configuration()->HasPassed(event.StartDate))
    ServiceLocator::Find<NotificationManager>()->RegistercashRewardStartNotification(event.StartDate);
  CountDownTo(Tournament::Opening(event));
}

void CashRewardButton::ShowActive(const OnlineEventData& event) {
  using Reminder = void (NotificationManager::*)(const QDateTime&);
  // Days before the end, with the reminder for each. If the end is on the 20th, they fall on the
  // 13th, 17th and 19th; on the 18th only the last is still registered, as the others have passed.
  static constexpr std::pair<int, Reminder> reminders[] = {
      {7, &NotificationManager::RegistercashReward7Notification},
      {3, &NotificationManager::RegistercashReward3Notification},
      {1, &NotificationManager::RegistercashReward1Notification}};
  const QDateTime end = event.StartDate.addSecs(qint64(event.Duration));
  const auto notifications = ServiceLocator::Find<NotificationManager>();
  for (const auto& [days, remind] : reminders)
    if (const QDateTime moment = end.addDays(-days); !Configuration()->HasPassed(moment))
      (*notifications.*remind)(moment);
  CountDownTo(Tournament::Ending(event));
  // Joined keeps a repeated Configure from joining again. New users aren't joined here.
  if (!event.Joined && !Configuration()->newUser) Launch("joining the tournament", Join(event));
}

void CashRewardButton::CountDownTo(const QDateTime& moment) {
  countdown.Until(moment, [this] { Launch("the tournament's next state", TryGetNewCashRewardData()); });
}

// When it can't be had, the button stays as it is.
QCoro::Task<> CashRewardButton::TryGetNewCashRewardData() {
  const QPointer self(this);
  const std::optional<OnlineEventData> earlier = Configuration()->CashRewardData;
  // Taken from the copy made before the reload, which may replace the state: true if the event was
  // still upcoming when the countdown ran out.
  const bool hasBegun = earlier && earlier->State == OnlineEventState::Upcoming;
  co_await DependencyHandler::GetCashRewardData();
  const auto joined = co_await Ask(std::make_shared<GetListJoinedOnlineEventsRequest>());
  if (!joined) GlobalLogger::Log("joined events: " + HttpStatusName(joined.status));
  if (!self) co_return;
  auto& held = Configuration()->CashRewardData;
  // The reloaded event is matched with the separate list of joined ones. If that list couldn't be
  // had, Joined stays as the reload left it.
  if (held && joined && joined->JoinedOnlineEventIDs.contains(held->ID)) held->Joined = true;
  // Awaited before Configure, so that after a successful join ShowActive finds Joined set and
  // doesn't send a second request.
  if (hasBegun && held && !held->Joined) co_await Join(*held);
  if (self) Configure();
}

// Builds the question handed to Spend: whether the server lists the event as joined. No answer
// gives nullopt, which is kept apart from a plain no.
static Truth IsJoined(const QString& eventId) {
  return [eventId]() -> QCoro::Task<std::optional<bool>> {
    const auto joined = co_await Ask(std::make_shared<GetListJoinedOnlineEventsRequest>());
    if (!joined) co_return std::nullopt;
    co_return joined->JoinedOnlineEventIDs.contains(eventId);
  };
}

// The event is taken by value because the coroutine still needs it after its waits, when a
// reference into the configuration might no longer hold.
QCoro::Task<> CashRewardButton::Join(OnlineEventData event) {
  const QPointer self(this);
  const auto end = co_await Spend("joining event " + event.ID,
                                  std::make_shared<JoinOnlineEventByIDRequest>(event.ID), IsJoined(event.ID));
  // A 409 means that the player was in already, so it counts as joined and not as a failure.
  const bool isIn = end || end.status == alreadyJoined;
  auto& held = Configuration()->CashRewardData;
  // The configuration may hold another event by now, or none; comparing the IDs keeps the flag off
  // the wrong one.
  if (held && held->ID == event.ID) held->Joined = isIn;
  if (!isIn) co_return GlobalLogger::Log("joining the tournament: " + HttpStatusName(end.status));
  KeyValueStore::Instance().Set(Settings::JoinedCashReward, event.Name);
  GlobalLogger::Log(end ? "CashReward Joined" : "CashReward Conflict");
  // True for a fresh join, false after a 409, so that Introduce reports the booster's activation
  // only for the former.
  if (self) co_await Introduce(bool(end));
}

// Joining brings a booster, which the introduction shows.
QCoro::Task<> CashRewardButton::Introduce(bool firstTime) {
  const QPointer self(this);
  // The player's boosters are fetched again first, since the one that came with joining isn't
  // among those held before.
  co_await DependencyHandler::GetActiveBooster();
  if (!self) co_return;
  const auto account = Account();
  const Booster* booster = account->ActiveBoosters.Find(BoosterType::Algorithmic);
  if (firstTime && booster) {
    const int days =
        UtilityService::GetDateDifferenceInDays(booster->expirationDate, booster->activationDate);
    Analytics()->GameAnalyticsDesign("Booster", "Algorithmic", "Activate",
                                     QStringLiteral("DaysToFinish_%1").arg(days),
                                     QString::number(account->userModel->level));
  }
  OpenUnasked(Unasked::News, "Popup_CashRewardIntroduction",
              [] { Coordinator().OpenPopup<Popup_CashRewardIntroduction>(true)->Setup(false); });
}

void CashRewardButton::CheckCashRewardWinner() {
  // Asked twice: before queueing, and again when the turn comes, because the phone number may have
  // been submitted in between.
  const auto isAwaited = [] {
    return Account()->IsLotteryWinner && !Account()->HasSubmitedPhoneNumber &&
           !Coordinator().PopupIsUp<Popup_CashRewardWinner>();
  };
  if (isAwaited())
    OpenUnasked(Unasked::Gift, "Popup_CashRewardWinner", [isAwaited] {
      if (isAwaited()) Coordinator().OpenPopup<Popup_CashRewardWinner>(true)->Setup();
    });
}

// After a reload that failed there is no tournament to show: it is asked for once more.
void CashRewardButton::Click() {
  AudioManager::Instance().Play("BUTTON");
  const auto& event = Configuration()->CashRewardData;
  if (!event)
    Setup();
  else if (event->State == OnlineEventState::Upcoming)
    Coordinator().OpenPopup<Popup_CashRewardUpcoming>(true)->Setup();
  else
    Coordinator().OpenPanel<Panel_CashReward>(false)->Setup();
}

bool CashRewardButton::IsAlgorithmic() {
  const auto& event = Configuration()->CashRewardData;
  // The offset counts back from the end: with a Duration of 1000 and an offset of 200, the phase
  // begins 800 seconds after StartDate. Without an event the answer is false.
  return event && Configuration()->HasPassed(
                      event->StartDate.addSecs(qint64(event->Duration - event->AlgorithmicOffset)));
}
