#include "screens/arena/ArenaSection.h"

#include "backend/requests/Matches.h"
#include "engine/GlobalVariables.h"
#include "frame/ClientCoordinator.h"
#include "frame/MaintenancePoll.h"
#include "frame/popups/Popup_SmoothMessage.h"
#include "frame/popups/Popup_TarnwickError.h"
#include "model/AccountManager.h"
#include "model/EventBroker.h"
#include "model/GameConfigurationManager.h"
#include "model/ProgressionManager.h"
#include "realtime/NakamaManager.h"
#include "screens/home/Panel_Main.h"
#include "screens/matchmaking/Panel_MatchMaking.h"
#include "services/analytics/BIManager.h"
#include "services/audio/AudioManager.h"
#include "services/texts/UtilityService.h"

namespace {

void ShowError(TarnwickErrorType type, bool keepPopups, std::function<void()> onComplete = {}) {
  Coordinator().OpenPopup<Popup_TarnwickError>(keepPopups)->Setup(TarnwickError(type, std::move(onComplete)));
}

void Notify(const QString& text) {
  Coordinator().OpenPopup<Popup_SmoothMessage>(false)->Setup(text);
}

}  // namespace

void ArenaSection::Open(int playerNumber) {
  AudioManager::Instance().Play("BUTTON");
  if (playerNumber == 2) {
    if (Configuration()->productionEnvironment == ProductionEnvironment::ForeignProduction)
      return Coordinator().OpenPopup<Popup_SmoothMessage>(true)->Setup(
          LudoExtension::ToFixFarsi(Texts()->GetGeneralLocalizedString("coming_soon")));
    twoPlayerLocked =
        !ServiceLocator::Find<ProgressionManager>()->IsUnlocked(UnlockableSectionName::TwoPlayer);
    if (twoPlayerLocked) return;
  } else {
    Texts()->OnboardingActionHappened(OnboardingState::OnlineGameButtonTap);
  }
  SelectVoiceChatMode(Account()->IsVoiceChatEnabled());
  picker.Setup(playerNumber, [this](int players, int index) {
    Launch("entering an arena", FindMatchButton(players, index));
  });
  onlinePlayerNumber = playerNumber;
  shown = true;
  if (Configuration()->MaintenanceMode == MaintenanceMode::MatchLimit) SetupMaintenanceMode();
}

void ArenaSection::Close() {
  shown = false;
  isMaintenance = false;
  picker.Leave();
  Events()->MaintenanceModeCompleted.Remove(this);
}

void ArenaSection::BackButtonClick() {
  if (loading) return;  // the back key too: else a search opens for a player who has left
  AudioManager::Instance().Play("BUTTON");
  Close();
}

void ArenaSection::SetupMaintenanceMode() {
  if (isMaintenance) return;
  isMaintenance = true;
  const auto events = Events();
  events->MaintenanceModeCompleted.Add(this, [this, events = events.get()] {
    isMaintenance = false;
    events->MaintenanceModeCompleted.Remove(this);
  });
}

void ArenaSection::OnMaintenanceInfoClick() {
  ShowError(TarnwickErrorType::ArenaReconstruction, false);
}

void ArenaSection::SelectVoiceChatMode(bool isVoiceChatEnabled) {
  Account()->SetIsVoiceChatEnabled(isVoiceChatEnabled);
  picker.isVoiceChatEnabled = isVoiceChatEnabled;
  GlobalLogger::Log(QStringLiteral("SelectVoiceChatMode : %1").arg(isVoiceChatEnabled ? "True" : "False"));
}

// The way into a match

QCoro::Task<> ArenaSection::FindMatchButton(int playerNumber, int index) {
  const QPointer self(this);
  Texts()->OnboardingActionHappened(OnboardingState::ArenaTap);
  loading = true;
  const ConnectCompleteStatus status = co_await ServiceLocator::Find<NakamaManager>()->ConnectPlayer();
  if (!self) co_return;
  if (status != ConnectCompleteStatus::OK) {
    loading = false;
    Analytics()->GameAnalyticsDesign("Nakama", "ConnectCompleteStatus", EnumName(status));
    if (status != ConnectCompleteStatus::AccountBanned) ShowError(ErrorOf(status), true);
    co_return;
  }
  const ArenaItemData arena = Configuration()->ArenaAt(playerNumber, index);
  GlobalVariables::SetCurrentArenaIndex(index);
  AudioManager::Instance().Play("BUTTON");
  const auto request = std::make_shared<CanJoinArenaRequest>(QString::number(arena.id));
  const auto mayJoin = [self, playerNumber, arena](const EmptyResponse&) {
    if (self) self->OnMayJoin(playerNumber, arena);
  };
  const auto mayNotJoin = [self](int refusal) {
    if (self) self->OnMayNotJoin(refusal);
  };
  Send(request, mayJoin, mayNotJoin);
}

void ArenaSection::OnMayJoin(int playerNumber, const ArenaItemData& arena) {
  loading = false;
  if (Account()->IsVoiceChatEnabled()) {
    permissionCtrl.CheckPermission();
    Texts()->OnboardingActionHappened(OnboardingState::MicrophonePremissionPassed);
  }
  if (!ServiceLocator::Find<NakamaManager>()->IsConnected())
    return ShowError(TarnwickErrorType::NakamaConnectionFail, true, [] { Coordinator().ReloadGame(); });
  Coordinator().OpenPanel<Panel_MatchMaking>(false)->Setup(
      MatchmakerData(playerNumber, arena.entryFee, arena.type, arena.id));
}

void ArenaSection::OnMayNotJoin(int status) {
  loading = false;
  if (status == 400) Notify(Texts()->GetErrorsLocalizedString("try_again"));
  if (status == 402) {
    Notify(Texts()->GetSmoothMessageLocalizedString("not_enough_coin"));
    Close();
    if (auto* home = Coordinator().PanelAtDepth<Panel_Main>(1)) home->SwitchTabs(Panel_Main::ShopTab);
  }
  if (status == 503) {
    Configuration()->MaintenanceMode = MaintenanceMode::MatchLimit;
    ShowError(TarnwickErrorType::ArenaReconstruction, false);
    MaintenancePoll::CheckGameState();
    Events()->CallMaintenanceModeStarted();
    SetupMaintenanceMode();
  }
}
