#include "screens/account/Popup_UpdateNotice.h"

#include "platform/Links.h"
#include "services/audio/AudioManager.h"

void Popup_UpdateNotice::Setup(const UpdateData& updateData, std::function<void()> clicked) {
  updateClickedAction = std::move(clicked);
  url = updateData.url;
  descriptionTxt = updateData.descriptionText;
  newChangesTxt = updateData.changesText;
  closeable = updateData.action == UpdateAction::Notice;
  Appear();
}

void Popup_UpdateNotice::UpdateButton() {
  AudioManager::Instance().Play("BUTTON");
  Links::Open(url);
  if (closeable) Close();
}

void Popup_UpdateNotice::Close() {
  const auto goOn = std::exchange(updateClickedAction, {});
  AloudPopup::Close();
  if (goOn) goOn();
}
