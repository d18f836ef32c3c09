#include "screens/arena/ArenaSection.h"

#include "engine/GlobalVariables.h"
#include "frame/ClientCoordinator.h"
#include "model/AccountManager.h"
#include "model/EventBroker.h"
#include "model/GameConfigurationManager.h"
#include "model/ProgressionManager.h"
#include "realtime/NakamaConnection.h"
#include "screens/arena/ArenaAdmission.h"
#include "screens/home/HomeTabs.h"
#include "screens/party/Panel_Party.h"
#include "services/analytics/BIManager.h"
#include "services/audio/AudioManager.h"
#include "services/texts/UtilityService.h"

void ArenaSection::Open(int playerNumber) {
  AudioManager::Instance().Play("BUTTON");
  if (playerNumber == 2) {
    if (Configuration()->IsForeign())
      return Coordinator().ShowNotice(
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
  isMaintenance = Configuration()->MaintenanceMode == MaintenanceMode::MatchLimit;
  watch = std::make_unique<QObject>();
  Events()->MaintenanceModeStarted.Add(watch.get(), [this] { isMaintenance = true; });
  Events()->MaintenanceModeCompleted.Add(watch.get(), [this] { isMaintenance = false; });
}

void ArenaSection::Close() {
  shown = false;
  isMaintenance = false;
  picker.Leave();
  watch.reset();
  entries.Begin();  // whoever was on his way has given it up
}

void ArenaSection::BackButtonClick() {
  AudioManager::Instance().Play("BUTTON");
  Close();
}

void ArenaSection::OnMaintenanceInfoClick() {
  Coordinator().ShowError(TarnwickErrorType::ArenaReconstruction, false);
}

void ArenaSection::SelectVoiceChatMode(bool isVoiceChatEnabled) {
  Account()->SetIsVoiceChatEnabled(isVoiceChatEnabled);
  picker.isVoiceChatEnabled = isVoiceChatEnabled;
  GlobalLogger::Log(QStringLiteral("SelectVoiceChatMode : %1").arg(isVoiceChatEnabled ? "True" : "False"));
}

// The way into a match

QCoro::Task<> ArenaSection::FindMatchButton(int playerNumber, int index) {
  Texts()->OnboardingActionHappened(OnboardingState::ArenaTap);
  const Load load = entries.Begin();
  const ConnectCompleteStatus status = co_await ServiceLocator::Find<NakamaConnection>()->ConnectPlayer();
  if (!load) co_return;
  if (status != ConnectCompleteStatus::OK) {
    Analytics()->GameAnalyticsDesign("Nakama", "ConnectCompleteStatus", EnumName(status));
    if (status != ConnectCompleteStatus::AccountBanned) Coordinator().ShowError(ErrorOf(status), true);
    co_return;
  }
  const ArenaItemData arena = Configuration()->ArenaAt(playerNumber, index);
  GlobalVariables::SetCurrentArenaIndex(index);
  AudioManager::Instance().Play("BUTTON");
  const ArenaAdmission::Answer answer = co_await ArenaAdmission::Ask(arena.id, watch.get());
  if (!load || !IsAtHome()) co_return;  // a friend's lobby may have just opened
  if (answer == ArenaAdmission::Answer::Granted) Enter(playerNumber, arena);
  if (answer == ArenaAdmission::Answer::TooFewCoins) OpenShopTab();
}

void ArenaSection::Enter(int playerNumber, const ArenaItemData& arena) {
  if (Account()->IsVoiceChatEnabled()) {
    permissionCtrl.CheckPermission();
    Texts()->OnboardingActionHappened(OnboardingState::MicrophonePremissionPassed);
  }
  if (!ServiceLocator::Find<NakamaConnection>()->IsConnected())
    return Coordinator().ShowError(TarnwickErrorType::NakamaConnectionFail, true,
                                   [] { Coordinator().ReloadGame(); });
  const bool mayInvite =
      ServiceLocator::Find<ProgressionManager>()->IsUnlocked(UnlockableSectionName::InviteFriend);
  Coordinator().OpenPanel<Panel_Party>(false)->Setup(
      MatchmakerData(playerNumber, arena.entryFee, arena.type, arena.id),
      mayInvite ? PartyMemberState::Leader : PartyMemberState::Locked);
}
