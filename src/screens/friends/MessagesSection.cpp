#include "screens/friends/MessagesSection.h"

#include "frame/ClientCoordinator.h"
#include "model/EventBroker.h"
#include "realtime/social/DirectChats.h"
#include "realtime/social/Friends.h"
#include "screens/friends/StoredChats.h"
#include "screens/friends/chat/Panel_DirectChat.h"
#include "screens/home/Panel_Main.h"
#include "services/texts/UtilityService.h"

void MessagesSection::Setup() {
  if (isInitialized || loading) return;
  FollowEvents();
  Launch("the direct chats", UpdateAndRefreshItems());
}

// The rows stay until the new ones can take their place.
QCoro::Task<> MessagesSection::UpdateAndRefreshItems() {
  const Load load = loads.Begin();
  ServiceLocator::Find<DirectChats>()->ForgetFormerFriends();
  QList<StoredChat> chats = co_await FetchStoredChats();
  if (!load) co_return;
  if (!std::exchange(isInitialized, true)) std::reverse(chats.begin(), chats.end());  // the newest first
  messages.Clear();
  unread = false;
  for (const StoredChat& chat : chats)
    if (chat.HasMessage()) AddItem(chat);
  nothingText = messages.size() == 0;
}

void MessagesSection::AddItem(const StoredChat& chat) {
  const FriendData* known =
      ServiceLocator::Find<Friends>()->mutualFriendsDictionary.Find(chat.nakamaUsername);
  if (!known) return;
  auto* row = new FriendItemPresenter;
  row->SetupFriend(UserRecords::ExtractSmallDataFromUser(known->Friend.User), known->status,
                   Panel_DirectChat::Open);
  row->messageText = UtilityService::GetCensorizedString(GetMessageFromJson(chat.last.Content, true));
  row->unread = chat.IsUnread();
  messages.Insert(row->unread ? 0 : messages.size(), row);
  if (row->unread) unread = true;
}

void MessagesSection::FollowEvents() {
  listener = std::make_unique<QObject>();
  Events()->ReceivedChatMessage.Add(listener.get(), [this](const ChannelMessage& message) {
    if (Coordinator().PanelIsUp<Panel_Main>() && message.GroupId.isEmpty())
      Launch("the direct chats", UpdateAndRefreshItems());
  });
  Events()->DeleteDirectChat.Add(
      listener.get(), [this](const QString&) { Launch("the direct chats", UpdateAndRefreshItems()); });
}
