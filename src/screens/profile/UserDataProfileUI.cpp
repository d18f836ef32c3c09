/*
 * Fills the head of a profile card and opens the popups reached from it. All three setups end in
 * Show, which writes the card's texts, level progress and banner. They differ in what follows:
 * only SetupProfileInspect goes on to watch the friendship, and only for somebody other than the
 * signed-in player.
 */
#include "screens/profile/UserDataProfileUI.h"

#include <QClipboard>
#include <QGuiApplication>

#include "frame/ClientCoordinator.h"
#include "model/AccountManager.h"
#include "screens/account/Popup_LinkAccount.h"
#include "screens/players/Popup_RemoveFriend.h"
#include "screens/profile/Popup_EditProfile.h"
#include "services/assets/CosmeticLoader.h"
#include "services/audio/AudioManager.h"
#include "services/texts/UtilityService.h"

void UserDataProfileUI::Setup() {
  Show(PlayerProfileInspectData::Own());
}

void UserDataProfileUI::SetupProfileInspect(const PlayerProfileInspectData& player) {
  Show(player);
  // The id compared is the inherited member, not the argument's, so Show has to come first. On the
  // own card the friend status is never set up.
  if (velmoraNumericId == Account()->userModel->velmoraNumericId) return;
  friendUIStatus.Setup(velmoraNumericId, [this](FriendStatusPresenter::FriendStatus status) {
    removeFriendButton = status == FriendStatusPresenter::FriendStatus::MutualFriend;
  });
}

// The year stands on the left in every language.
static QString YearAndMonth(const QString& time) {
  // "2031-04-09" splits into three parts, of which 2031 and 04 are kept and joined with a slash. A
  // text without a hyphen gives one part and so an empty result.
  const QStringList parts = time.split(u'-');
  if (parts.size() < 2) return {};
  return LudoExtension::ToFixFarsi(LudoExtension::InDrawingOrder(parts.mid(0, 2), "/"));
}

void UserDataProfileUI::Show(const PlayerProfileInspectData& player) {
  const UserSmallData& card = player.userSmallData;
  ShowPlayer(card);
  // The banner may arrive after this object is gone, hence the guarded pointer.
  Cosmetics()->GetBannerData(card.currentBanner, [self = QPointer(this)](const auto& asset) {
    if (self) self->bannerImage = asset.GetSprite();
  });
  profileIDText = card.username;
  registerDateText = YearAndMonth(player.createTime);
  const LevelProgress progress = UtilityService::ReturnLevleProgress(card.level, player.xp);
  // Converting before the division keeps the fraction: 30 of 120 gives 0.25, where whole numbers
  // would give 0.
  slider = double(progress.progress) / double(progress.max);
  progressSliderText = LudoExtension::ToFixFarsi(progress.text);
}

void UserDataProfileUI::CopyProfileId() {
  if (profileIDText.value().isEmpty()) return;
  AudioManager::Instance().Play("BUTTON");
  QGuiApplication::clipboard()->setText(profileIDText);
  Coordinator().ShowNotice(Texts()->GetSmoothMessageLocalizedString("text_copied"));
}

void UserDataProfileUI::OpenEditProfilePopup() {
  AudioManager::Instance().Play("BUTTON");
  const auto done = [self = QPointer(this)] {
    // Setup reads the own data again, so the card shows what was edited.
    if (self) self->Setup();
  };
  Coordinator().OpenPopup<Popup_EditProfile>(false)->Setup(done);
}

void UserDataProfileUI::OpenLinkAccountPopup() {
  Coordinator().OpenPopup<Popup_LinkAccount>(false)->Setup(true);
}

void UserDataProfileUI::OpenRemoveFriendPopup() {
  Coordinator().OpenPopup<Popup_RemoveFriend>(true)->Setup(velmoraNumericId);
}
