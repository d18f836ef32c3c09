#include "screens/profile/Popup_EditProfile.h"

#include "frame/ClientCoordinator.h"
#include "screens/profile/Popup_ChangeProfileName.h"

Popup_EditProfile::Popup_EditProfile() {
  using enum PackageType;
  for (const PackageType kind : {Avatar, Banner, Frame}) {
    auto* page = new CosmeticPage(kind);
    page->doneAction = [this] { DoneAction(); };
    pages.Append(page);
  }
  // Frames are shown round the face that the player wears by now.
  tabManager.OnTabSwitched.Add(this, [this](int, int page) { pages.at(page)->Setup(); });
}

void Popup_EditProfile::Setup(Action done) {
  InitCanvas();
  PlayPopupAnimation();
  doneAction = std::move(done);
  SetupInformation();
  for (int i = 0; i < pages.size(); ++i) pages.at(i)->Setup();
}

// The answer may come when this popup is closed again: the profile beneath it still shows the name.
void Popup_EditProfile::ChangeProfileName() {
  const auto changed = [self = QPointer(this), done = doneAction](const QString&) {
    if (self) self->SetupInformation();
    if (done) done();
  };
  Coordinator().OpenPopup<Popup_ChangeProfileName>(true)->Setup(changed,
                                                                Popup_ChangeProfileName::IsFreeNow());
}

void Popup_EditProfile::SetupInformation() {
  player.ShowPlayer(*Account()->userModel);
}

void Popup_EditProfile::DoneAction() {
  SetupInformation();
  if (doneAction) doneAction();
}
