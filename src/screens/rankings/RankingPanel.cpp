#include "screens/rankings/RankingPanel.h"

#include "frame/ClientCoordinator.h"
#include "services/audio/AudioManager.h"

// A new home takes this place. Where the old one still lies beneath, the top one of the two goes again.
void RankingPanel::Close() {
  if (std::exchange(IsCloseCalled, true)) return;
  AudioManager::Instance().Play("BUTTON");
  Coordinator().CloseAllPopup();
  Coordinator().OpenHome();
  Coordinator().Back(nullptr);
}
