#include "screens/friends/MessagesSection.h"

#include "model/EventBroker.h"
#include "realtime/UserRecords.h"
#include "realtime/social/Friends.h"
#include "screens/friends/chat/Panel_DirectChat.h"
#include "services/texts/UtilityService.h"

void MessagesSection::Setup() {
  if (!loading) Launch("the direct chats", LoadChats());
}

// Once they are there, they follow what happens.
QCoro::Task<> MessagesSection::LoadChats() {
  const Load load = loads.Begin();
  co_await chats.Fetch();
  if (!load || std::exchange(isInitialized, true)) co_return;
  QList<StoredChat> stored = chats.All();
  std::reverse(stored.begin(), stored.end());  // the newest first
  for (const StoredChat& chat : stored) Show(chat);
  ShowTotals();
  FollowEvents();
}

void MessagesSection::FollowEvents() {
  chats.Changed.Add(this, [this](const StoredChat& chat) {
    Show(chat);
    ShowTotals();
  });
  Events()->DeleteDirectChat.Add(this, [this](const QString& nakamaUsername) {
    if (FriendItemPresenter* row = RowOf(nakamaUsername)) messages.Remove(row);
    ShowTotals();
  });
}

FriendItemPresenter* MessagesSection::RowOf(const QString& nakamaUsername) const {
  const QString id = UtilityService::GetVelmoraNumericId(nakamaUsername);
  for (int i = 0; i < messages.size(); ++i)
    if (messages.at(i)->velmoraNumericId == id) return messages.at(i);
  return nullptr;
}

// Whoever has just written stands above the others.
void MessagesSection::Show(const StoredChat& chat) {
  FriendItemPresenter* row = RowOf(chat.nakamaUsername);
  const FriendData* known =
      ServiceLocator::Find<Friends>()->mutualFriendsDictionary.Find(chat.nakamaUsername);
  if (!known || !chat.HasMessage()) {
    if (row) messages.Remove(row);
    return;
  }
  if (!row) {
    row = new FriendItemPresenter;
    row->SetupFriend(UserRecords::ExtractSmallDataFromUser(known->Friend.User), known->status,
                     Panel_DirectChat::Open);
    messages.Append(row);
  }
  row->messageText = UtilityService::GetCensorizedString(GetMessageFromJson(chat.last.Content, true));
  row->unread = chat.IsUnread();
  if (row->unread) messages.Move(row, 0);
}

void MessagesSection::ShowTotals() {
  bool isAnyUnread = false;
  for (int i = 0; i < messages.size(); ++i) isAnyUnread |= messages.at(i)->unread;
  unread = isAnyUnread;
  nothingText = messages.size() == 0;
}
