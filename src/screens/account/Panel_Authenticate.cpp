/*
 * Takes the player from the start of the game to the home screen through a chain of requests,
 * where each answer starts the next step: server address, configuration, update rule, sign-in,
 * profile, match list, realtime server. Continuations wrapped by Then do nothing once walk is
 * gone, so resetting that one object stops the chain. Most failures reach ProcessFail together
 * with the step to repeat, and Reconnection says whether there is another try and how long to wait
 * for it. The progress bar is only told which stage was reached and doesn't hold up the steps.
 */
#include "screens/account/Panel_Authenticate.h"

#include <cmath>

#include "backend/ServerConfigFile.h"
#include "backend/data/DependencyHandler.h"
#include "backend/requests/Configuration.h"
#include "backend/requests/Matches.h"
#include "backend/requests/Profile.h"
#include "backend/session/AuthenticationManager.h"
#include "backend/session/AuthorizationManager.h"
#include "backend/session/OwnProfile.h"
#include "frame/ClientCoordinator.h"
#include "frame/MaintenancePoll.h"
#include "frame/popups/Popup_AuthorizationAlert.h"
#include "model/ClientState.h"
#include "model/Edition.h"
#include "platform/GameClock.h"
#include "platform/Guarded.h"
#include "platform/IPermissions.h"
#include "screens/account/OnlineEntry.h"
#include "screens/account/Popup_MopselTOS.h"
#include "screens/account/Popup_TOS.h"
#include "screens/account/Popup_UpdateNotice.h"
#include "screens/account/Reconnection.h"
#include "services/analytics/AndroidCenter.h"
#include "services/analytics/BIManager.h"
#include "services/analytics/SegmentStatus.h"
#include "services/audio/AudioManager.h"
#include "services/files/ProductPlacement.h"
#include "services/texts/MatchCounters.h"
#include "services/texts/UtilityService.h"

using Error = TarnwickErrorType;

namespace {

constexpr double stepTime = 0.3;

std::shared_ptr<AuthenticationManager> SignIn() {
  return ServiceLocator::Find<AuthenticationManager>();
}

std::shared_ptr<Reconnection> WayBack() {
  return ServiceLocator::Find<Reconnection>();
}

void Report(const QString& event) {
  Analytics()->FirebaseCostumeEvent(event);
}

// Newer phones show no notifications without asking.
void AskForNotifications() {
  // A release of "12" or lower asks nothing, "13" asks. A text that is no whole number, such as
  // "8.1.0", turns into 0 and doesn't ask either. The answer is ignored, so signing in doesn't
  // wait for it.
  constexpr int lastThatNeverAsks = 12;
  if (ServiceLocator::Find<AndroidCenter>()->RELEASE().toInt() > lastThatNeverAsks)
    ServiceLocator::Find<IPermissions>()->Request("android.permission.POST_NOTIFICATIONS", [](auto) {});
}

Popup_AuthorizationAlert::Ban OwnBan() {
  const auto authorization = ServiceLocator::Find<AuthorizationManager>();
  return {QDateTime::fromSecsSinceEpoch(authorization->UnbanTime), authorization->WouldEnterOnRetry};
}

}  // namespace

void Panel_Authenticate::SetUp() {
  version = "Version: " + Configuration()->TechnicalVersion;
  loadingTipText = Texts()->GetTip();
  look = int(CurrentEdition());
  CheckProductPlacement();
  Coordinator().UpdateSelfStatus(FriendStatus::Menu);
  Clock().NextFrame(walk.get(), [this] {  // what is seen comes first
    // If Reconnection has a next try, its delay applies to the first step too; otherwise the walk
    // begins after 0 seconds.
    GoOnIn(WayBack()->NextTry().value_or(0), &Panel_Authenticate::Begin);
    AudioManager::Instance().Setup();
  });
}

// The sponsor's picture was kept by an earlier run: nothing is fetched for it now.
void Panel_Authenticate::CheckProductPlacement() {
  sponsor = ProductPlacement::CachedSplash();
  if (!sponsor.value().isEmpty())
    Analytics()->GameAnalyticsDesign("ProductPlacement", "LoadingSplash", "Show");
}

void Panel_Authenticate::OfflineButton() {
  AudioManager::Instance().Play("BUTTON");
  // This has to come before the switch to offline play: answers still under way find walk gone and
  // can't sign in or open a popup over the offline game.
  walk.reset();
  WayBack()->End();
  Coordinator().PlayOffline();
}

void Panel_Authenticate::Begin() {
  Launch("loading", CheckData());
}

QCoro::Task<> Panel_Authenticate::CheckData() {
  // As walk is a member, it goes when the player leaves for offline play and also when the panel
  // is destroyed. This one pointer therefore covers both, and after the wait no member is touched
  // without it.
  const QPointer walking(walk.get());
  LoadingStepsChange(Start, Start);
  Report("app_open");
  Analytics()->TrackMetrixEvent("app_open");
  ServerConfigFile& file = ServerConfigFile::Instance();
  const bool arrived = co_await file.GetServerConfigAsync();
  // Without an answer the address kept from earlier is used, and the chain goes on in both cases.
  // A bad address shows itself at the next request, which has its own retry.
  if (!arrived) file.LoadServerUrlFromCache();
  if (walking) RequestConfiguration();
}

void Panel_Authenticate::RequestConfiguration() {
  Send(std::make_shared<GetGameConfigurationRequest>(Configuration()->market == Market::PGB),
       Then([this](const GameConfigurationResponse& configuration) { ApplyUpdateRule(configuration); }),
       Then([this](int) {
         ProcessFail(Error::GameConfigurationRequestFail, &Panel_Authenticate::RequestConfiguration);
       }));
}

// No action goes straight on to signing in. A notice hands the popup a way to continue, while any
// other action hands it an empty function, so this panel doesn't sign in after it.
void Panel_Authenticate::ApplyUpdateRule(const GameConfigurationResponse& configuration) {
  LoadingStepsChange(Start, GameConfigurationRequest);
  MaintenancePoll::CheckGameState();
  const UpdateData& update = configuration.UpdateData;
  if (update.action == UpdateAction::None) return Authenticate();
  const bool optional = update.action == UpdateAction::Notice;
  Coordinator().OpenPopup<Popup_UpdateNotice>(false)->Setup(
      update, optional ? Then([this] { Authenticate(); }) : std::function<void()>());
}

void Panel_Authenticate::Authenticate() {
  // Stored account data leads straight to signing in. Without it the player counts as new and has
  // to get past the terms before a guest is registered.
  if (SignIn()->CheckAuthentication())
    return SignIn()->AuthenticateUserBasedOnAccountData(
        false, Then([this](bool success, Error error) { UserAuthenticateResult(success, error); }));
  AskForNotifications();
  Configuration()->newUser = true;
  AcceptTermsAndRegister();
}

// The Foreign edition records the terms as agreed without a popup and registers at once. In the
// others RegisterGuest is handed to the popup and waits for it.
void Panel_Authenticate::AcceptTermsAndRegister() {
  const auto accepted = Then([this] { RegisterGuest(); });
  if (CurrentEdition() == Edition::Foreign) {
    Account()->SetIsTOSAgreed(true);
    ServiceLocator::Find<MatchCounters>()->OnboardingActionHappened(OnboardingState::TosAccepted);
    accepted();
  } else if (CurrentEdition() == Edition::Home) {
    Coordinator().OpenPopup<Popup_TOS>(true)->Setup(Popup_TOS::NotOptional, accepted);
  } else {
    Coordinator().OpenPopup<Popup_MopselTOS>(true)->Setup(accepted);
  }
}

void Panel_Authenticate::RegisterGuest() {
  AudioManager::Instance().Play("BUTTON");
  SignIn()->RegisterNewGuestUser(
      Then([this](bool success, Error error) { UserAuthenticateResult(success, error); }));
}

void Panel_Authenticate::UserAuthenticateResult(bool success, Error errorType) {
  // Signing in, registering and the second sign-in from ProfileFailed all end here. The retry goes
  // back to Authenticate and not to the call that failed, so it decides again whether there is an
  // account to sign in to.
  if (!success) return ProcessFail(errorType, &Panel_Authenticate::Authenticate);
  LoadingStepsChange(GameConfigurationRequest, Authentication);
  const UserAuthenticateState state = Account()->AuthenticateState();
  if (state == UserAuthenticateState::Guest) Report("login_guest");
  if (state == UserAuthenticateState::Email) Report("login_email");
  DependencyHandler::FetchAfterSignIn();
  UtilityService::AddRemoteAssetsLocalizations();
  RequestProfile();
}

void Panel_Authenticate::RequestProfile() {
  Send(std::make_shared<GetPlayerProfileRequest>(), Then([this](const AuthenticateResponse& profile) {
         LoadingStepsChange(Authentication, ProfileRequest);
         // An answer that arrived but couldn't be processed is reported as 200. Being other than
         // 0, it leads to a new sign-in the first time, not to a plain retry.
         if (!Profile()->ProcessAuthenticateResponse(profile, true)) return ProfileFailed(200);
         idText = "ID: " + Account()->VelmoraId();
         SendSegmentStatus();
         RequestMatchList();
       }),
       Then([this](int status) { ProfileFailed(status); }));
}

// The token may be another account's, when the game was killed while the account changed.
void Panel_Authenticate::ProfileFailed(int status) {
  // Status 0 means that no answer came, which says nothing against the token, and the short
  // circuit leaves the flag alone. With any other status the exchange gives false once: a first
  // 401 signs in anew, a second 401 goes to ProcessFail. The flag isn't set back, so one panel
  // does this once at most and can't circle between sign-in and profile.
  if (status == 0 || std::exchange(hasSignedInAnew, true))
    return ProcessFail(Error::ProfileRequestFail, &Panel_Authenticate::RequestProfile);
  SignIn()->AuthenticateUserBasedOnAccountData(
      true, Then([this](bool success, Error error) { UserAuthenticateResult(success, error); }));
}

void Panel_Authenticate::RequestMatchList() {
  Send(
      std::make_shared<GetMatchListRequest>(), Then([this](const MatchListResponse& list) {
        LoadingStepsChange(ProfileRequest, MatchListRequest);
        Coordinator().CloseAllPopup();
        ClientState::SwitchClientState(LudoClientState::Online);
        Configuration()->ArenaItemsTwoPlayer = list.arenaItemsTwoPlayer;
        Configuration()->ArenaItemsFourPlayer = list.arenaItemsFourPlayer;
        // A list without this cost puts a default Cost in place, so that no earlier value lingers.
        Configuration()->rerollCost = list.rerollCost.value_or(Cost());
        Connect();
      }),
      Then([this](int) { ProcessFail(Error::MatchListRequestFail, &Panel_Authenticate::RequestMatchList); }));
}

void Panel_Authenticate::Connect() {
  LoadingStepsChange(MatchListRequest, ConnectToNakama);
  Coordinator().CloseAllPopup();
  EnterOnline();
}

// The home screen or the unfinished match takes this panel's place.
void Panel_Authenticate::EnterOnline() {
  // Kept apart from Connect because a failed connection is repeated from here, without moving the
  // bar again.
  Launch("going online",
         OnlineEntry::Enter(Then([this](ConnectCompleteStatus status) { NakamaProcessFail(status); })));
}

void Panel_Authenticate::NakamaProcessFail(ConnectCompleteStatus status) {
  Analytics()->GameAnalyticsDesign("Nakama", "ConnectCompleteStatus", EnumName(status));
  // A ban is shown with its end and isn't retried; other statuses are turned into an error and
  // take the usual way.
  if (status == ConnectCompleteStatus::AccountBanned)
    Coordinator().OpenPopup<Popup_AuthorizationAlert>(true)->Setup(OwnBan());
  else
    ProcessFail(ErrorOf(status), &Panel_Authenticate::EnterOnline);
}

// The failed step is a pointer to a member function, so the walk resumes at that step and keeps
// what earlier ones fetched. When Reconnection offers no further try, the error is shown and
// nothing more is scheduled.
void Panel_Authenticate::ProcessFail(Error type, Step failed) {
  if (const auto seconds = WayBack()->NextTry())
    GoOnIn(*seconds, failed);
  else
    Coordinator().ShowError(type);
}

void Panel_Authenticate::GoOnIn(double seconds, Step step) {
  // The delay belongs to walk and not to the panel, as LoadingStepsChange cancels what runs under
  // the panel.
  Clock().Delay(
      walk.get(), seconds, [this, step] { (this->*step)(); }, GameClock::Pace::Real);
}

void Panel_Authenticate::LoadingStepsChange(LoadingSteps current, LoadingSteps next) {
  // A stage can end before the last tween does; two running at once would both write the slider.
  // The new one starts from the value of current, wherever the old one had got to.
  Clock().Cancel(this);
  Clock().Tween(this, stepTime, QEasingCurve::InOutQuad, [=, this](double progress) {
    loadingSlider =
        int(std::nearbyint(int(current) + int(next - current) * progress));  // halves to the even neighbour
    loadingPercentageText =
        Texts()->GetGeneralLocalizedString("percentage").replace("{0}", QString::number(loadingSlider));
  });
}
