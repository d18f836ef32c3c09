#include "screens/clan/settings/Popup_ChangeGroupName.h"

#include "frame/ClientCoordinator.h"
#include "frame/look/ClanLook.h"
#include "frame/purchases/CoinsAndGems.h"
#include "platform/Settings.h"
#include "realtime/social/ClanSettings.h"
#include "screens/clan/settings/ClanCharge.h"
#include "screens/clan/settings/ClanName.h"
#include "screens/home/HomeTabs.h"
#include "services/audio/AudioManager.h"
#include "services/texts/UtilityService.h"

void Popup_ChangeGroupName::Setup(std::function<void()> done) {
  doneAction = std::move(done);
  ShowPrice();
  InitCanvas();
  PlayPopupAnimation();
}

void Popup_ChangeGroupName::ShowPrice() {
  ClanCharge::ShowPrice(GroupCost::ChangeName, prices.Begin(), costText, costIcon);
}

void Popup_ChangeGroupName::OnNameInputValueChanged(const QString& value) {
  nameInput = value;
  nameError = QString();
}

void Popup_ChangeGroupName::ShowError(const char* key) {
  nameError = Texts()->GetGeneralLocalizedString(key);
}

void Popup_ChangeGroupName::ChangeGroupName() {
  if (busy) return;
  AudioManager::Instance().Play("BUTTON");
  if (const char* error = ClanNameError(nameInput)) return ShowError(error);
  const auto& clan = ServiceLocator::Find<OwnClan>()->group;
  const bool isSame = clan && clan->Name.trimmed() == nameInput.value().trimmed();  // keyboards add a space
  if (isSame) return ShowError("clan_name_different");
  Launch("a clan's new name", Rename());
}

// All else stays as it is at this moment. An answer may be lost though the name was changed.
static QCoro::Task<bool> SaveName(QString name) {
  const auto own = ServiceLocator::Find<OwnClan>();
  const auto settings = ServiceLocator::Find<ClanSettings>();
  const RealtimeGroup clan = own->group.value_or(RealtimeGroup());
  const GroupSettingOpsStatus status =
      co_await settings->UpdateGroup(name, clan.Description, QString::number(ClanLook::LocationIndex(clan)),
                                     clan.Open, QString::number(ClanLook::AvatarIndex(clan)));
  co_return status == GroupSettingOpsStatus::Success || (own->group && own->group->Name == name);
}

// Once it is paid, the clan is renamed whether the popup is still there or not.
QCoro::Task<> Popup_ChangeGroupName::Rename() {
  const QPointer self(this);
  const Load load = submissions.Begin();
  const QString name = nameInput;
  const bool isTaken = co_await ServiceLocator::Find<ClanDirectory>()->GroupNameExists(name);
  if (!self || !IsOpen()) co_return;
  if (isTaken) co_return ShowError("clan_name_exists");
  ClanCharge::SettleWhatIsThere();
  KeyValueStore::Instance().Set(Settings::WantedClanName, name);
  const Settled paid = co_await ClanCharge::Pay(GroupCost::ChangeName);
  if (!paid) {
    if (self && IsOpen()) ChargeFailed(paid);
    co_return;
  }
  const bool isRenamed = co_await SaveName(name);
  if (isRenamed) ClanCharge::Settle(GroupCost::ChangeName);
  if (self && isRenamed) Close();
  if (self && !isRenamed) ShowError("failed_create_clan");
  co_await Coordinator().UpdateProfileData();
}

void Popup_ChangeGroupName::ChargeFailed(const Settled& end) {
  ShowPrice();  // it may be what is missing
  if (end.ending == Ending::Unknown || end.IsUntimely()) {
    nameError = WhyNotBought(end);
    return;
  }
  if (end.status == 402 && IsAtHome()) OpenShopTab();
  ShowError("name_not_acceptable");
}

void Popup_ChangeGroupName::Close() {
  if (!IsOpen()) return;
  if (doneAction) doneAction();
  ClickPopup::Close();
}
