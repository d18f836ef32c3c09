#include "frame/ClientCoordinator.h"

#include "backend/session/AuthenticationManager.h"
#include "backend/session/OwnProfile.h"
#include "engine/GlobalVariables.h"
#include "frame/popups/Popup_Message.h"
#include "frame/popups/Popup_SmoothMessage.h"
#include "frame/popups/Popup_TarnwickError.h"
#include "model/ClientState.h"
#include "model/GameConfigurationManager.h"
#include "platform/EnumName.h"
#include "platform/GlobalLogger.h"
#include "platform/Guarded.h"
#include "platform/ServiceLocator.h"
#include "realtime/social/Friends.h"
#include "services/assets/AssetLoader.h"
#include "services/assets/CosmeticLoader.h"
#include "services/audio/AudioManager.h"
#include "services/device/NotificationManager.h"
#include "services/texts/UtilityService.h"

ClientCoordinator& ClientCoordinator::Instance() {
  static ClientCoordinator coordinator;
  return coordinator;
}

ClientCoordinator* ClientCoordinator::create(QQmlEngine*, QJSEngine*) {
  QJSEngine::setObjectOwnership(&Instance(), QJSEngine::CppOwnership);
  return &Instance();
}

void ClientCoordinator::Start(std::unique_ptr<AppFlows> appFlows) {
  flows = std::move(appFlows);
  ResetServicesAndReloadGame();
  Clock().Every(this, 5, 5,
                [] { ServiceLocator::Find<AuthenticationManager>()->ReplayHeldRequestsOrSignIn(); });
}

// Each start pushes these forward: only players who stay away see them.
static void ScheduleReminders() {
  if (!ServiceLocator::Exists<NotificationManager>()) return;
  const auto reminders = ServiceLocator::Find<NotificationManager>();
  const QDateTime now = Configuration()->GetCurrentServerTimeUtc().toLocalTime();
  reminders->RegisterDayOneNotification(now.addDays(1));
  reminders->RegisterDayThreeNotification(now.addDays(3));
  reminders->RegisterDaySevenNotification(now.addDays(7));
}

// The services are made anew; whoever still holds an old one keeps it.
void ClientCoordinator::ResetServicesAndReloadGame() {
  if (ServiceLocator::Exists<NakamaConnection>()) ServiceLocator::Find<NakamaConnection>()->GiveUp();
  ServiceLocator::Clear();
  ServiceLocator::Init();
  ShownPopups.clear();
  flows->RegisterServices();
  ReloadGame();
  ScheduleReminders();
}

void ClientCoordinator::ReloadGame() {
  CloseAllPopup();
  flows->OpenSignIn();
}

void ClientCoordinator::OpenHome() {
  flows->OpenHome();
}

void ClientCoordinator::TryOnline() {
  if (IsInMatch() && GlobalVariables::gamePlatform != GamePlatform::Online)
    ServiceLocator::Find<NakamaConnection>()->ResetSocket();
  ClientState::SwitchClientState(LudoClientState::Online);
  Clock().Cancel(choice);
  choice = Clock().Delay(this, 1, [this] { ReloadGame(); });
}

void ClientCoordinator::PlayOffline() {
  ClientState::SwitchClientState(LudoClientState::Offline);
  ServiceLocator::Find<NakamaConnection>()->ResetSocket();
  OpenHome();
  Clock().Cancel(choice);
  // Whoever has opened something in the meantime, or started a match, isn't disturbed.
  choice = Clock().Delay(PanelAtDepth<Panel>(1), 1, [this, last = QPointer(LastPopup())] {
    if (LastPopup() == last) flows->OpenOfflineOptions();
  });
}

QCoro::Task<bool> ClientCoordinator::UpdateProfileData(std::function<void()> success) {
  const bool isRefreshed = co_await Profile()->Refresh();
  if (!isRefreshed) Profile()->LookLater();
  if (isRefreshed && success) success();
  co_return isRefreshed;
}

// Whoever is away stays so, whatever his screens say meanwhile.
void ClientCoordinator::UpdateSelfStatus(FriendStatus status) {
  if (status != FriendStatus::Offline) {
    selfStatus = status;
    if (isAway) return;
  }
  isAway = status == FriendStatus::Offline;
  if (ClientState::Current() == LudoClientState::Online)
    Launch("presence", ServiceLocator::Find<Friends>()->UpdateSelfStatus(EnumName(status)));
}

Screen* ClientCoordinator::ScreenWithoutRealtime() const {
  for (int i = popupList.size() - 1; i >= 0; --i)
    if (!popupList.at(i)->NeedsRealtime()) return popupList.at(i);
  Panel* seen = PanelAtDepth<Panel>(1);
  return seen && !seen->NeedsRealtime() ? seen : nullptr;
}

// The last panel stays.
void ClientCoordinator::Close(Panel* panel) {
  if (panelStack.Contains(panel) && panelStack.size() > 1) ReleasePanel(panel);
}

void ClientCoordinator::Back(Popup* popup) {
  if (popup && popupList.size() > 0) {
    ReleasePopup(popupList.Contains(popup) ? popup : LastPopup());
    for (int i = 0; i < popupList.size(); ++i) {
      popupList.at(i)->Index = i;
      popupList.at(i)->InitCanvas();
    }
    if (Popup* next = LastPopup()) next->covered = false;
  } else {
    Close(PanelAtDepth<Panel>(1));
  }
}

void ClientCoordinator::BackKey() {
  GlobalLogger::Log("Back key");
  if (Popup* popup = LastPopup())
    popup->OnEscapeButton();
  else if (panelStack.size() > 0)
    panelStack.at(panelStack.size() - 1)->OnEscapeButton();
}

void ClientCoordinator::CloseAllPopup() {
  GlobalLogger::Log("Closing All popup");
  while (Popup* popup = LastPopup()) ReleasePopup(popup);
}

void ClientCoordinator::ShowOneByOne() {
  for (int i = 0; i < popupList.size() - 1; ++i) popupList.at(i)->covered = true;
}

void ClientCoordinator::CloseAllPanels() {
  while (panelStack.size() > 0) ReleaseTopPanel();
}

void ClientCoordinator::ShowError(TarnwickErrorType type, bool keepLastPopup,
                                  std::function<void()> onComplete) {
  OpenPopup<Popup_TarnwickError>(keepLastPopup)->Setup(TarnwickError(type, std::move(onComplete)));
}

void ClientCoordinator::ShowNotice(const QString& text, bool keepLastPopup) {
  OpenPopup<Popup_SmoothMessage>(keepLastPopup)->Setup(text);
}

void ClientCoordinator::ShowMessage(const QString& title, const QString& text, bool keepLastPopup,
                                    double seconds) {
  auto* message = OpenPopup<Popup_Message>(keepLastPopup);
  if (seconds > 0)
    message->Setup(seconds, title, text);
  else
    message->Setup(title, text);
}

void ClientCoordinator::CreateToastMsg(const QString& message, const QUrl& avatar, const QUrl& frame) {
  auto* toast = new ToastMsg;
  toast->text = message;
  toast->avatar = avatar;
  toast->frame = frame;
  if (avatar.isEmpty() && ServiceLocator::Exists<AssetLoader>())  // the game speaks: its own badge
    toast->avatar = ServiceLocator::Find<AssetLoader>()->GetLocalizedSprite("icon_large");
  ShowToast(toast, 4);
}

void ClientCoordinator::TellOfPlayer(PlayerGameID seat, int avatar, const char* what) {
  const auto texts = Texts();
  const QString message = texts->GetGeneralLocalizedString("player") +
                          UtilityService::GetPlayerStrColored(seat) + texts->GetGeneralLocalizedString(what);
  const auto cosmetic = Cosmetics()->GetAvatarData(avatar);
  CreateToastMsg(message, cosmetic ? cosmetic->GetSprite() : QUrl());
}

void ClientCoordinator::CreateAcceptToastMsg(const QString& message, const QUrl& avatar, const QUrl& frame,
                                             double lifetime, std::function<void()> onAccept) {
  auto* toast = new ToastMsg;
  toast->text = message;
  toast->avatar = avatar;
  toast->frame = frame;
  toast->canAccept = true;
  toast->onAccept = std::move(onAccept);
  ShowToast(toast, lifetime);
}

QUrl ClientCoordinator::TemplateOf(const QObject* screen) const {
  return QUrl(QStringLiteral("qrc:/Ludo/%1.qml").arg(QLatin1StringView(screen->metaObject()->className())));
}

void ClientCoordinator::AddPopup(Popup* popup) {
  GlobalLogger::Log([popup] { return popup->Name(); });
  popup->Index = popupList.size();
  popup->InitCanvas();
  popupList.Append(popup);
}

void ClientCoordinator::ReleasePopup(Popup* popup) {
  popup->OnReleased();
  popupList.Take(popup);
  popup->deleteLater();  // the call may come from the popup itself
}

void ClientCoordinator::ReleasePanel(Panel* panel) {
  panel->OnReleased();
  panelStack.Take(panel);
  panel->deleteLater();
}

void ClientCoordinator::ReleaseTopPanel() {
  if (Panel* top = PanelAtDepth<Panel>(1)) ReleasePanel(top);
}

// The newest toast stands at the head. What doesn't find a place there has its mark elsewhere.
void ClientCoordinator::ShowToast(ToastMsg* toast, double lifetime) {
  static constexpr int mostAtOnce = 3;
  static constexpr double timeToSeeIt = 0.6;
  if (toastList.size() >= mostAtOnce) return delete toast;
  AudioManager::Instance().Play("TOAST");
  toastList.Insert(0, toast);
  const auto after = [toast](double seconds, GameClock::Call call) {
    Clock().Delay(toast, seconds, std::move(call), GameClock::Pace::Real);
  };
  after(timeToSeeIt, [toast] { toast->justCame = false; });
  after(lifetime, [this, toast] { toastList.Remove(toast); });
}
