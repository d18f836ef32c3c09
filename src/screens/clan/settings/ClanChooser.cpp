#include "screens/clan/settings/ClanChooser.h"

#include "services/audio/AudioManager.h"

void ClanChooser::Begin(const QMap<int, QVariant>& offers, Done done) {
  doneAction = std::move(done);
  indexes = offers.keys();
  rows = offers.values();
  InitCanvas();
  PlayPopupAnimation();
}

void ClanChooser::Answer(int index) {
  if (const Done done = std::exchange(doneAction, {})) done(index);
}

void ClanChooser::Choose(int row) {
  AudioManager::Instance().Play("BUTTON");
  Answer(indexes.at(row));
  Close();
}

void ClanChooser::Close() {
  if (!IsOpen()) return;
  Answer(0);
  ClickPopup::Close();
}
