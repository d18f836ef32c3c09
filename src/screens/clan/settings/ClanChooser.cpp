#include "screens/clan/settings/ClanChooser.h"

#include "services/audio/AudioManager.h"

void ClanChooser::Begin(Done done) {
  doneAction = std::move(done);
  InitCanvas();
  PlayPopupAnimation();
}

void ClanChooser::Offer(int index, const QVariant& look) {
  indexes += index;
  rows = rows.value() + QVariantList{look};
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
