#include "screens/profile/Panel_Profile.h"

#include "frame/ClientCoordinator.h"
#include "model/AccountManager.h"
#include "model/GameConfigurationManager.h"
#include "model/ProgressionManager.h"
#include "realtime/UserRecords.h"
#include "realtime/social/ClanDirectory.h"
#include "realtime/social/OwnClan.h"
#include "screens/home/HomeTabs.h"
#include "screens/rewards/path/Popup_Progression.h"
#include "services/audio/AudioManager.h"

static constexpr int lastChest = 75;  // where the level path ends

void Panel_Profile::Setup(bool openPhoneNumberLinkPopup) {
  Coordinator().UpdateSelfStatus(FriendStatus::Menu);
  versionNumber = "v" + Configuration()->TechnicalVersion;
  Launch("the own clan", SetupGroup());
  profileUI.Setup();
  informationUI.Setup();
  if (openPhoneNumberLinkPopup) profileUI.OpenLinkAccountPopup();
  Launch("the level path", CheckProgression());
}

// As it is known here at once, then as the server has it. When it doesn't say, that stays.
QCoro::Task<> Panel_Profile::SetupGroup() {
  const QPointer self(this);
  const auto own = ServiceLocator::Find<OwnClan>();
  if (!own->group) {
    clan.Show(std::nullopt);
    co_return;
  }
  clan.Show(UserGroup{*own->group, int(own->selfGroupState)});
  const auto clans = ServiceLocator::Find<ClanDirectory>();
  const QString userId = ServiceLocator::Find<UserRecords>()->GetSelfUserId();
  const QList<UserGroup> memberships = co_await clans->GetAllMemberGroupsForUserAsync(userId, 100);
  if (self && !memberships.isEmpty()) clan.Show(memberships.first());
}

QCoro::Task<> Panel_Profile::CheckProgression() {
  const QPointer self(this);
  const auto progression = ServiceLocator::Find<ProgressionManager>();
  const int level = co_await progression->GetFirstUnclaimedLevel();
  if (self) progressionReady = level <= lastChest && level <= Account()->userModel->level;
}

void Panel_Profile::OpenProgression() {
  AudioManager::Instance().Play("BUTTON");
  Coordinator().OpenPopup<Popup_Progression>(true)->Setup();
}

void Panel_Profile::Close() {
  AudioManager::Instance().Play("BUTTON");
  Coordinator().CloseAllPopup();
  Coordinator().OpenHome();  // in place of this
}

void Panel_Profile::ChangeBoard() {
  Close();
  OpenShelf(PackageType::Board);
}

void Panel_Profile::ChangeDice() {
  Close();
  OpenShelf(PackageType::Dice);
}

void Panel_Profile::ChangePieces() {
  Close();
  OpenShelf(PackageType::Piece);
}
