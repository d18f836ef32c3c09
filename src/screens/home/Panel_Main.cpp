#include "screens/home/Panel_Main.h"

#include "frame/ClientCoordinator.h"
#include "frame/popups/Popup_LeaveApplication.h"
#include "frame/popups/Popup_TarnwickError.h"
#include "model/AccountManager.h"
#include "model/ClientState.h"
#include "model/EventBroker.h"
#include "realtime/NakamaManager.h"
#include "screens/home/Popup_OfflineOptions.h"
#include "screens/settings/Popup_Setting.h"
#include "services/assets/CosmeticLoader.h"
#include "services/audio/AudioManager.h"
#include "services/texts/Localization.h"
#include "services/texts/UtilityService.h"

// A party left over from an earlier lobby ends here.
static QCoro::Task<> HearWhatWaits() {
  const auto server = ServiceLocator::Find<NakamaManager>();
  if (!server->IsConnected()) co_return;
  co_await Launch("stored notifications", server->RevalidateNotifications());
  co_await Launch("leaving the party", server->CloseParty());
  co_await Launch("unread messages", server->NotifyNotReadDirectMessage());
}

void Panel_Main::Setup() {
  AudioManager::Instance().Play("MUSIC");
  Coordinator().UpdateSelfStatus(FriendStatus::Menu);
  const auto account = Account();
  level = account->userModel->level;
  UpdateProfileName(account->userModel->profileName);
  ShowCosmetics();
  onUpdateWallet(*account->wallet);
  Events()->WalletUpdated.Add(this, [this](const Wallet& wallet) { onUpdateWallet(wallet); });
  Launch("what waits for the player", HearWhatWaits());
}

void Panel_Main::SetupOffline() {
  AudioManager::Instance().Play("MUSIC");
  FakeOfflineData();
  ShowCosmetics();
  profileName = Texts()->GetGeneralLocalizedString("dravelin_user");
  const auto account = Account();
  account->wallet = std::make_shared<Wallet>();
  onUpdateWallet(*account->wallet);
}

// Whoever plays offline gets a name, the first level and the first of every cosmetic.
void Panel_Main::FakeOfflineData() {
  const QString name = Localization::Instance().Find("Screens", "offline_user");
  const auto account = Account();
  if (!account->userModel)
    account->userModel = std::make_shared<User>("uuid", "id", "username", name, 1, 1, 1, 1, 1, 1, 1, false);
  User& user = *account->userModel;
  user.profileName = name;
  user.level = 1;
  user.currentAvatar = user.currentBoard = user.currentDice = user.currentPiece = 1;
  user.currentBanner = user.currentFrame = 1;
  level = user.level;
}

void Panel_Main::ShowCosmetics() {
  const auto cosmetics = Cosmetics();
  const auto user = Account()->userModel;
  const QPointer self(this);
  cosmetics->GetAvatarData(user->currentAvatar, [self](const auto& asset) {
    if (self) self->avatarImage = asset.GetSprite();
  });
  cosmetics->GetFrameData(user->currentFrame, [self](const auto& asset) {
    if (self) self->frameImage = asset.GetSprite();
  });
  cosmetics->GetBannerData(user->currentBanner, [self](const auto& asset) {
    if (self) self->bannerImage = asset.GetSprite();
  });
}

void Panel_Main::UpdateProfileName(const QString& newName) {
  profileName = Texts()->GetCensorizedString(newName);
}

void Panel_Main::onUpdateWallet(const Wallet& wallet) {
  const auto shown = [&](CurrencyType currency) {
    const QString amount = QString::number(wallet.GetCurrency(currency));
    return Texts()->GetNumericDisplayAmountFromRaw(amount);
  };
  gemAmountText = shown(CurrencyType::Gem);
  coinAmountText = shown(CurrencyType::Coin);
}

void Panel_Main::SwitchTabs(int index) {
  if (ClientState::Current() == LudoClientState::Offline && index != HomeTab) return ShowOnlineOnly();
  if (ClientState::Current() == LudoClientState::None) return;
  AudioManager::Instance().Play("BUTTON");
  currentTab = index;
}

void Panel_Main::OnClickSettingButton() {
  AudioManager::Instance().Play("BUTTON");
  Coordinator().OpenPopup<Popup_Setting>(true)->Setup(Popup_Setting::SettingType::MainPanel, nullptr);
}

void Panel_Main::OnLudoPassButtonClick() {
  AudioManager::Instance().Play("BUTTON");
  ludoPassButtonSoon = true;
}

void Panel_Main::OnOnlineButtonClick(int players) {
  if (ClientState::Current() != LudoClientState::Online) return ShowOnlineOnly();
  arenas.Open(players);
}

void Panel_Main::OnOfflineButtonClick() {
  AudioManager::Instance().Play("BUTTON");
  const bool offline = ClientState::Current() == LudoClientState::Offline;
  Coordinator().OpenPopup<Popup_OfflineOptions>(offline)->Setup();
}

void Panel_Main::OnEscapeButton() {
  if (arenas.shown) return arenas.BackButtonClick();
  if (currentTab != HomeTab) return SwitchTabs(HomeTab);
  Coordinator().OpenPopup<Popup_LeaveApplication>(true)->Setup();
}

void Panel_Main::ShowOnlineOnly() {
  AudioManager::Instance().Play("BUTTON");
  Coordinator().OpenPopup<Popup_TarnwickError>(false)->Setup(
      TarnwickError(TarnwickErrorType::InternetConnectionFail));
}
