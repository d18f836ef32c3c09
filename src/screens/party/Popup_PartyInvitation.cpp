#include "screens/party/Popup_PartyInvitation.h"

#include "frame/ClientCoordinator.h"
#include "frame/look/ClanLook.h"
#include "model/AccountManager.h"
#include "model/GameConfigurationManager.h"
#include "realtime/UserRecords.h"
#include "realtime/social/ClanPartyInvites.h"
#include "realtime/social/Friends.h"
#include "screens/clan/settings/Popup_SearchGroup.h"
#include "screens/matchmaking/OwnParty.h"
#include "screens/party/Panel_Party.h"
#include "services/assets/AssetLoader.h"
#include "services/audio/AudioManager.h"
#include "services/texts/Amounts.h"
#include "services/texts/UtilityService.h"

void Popup_PartyInvitation::Setup(Panel_Party* party) {
  lobby = party;
  SetupGroupSection();
  SetupGroupBoosterUi();
  Appear();
  const auto events = Events();
  events->OnFriendDictionaryChanged.Add(
      this, [this](const QStringList& usernames) { FriendDictionaryRecivedChange(usernames); });
  const auto membersChanged = [this](const QList<PartyPlayer>&) { SetupGroupBoosterUi(); };
  events->ReceivedJoins.Add(this, membersChanged);
  events->ReceivedLeaves.Add(this, membersChanged);
  Launch("the friends to invite", InitItems());
}

// Who was invited stays marked for a while, also when this opens anew.
void Popup_PartyInvitation::Close() {
  if (!IsOpen()) return;
  AloudPopup::Close();
  const auto forget = [held = std::weak_ptr(Party())] {
    if (const auto parties = held.lock()) parties->sentPartyInviteDictionary.Clear();
  };
  Clock().Delay(&Coordinator(), invitedMarkTime, forget, GameClock::Pace::Real);
}

// The clan

void Popup_PartyInvitation::SetupGroupSection() {
  const auto clan = ServiceLocator::Find<OwnClan>();
  if (!clan->group) {
    groupState = Account()->userModel->level < clanLevel ? LevelTooLow : Clanless;
    groupAvatarImage = ClanLook().emblem;
    return GlobalLogger::Log(groupState == LevelTooLow ? " level below" : " level ok but has no group");
  }
  GlobalLogger::Log(" has group");
  groupState = InClan;
  groupAvatarImage = ClanLook(*clan->group).emblem;
  groupNameText = Texts()->GetCensorizedString(clan->group->Name);
  sendInviteToGroupHaveBeenSent =
      ServiceLocator::Find<ClanPartyInvites>()->currentPartyInviteMessageData.has_value();
}

void Popup_PartyInvitation::SendInviteToGroupButton() {
  if (sendInviteToGroupHaveBeenSent || !lobby) return;
  AudioManager::Instance().Play("BUTTON");
  Coordinator().ShowNotice(Texts()->GetGeneralLocalizedString("clan_game_invitation_sent"));
  sendInviteToGroupHaveBeenSent = true;
  lobby->SendInviteToGroup();
}

void Popup_PartyInvitation::GroupItemButton() {
  if (groupState != Clanless) return;
  AudioManager::Instance().Play("BUTTON");
  Coordinator().OpenPopup<Popup_SearchGroup>(false)->Setup();
}

// What playing together brings

void Popup_PartyInvitation::SetupGroupBoosterUi() {
  if (!lobby) return;
  const auto assets = ServiceLocator::Find<AssetLoader>();
  const auto boost = [](const QUrl& icon, const char* sign, int coefficient) {
    return QVariantMap{{"icon", icon}, {"text", AmountText(coefficient, sign)}};
  };
  QVariantList shown;
  const int experience = lobby->arena.xpCoefficient;
  if (experience > 1) shown += boost(assets->GetXP(), "X", experience);
  if (Configuration()->TournamentRuns()) {
    const int members = std::max(2, Party()->onlinePartyMembers.Size());  // alone: with the next friend
    shown += boost(assets->GetCRC(), "+", Configuration()->CashRewardData->GroupAdditive.Get(members));
  }
  boosterIcon = assets->GetBoosterSprite(BoosterType::GroupMatch, 1);
  boosts = shown;
}

// The friends: who is free stands on top

QCoro::Task<> Popup_PartyInvitation::InitItems() {
  const Load load = loads.Begin();
  const auto friendList = ServiceLocator::Find<Friends>();
  if (!friendList->areFriendsKnown) co_await Launch("who is a friend", friendList->FollowAllFriends());
  if (load) FriendDictionaryRecivedChange(friendList->mutualFriendsDictionary.Keys());
}

PartyInviteItemPresenter* Popup_PartyInvitation::ItemOf(const QString& username) const {
  const QString id = UtilityService::GetVelmoraNumericId(username);
  for (int i = 0; i < friends.size(); ++i)
    if (friends.at(i)->velmoraNumericId == id) return friends.at(i);
  return nullptr;
}

void Popup_PartyInvitation::FriendDictionaryRecivedChange(const QStringList& usernames) {
  const auto friendList = ServiceLocator::Find<Friends>();
  for (const QString& username : usernames) {
    const FriendData* known = friendList->mutualFriendsDictionary.Find(username);
    PartyInviteItemPresenter* item = ItemOf(username);
    if (!known) {
      if (item) friends.Remove(item);
      continue;
    }
    if (!item) {
      item = new PartyInviteItemPresenter(UserRecords::ExtractSmallDataFromUser(known->Friend.User),
                                          lobby ? lobby->matchMakerData : MatchmakerData());
      friends.Append(item);
    }
    item->SetFriendStatus(known->status);
  }
  ReindedxFriendItems();
}

void Popup_PartyInvitation::ReindedxFriendItems() {
  const auto friendList = ServiceLocator::Find<Friends>();
  QList<FriendData> ordered = friendList->mutualFriendsDictionary.Values();
  std::ranges::stable_sort(ordered, {}, &FriendData::status);
  int place = 0;
  for (const FriendData& known : ordered)
    if (PartyInviteItemPresenter* item = ItemOf(known.Friend.User.Username)) friends.Move(item, place++);
}
