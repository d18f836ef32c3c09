#include "screens/players/Popup_RemoveFriend.h"

#include "frame/ClientCoordinator.h"
#include "model/RealtimeName.h"
#include "platform/ServiceLocator.h"
#include "realtime/social/Friends.h"
#include "services/audio/AudioManager.h"

void Popup_RemoveFriend::Setup(const QString& id) {
  velmoraNumericId = id;
  Appear();
}

void Popup_RemoveFriend::OnYesButton() {
  if (loading) return;
  AudioManager::Instance().Play("BUTTON");
  Launch("the end of a friendship", Remove());
}

QCoro::Task<> Popup_RemoveFriend::Remove() {
  const QPointer self(this);
  const Load load = removal.Begin();
  const auto friends = ServiceLocator::Find<Friends>();
  const QString username = RealtimeNameOf(velmoraNumericId);
  // A friendship that has just begun may not be known here yet, and would stay.
  if (!friends->mutualFriendsDictionary.Contains(username)) co_await friends->GetFriendMutualList();
  co_await friends->RemoveFriendByUsername(username);
  if (self && IsOpen()) Coordinator().CloseAllPopup();
}
