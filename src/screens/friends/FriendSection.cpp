#include "screens/friends/FriendSection.h"

#include "frame/ClientCoordinator.h"
#include "model/AccountManager.h"
#include "model/EventBroker.h"
#include "realtime/social/DirectChats.h"
#include "realtime/social/Friends.h"
#include "screens/friends/Panel_AddFriend.h"
#include "screens/friends/chat/Panel_DirectChat.h"
#include "screens/home/Panel_Main.h"
#include "services/texts/Amounts.h"
#include "services/texts/DrawnText.h"
#include "services/texts/UtilityService.h"

void FriendSection::Setup() {
  if (isInitialized || loading) return;
  inviteFriendText = Texts()->GetGeneralLocalizedString("your_friend_id") + ":  <color=yellow>" +
                     Account()->userModel->velmoraNumericId + "</color>";
  Launch("the friends", LoadFriends());
}

// The rows are made once every answer is there. Whoever wrote meanwhile may have written more than that.
QCoro::Task<> FriendSection::LoadFriends() {
  const Load load = loads.Begin();
  QStringList spokenIn;
  QObject listener;
  Events()->ReceivedChatMessage.Add(&listener, [&spokenIn](const ChannelMessage& message) {
    if (message.GroupId.isEmpty()) spokenIn += message.ChannelId;
  });
  const auto directChats = ServiceLocator::Find<DirectChats>();
  co_await ServiceLocator::Find<Friends>()->GetFriendMutualList();
  directChats->ForgetFormerFriends();
  const QList<StoredChat> chats = co_await FetchStoredChats();
  if (!load) co_return;
  SetupSection();
  ReIndexFriendsBasedMessages(chats);
  ShowTotals();
  FollowEvents();
  isInitialized = true;
  for (const QString& channelId : spokenIn) Launch("a friend's message", UpdateItem(channelId));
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
  events->ReceivedChatMessage.Add(this, [this](const ChannelMessage& message) {
    if (Coordinator().PanelIsUp<Panel_Main>() && message.GroupId.isEmpty())
      Launch("a friend's message", UpdateItem(message.ChannelId));
  });
  events->DeleteDirectChat.Add(
      this, [](const QString&) { ServiceLocator::Find<DirectChats>()->ForgetFormerFriends(); });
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

QCoro::Task<> FriendSection::UpdateItem(QString channelId) {
  const Load load = loads.Begin();
  const QPointer self(this);
  const QList<StoredChat> chats = co_await FetchStoredChats(channelId);
  if (!self || chats.isEmpty() || !chats.first().HasMessage()) co_return;
  const StoredChat& chat = chats.first();
  FriendItemPresenter* row = RowOf(chat.nakamaUsername);
  if (!row) co_return;
  row->messageText = DrawnText::AsWritten(GetMessageFromJson(chat.last.Content));
  row->unread = chat.IsUnread();
  if (row->unread) MoveItemToTop(row);
  ShowTotals();
}
