#include "screens/arena/ArenaScrollCtrl.h"

#include "frame/ClientCoordinator.h"
#include "frame/popups/Popup_Tutorial.h"
#include "model/AccountManager.h"
#include "model/ClientState.h"
#include "model/EventBroker.h"
#include "model/GameConfigurationManager.h"
#include "model/ProgressionManager.h"
#include "services/audio/AudioManager.h"
#include "services/texts/UtilityService.h"

static constexpr int voiceInSecondArenaLevel = 3;

static QString Text(const char* key) {
  return Texts()->GetGeneralLocalizedString(key);
}

void ArenaScrollCtrl::Setup(int players, SelectAction selectAction) {
  const auto configuration = Configuration();
  isFilled = false;
  while (cells.size() > 0) cells.Remove(cells.at(0));
  for (const ArenaItemData& arena :
       players == 2 ? configuration->ArenaItemsTwoPlayer : configuration->ArenaItemsFourPlayer)
    cells.Append(new ArenaCell(arena));
  playerNumber = players;
  OnSelectAction = std::move(selectAction);
  selectedIndex = 0;
  isFilled = true;
  voiceChatToggle = true;

  watch = std::make_unique<QObject>();
  const auto events = Events();
  events->MaintenanceModeStarted.Add(watch.get(), [this] { SetUpAgain(); });
  events->MaintenanceModeCompleted.Add(watch.get(), [this] { SetUpAgain(); });
}

void ArenaScrollCtrl::SetUpAgain() {
  watch.release()->deleteLater();  // this is its own event
  Setup(playerNumber, OnSelectAction);
}

void ArenaScrollCtrl::Leave() {
  watch.reset();
}

void ArenaScrollCtrl::UpdateSelection(int index) {
  if (index == selectedIndex || index < 0 || index >= cells.size()) return;
  selectedIndex = index;
  AudioManager::Instance().Play("BUTTON");
  GlobalLogger::Log(QStringLiteral("Need scroll Selected item info: index %1").arg(index));
  if (index > 1) return;
  voiceChatToggle = index == 0 || Account()->userModel->level >= voiceInSecondArenaLevel;
}

void ArenaScrollCtrl::SelectCell(int index) {
  if (index == selectedIndex) OnSelectSelected(index);
}

void ArenaScrollCtrl::ExplainVoiceChat() {
  Coordinator().OpenPopup<Popup_Tutorial>(true)->Setup(CascadeTutorial::VoiceChat);
}

void ArenaScrollCtrl::OnSelectSelected(int index) {
  if (isVoiceChatEnabled) permissionCtrl.CheckPermission();
  Account()->userModel->isVoiceChatEnabled = isVoiceChatEnabled;
  if (Configuration()->MaintenanceMode == MaintenanceMode::MatchLimit)
    return Coordinator().ShowNotice(Texts()->GetMaintenanceLocalizedString("arena_under_reconstruction"));
  if (playerNumber == 4) return SelectFourPlayerArena(index);
  if (index == 0) return OnSelectAction(playerNumber, index);
  if (index == 1) Coordinator().ShowNotice(Text("coming_soon"));
}

void ArenaScrollCtrl::SelectFourPlayerArena(int index) {
  if (index == 0) return OnSelectAction(4, index);
  if (index != 1) return;
  if (Configuration()->IsForeign()) return Coordinator().ShowNotice(Text("coming_soon"));
  if (ServiceLocator::Find<ProgressionManager>()->IsUnlocked(UnlockableSectionName::SecondArena))
    return OnSelectAction(4, index);
  Coordinator().ShowNotice(Text(ClientState::isVarezoduNabar ? "reach_yasd_lvlreq" : "reach_newyork_lvlreq"));
}
