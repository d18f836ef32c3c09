#include "screens/party/Popup_PartyExit.h"

#include "frame/ClientCoordinator.h"
#include "screens/home/HomeTabs.h"
#include "screens/matchmaking/OwnParty.h"
#include "services/audio/AudioManager.h"

void Popup_PartyExit::Setup(bool isLeader, int players) {
  leader = isLeader;
  playerNumber = players;
  Appear();
}

// Back to the arenas from which the lobby was entered.
void Popup_PartyExit::LeavePartyButton() {
  if (!IsOpen()) return;
  AudioManager::Instance().Play("BUTTON");
  OpenArenas(playerNumber);
  Close();
  Launch("closing the party", Party()->CloseParty());
}
