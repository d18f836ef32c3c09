#include "frame/ClientCoordinator.h"

#include "engine/GlobalVariables.h"
#include "model/ClientState.h"
#include "platform/EnumName.h"
#include "platform/GameClock.h"
#include "platform/GlobalLogger.h"
#include "platform/ServiceLocator.h"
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
  Clock().Every(this, 5, 5, [this] { flows->ReplayHeldRequestsOrSignIn(); });
  flows->StartMaintenancePoll();
}

// Each start pushes these forward: only players who stay away see them.
static void ScheduleReminders() {
  if (!ServiceLocator::Exists<NotificationManager>()) return;
  const auto reminders = ServiceLocator::Find<NotificationManager>();
  const QDateTime now = Clock().UtcNow().toLocalTime();
  reminders->RegisterDayOneNotification(now.addDays(1));
  reminders->RegisterDayThreeNotification(now.addDays(3));
  reminders->RegisterDaySevenNotification(now.addDays(7));
}

// The services are made anew; whoever still holds an old one keeps it.
void ClientCoordinator::ResetServicesAndReloadGame() {
  flows->GiveUpRealtimeSocket();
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
  const Panel* top = PanelAtDepth<Panel>(1);
  if (top && top->IsMatch() && GlobalVariables::gamePlatform != GamePlatform::Online)
    flows->ResetRealtimeSocket();
  ClientState::SwitchClientState(LudoClientState::Online);
  Clock().Delay(this, 1, [this] { ReloadGame(); });
}

void ClientCoordinator::PlayOffline() {
  ClientState::SwitchClientState(LudoClientState::Offline);
  flows->ResetRealtimeSocket();
  OpenHome();
  // Whoever has opened something in the meantime, or started a match, isn't disturbed.
  Clock().Delay(PanelAtDepth<Panel>(1), 1, [this] {
    if (!LastPopup()) flows->OpenOfflineOptions();
  });
}

QCoro::Task<bool> ClientCoordinator::UpdateProfileData(std::function<void()> success) {
  const bool isRefreshed = co_await flows->RefreshProfile();
  if (isRefreshed && success) success();
  co_return isRefreshed;
}

void ClientCoordinator::UpdateSelfStatus(FriendStatus status) {
  if (status != FriendStatus::Offline) selfStatus = status;
  if (ClientState::Current() == LudoClientState::Online) flows->ReportPresence(EnumName(status));
}

void ClientCoordinator::Back(Popup* popup) {
  if (popup && popupList.size() > 0) {
    ReleasePopup(popupList.Contains(popup) ? popup : LastPopup());
    for (int i = 0; i < popupList.size(); ++i) {
      popupList.at(i)->Index = i;
      popupList.at(i)->InitCanvas();
    }
  } else if (panelStack.size() > 1) {  // the last panel stays
    ReleaseTopPanel();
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

void ClientCoordinator::CloseAllPanels() {
  while (panelStack.size() > 0) ReleaseTopPanel();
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
  popupList.Remove(popup);
}

void ClientCoordinator::ReleaseTopPanel() {
  if (panelStack.size() == 0) return;
  Panel* panel = panelStack.at(panelStack.size() - 1);
  panel->OnReleased();
  panelStack.Remove(panel);
}

// The newest toast stands at the head.
void ClientCoordinator::ShowToast(ToastMsg* toast, double lifetime) {
  AudioManager::Instance().Play("TOAST");
  toastList.Insert(0, toast);
  Clock().Delay(
      toast, lifetime, [this, toast] { toastList.Remove(toast); }, GameClock::Pace::Real);
}
