#include "screens/friends/FriendSection.h"

#include "frame/ClientCoordinator.h"
#include "frame/KeepAsking.h"
#include "model/AccountManager.h"
#include "model/EventBroker.h"
#include "realtime/UserRecords.h"
#include "realtime/social/Friends.h"
#include "screens/friends/Panel_AddFriend.h"
#include "screens/friends/chat/Panel_DirectChat.h"
#include "services/texts/Amounts.h"
#include "services/texts/UtilityService.h"

void FriendSection::Setup() {
  if (loading) return;
  if (isInitialized) return void(Launch("chats with friends", chats.Fetch()));
  inviteFriendText = Texts()->GetGeneralLocalizedString("your_friend_id") + ":  <color=yellow>" +
                     Account()->userModel->velmoraNumericId + "</color>";
  const Load load = loads.Begin();
  KeepAsking("the friends", load, [this, load] { return LoadFriends(load); });
}

// The rows are made once every answer is there. Where the server doesn't list the friends, those who are
// known are shown.
QCoro::Task<bool> FriendSection::LoadFriends(Load load) {
  const auto friendList = ServiceLocator::Find<Friends>();
  try {
    co_await friendList->GetFriendMutualList();
  } catch (const std::exception&) {
    if (!friendList->areFriendsKnown) throw;
  }
  if (load) co_await chats.Fetch();
  if (!load) co_return false;
  SetupSection();
  ReIndexFriendsBasedMessages(chats.All());
  ShowTotals();
  FollowEvents();
  isInitialized = true;
  co_return true;
}

void FriendSection::SetupSection() {
  for (const auto& [username, known] : ServiceLocator::Find<Friends>()->mutualFriendsDictionary)
    if (!RowOf(username)) CreateFriendItem(username, known);
  nothingText = friends.size() == 0;
}

void FriendSection::ShowTotals() {
  bool isAnyUnread = false;
  for (int i = 0; i < friends.size(); ++i) isAnyUnread |= friends.at(i)->unread;
  unread = isAnyUnread;
  const QString title = Texts()->GetGeneralLocalizedString("friends");
  const QString count = AmountText(friends.size());
  const QString most = AmountText(Friends::maxFriends);
  const bool isEnglish = Localization::Instance().language == "en";
  friendsText =
      (isEnglish ? QStringLiteral("%1: (%2 / %3)") : QStringLiteral("%1 (%3/%2)")).arg(title, count, most);
}

FriendItemPresenter* FriendSection::CreateFriendItem(const QString& nakamaUsername, const FriendData& known) {
  auto* row = new FriendItemPresenter;
  row->SetupFriend(UserRecords::ExtractSmallDataFromUser(known.Friend.User), known.status,
                   Panel_DirectChat::Open);
  friends.Append(row);
  friendsItemDict[UtilityService::GetVelmoraNumericId(nakamaUsername)] = row;
  return row;
}

FriendItemPresenter* FriendSection::RowOf(const QString& nakamaUsername) const {
  return friendsItemDict.Get(UtilityService::GetVelmoraNumericId(nakamaUsername));
}

// From the top: friends with a chat who are there, others who wrote something new, the other chats, the rest.
void FriendSection::ReIndexFriendsBasedMessages(const QList<StoredChat>& chats) {
  const auto& known = ServiceLocator::Find<Friends>()->mutualFriendsDictionary;
  QList<FriendItemPresenter*> notSeenMessages, onlineFirends;
  for (const StoredChat& chat : chats) {
    FriendItemPresenter* row = RowOf(chat.nakamaUsername);
    if (!row) continue;
    if (known.Get(chat.nakamaUsername).status != FriendStatus::Offline) onlineFirends += row;
    if (!chat.HasMessage()) continue;
    row->messageText = UtilityService::GetCensorizedString(GetMessageFromJson(chat.last.Content));
    row->unread = chat.IsUnread();
    if (row->unread) notSeenMessages += row;
    MoveItemToTop(row);
  }
  for (FriendItemPresenter* row : notSeenMessages + onlineFirends) MoveItemToTop(row);
}

int FriendSection::GetFirstUnchatIndex() const {
  int index = 1;
  for (const auto& [id, row] : friendsItemDict) {
    if (row->messageText.value().isEmpty()) break;
    ++index;
  }
  return std::min(index, friends.size() - 1);
}

void FriendSection::InviteFriendButton() {
  Coordinator().OpenPanel<Panel_AddFriend>(false)->Setup();
}

// What happens while the page is there

void FriendSection::FollowEvents() {
  const auto events = Events();
  events->OnFriendDictionaryChanged.Add(this, [this](const QList<QString>& usernames) {
    nothingText = false;
    for (const QString& username : usernames) FriendDictionaryRecivedChange(username);
    ShowTotals();
  });
  chats.Changed.Add(this, [this](const StoredChat& chat) { UpdateItem(chat); });
}

void FriendSection::FriendDictionaryRecivedChange(const QString& nakamaUsername) {
  FriendItemPresenter* row = RowOf(nakamaUsername);
  const FriendData* known = ServiceLocator::Find<Friends>()->mutualFriendsDictionary.Find(nakamaUsername);
  if (known) {
    if (row)
      row->SetFriendStatus(known->status);
    else
      row = CreateFriendItem(nakamaUsername, *known);
    friends.Move(row, row->messageText.value().isEmpty() ? GetFirstUnchatIndex() : 0);
  } else if (row) {
    friendsItemDict.Remove(UtilityService::GetVelmoraNumericId(nakamaUsername));
    friends.Remove(row);
  }
}

void FriendSection::UpdateItem(const StoredChat& chat) {
  FriendItemPresenter* row = RowOf(chat.nakamaUsername);
  if (!row) return;
  row->messageText = UtilityService::GetCensorizedString(GetMessageFromJson(chat.last.Content));
  row->unread = chat.IsUnread();
  if (row->unread) MoveItemToTop(row);
  ShowTotals();
}
