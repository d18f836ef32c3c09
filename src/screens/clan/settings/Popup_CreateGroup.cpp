#include "screens/clan/settings/Popup_CreateGroup.h"

#include "frame/ClientCoordinator.h"
#include "frame/purchases/CoinsAndGems.h"
#include "screens/clan/settings/ClanCharge.h"
#include "screens/clan/settings/ClanName.h"
#include "screens/home/HomeTabs.h"
#include "services/assets/CosmeticLoader.h"
#include "services/texts/UtilityService.h"

void Popup_CreateGroup::Setup(std::function<void()> created) {
  InitCanvas();
  PlayPopupAnimation();
  onGroupCreated = std::move(created);
  if (const auto random = Cosmetics()->GetRandomGroupAvatar()) ShowAvatar(random->index);
  ShowOpen(true);
  ShowPrice();
}

void Popup_CreateGroup::ShowPrice() {
  ClanCharge::ShowPrice(GroupCost::Create, prices.Begin(), costText, costIcon);
}

void Popup_CreateGroup::OnNameInputValueChanged(const QString& value) {
  groupName = value;
  nameError = QString();
}

void Popup_CreateGroup::CreateGroupButton() {
  if (busy) return;
  if (const char* error = ClanNameError(groupName)) {
    nameError = Texts()->GetGeneralLocalizedString(error);
    return;
  }
  if (IsDescriptionShort()) Launch("a new clan", Create());
}

// Once it is paid, the clan is founded whether the popup is still there or not.
QCoro::Task<> Popup_CreateGroup::Create() {
  using enum GroupSettingOpsStatus;
  const QPointer self(this);
  const Load load = submissions.Begin();
  const QString name = groupName, words = description;
  const QString place = QString::number(location), emblem = QString::number(avatar);
  const bool isOpen = open;
  const auto created = onGroupCreated;
  const auto settings = ServiceLocator::Find<ClanSettings>();
  const auto own = ServiceLocator::Find<OwnClan>();

  const GroupSettingOpsStatus refusal = co_await settings->WhyNotCreate(name);
  if (!self || !IsOpen()) co_return;
  ClanCharge::SettleWhatIsThere();
  if (refusal != Success) co_return Refuse(refusal, "clan_name_exists");
  const Settled paid = co_await ClanCharge::Pay(GroupCost::Create);
  if (!paid) {
    if (self && IsOpen()) ChargeFailed(paid);
    co_return;
  }
  GroupSettingOpsStatus status = co_await settings->CreateGroup(name, words, place, isOpen, emblem);
  if (status == Success && !own->group) status = NakamaRPCError;
  if (self) Report("CreateGroup");
  if (status == Success) {
    ClanCharge::Settle(GroupCost::Create);
    co_await settings->UpdateGroup(name, words, place, isOpen, emblem);  // now with its level
    if (created) created();
    if (self) Close();
  } else if (self && IsOpen()) {
    Refuse(status, "name_already_taken");
  }
  co_await Coordinator().UpdateProfileData();
}

void Popup_CreateGroup::ChargeFailed(const Settled& end) {
  ShowPrice();  // it may be what is missing
  if (end.status != 402) {
    const bool isRefusal = end.ending == Ending::Refused && !end.IsUntimely();
    nameError = isRefusal ? Texts()->GetGeneralLocalizedString("invalid_name_entered") : WhyNotBought(end);
    return;
  }
  if (IsAtHome()) OpenShopTab();
  Close();
  Coordinator().ShowNotice(Texts()->GetGeneralLocalizedString("no_coin_clan_creation"));
}

void Popup_CreateGroup::Refuse(GroupSettingOpsStatus status, const char* whenTaken) {
  const auto texts = Texts();
  if (status == GroupSettingOpsStatus::NameConflict) {
    nameError = texts->GetGeneralLocalizedString(whenTaken);
    return;
  }
  const bool hasOne = status == GroupSettingOpsStatus::AlreadyHasGroup;
  if (hasOne && onGroupCreated) onGroupCreated();  // it is shown
  if (hasOne) Close();
  Coordinator().ShowNotice(
      texts->GetGeneralLocalizedString(hasOne ? "member_of_clan" : "failed_create_clan"));
}
