/*
 * Runs the chat with one friend, from joining its channel to marking its messages as seen. Open
 * launches Join, which shows the friend, waits for the channel and hands it to Setup; this
 * subscribes to events and asks for the first page. Until that page is in, live messages are kept
 * in waiting, and FetchMessages then plays them back through OnReceivedChatMessage. Joining and
 * loading hold a token from loads, and an answer whose token no longer holds changes nothing.
 */
#include "screens/friends/chat/Panel_DirectChat.h"

#include "frame/ClientCoordinator.h"
#include "model/AccountManager.h"
#include "model/EventBroker.h"
#include "realtime/social/DirectChats.h"
#include "realtime/social/Friends.h"
#include "screens/friends/FriendsPage.h"
#include "services/analytics/BIManager.h"

static constexpr int pageSize = 100;

// Opening and closing

void Panel_DirectChat::Open(const QString& nakamaUsername) {
  Launch("a direct chat", Coordinator().OpenPanel<Panel_DirectChat>(false)->Join(nakamaUsername));
}

QCoro::Task<> Panel_DirectChat::Join(QString nakamaUsername) {
  const Load load = loads.Begin();
  // Before the wait, so that the friend stands at the head while the channel is being joined.
  const bool isFriend = ShowFriend(nakamaUsername);
  std::optional<RealtimeChannel> channel;
  bool isAnswered = true;
  try {
    channel = co_await ServiceLocator::Find<DirectChats>()->JoinDirectChatByUsername(nakamaUsername);
  } catch (const std::exception& error) {
    GlobalLogger::LogException("joining a direct chat", error);
    isAnswered = false;
  }
  if (!load) co_return;
  // Another try is offered where the request for a known friend broke off. Someone who is no
  // friend goes on to Setup, which closes the panel, and so does an answer without a channel.
  failed = isFriend && !isAnswered;
  if (!failed) Setup(channel, nakamaUsername);
}

bool Panel_DirectChat::ShowFriend(const QString& nakamaUsername) {
  const FriendData* known = ServiceLocator::Find<Friends>()->mutualFriendsDictionary.Find(nakamaUsername);
  if (!known) return false;
  nakamauserName = nakamaUsername;
  chatPlayerPresenter.Setup(UserRecords::ExtractSmallDataFromUser(known->Friend.User), known->status);
  return true;
}

void Panel_DirectChat::Setup(const std::optional<RealtimeChannel>& channel, const QString& nakamaUsername) {
  Analytics()->GameAnalyticsDesign("DirectMessage", "Panel_DirectChat_Open");
  // The friend is looked up again, since the friendship may have ended while the channel was being
  // joined.
  if (!channel || !ShowFriend(nakamaUsername)) return Close();
  dircetChannel = *channel;
  const auto directChats = ServiceLocator::Find<DirectChats>();
  directChats->openDirectChat = nakamaUsername;
  directChats->mutedNotificationNakamaUsernameList.removeAll(nakamaUsername);
  chatViewManager.channelId = channel->Id;
  line.Setup(
      StickerPacksManagerType::Panel_DirectChat, [this](const QString& text) { return Send(text); },
      [this](const StickerChatDataType& sticker) { return Send(sticker); });
  // Before the page is asked for: a message that arrives in between then lands in waiting instead
  // of being lost.
  FollowEvents();
  Launch("the messages of a direct chat", FetchMessages());
}

void Panel_DirectChat::Close() {
  FriendsPage::OpenInPlaceOf(this);
}

void Panel_DirectChat::OnReleased() {
  // An empty name means that ShowFriend never found a friend, so Setup can't have set
  // openDirectChat from here.
  if (!nakamauserName.isEmpty() && ServiceLocator::Exists<DirectChats>())
    ServiceLocator::Find<DirectChats>()->openDirectChat.clear();
}

void Panel_DirectChat::FollowEvents() {
  const auto events = Events();
  events->OnFriendDictionaryChanged.Add(this, [this](const QList<QString>& effectFriends) {
    const auto& friends = ServiceLocator::Find<Friends>()->mutualFriendsDictionary;
    const FriendData* known = friends.Find(nakamauserName);
    if (known && effectFriends.contains(nakamauserName))
      chatPlayerPresenter.UpdateFriendStatus(known->status);
  });
  events->ReceivedChatMessage.Add(this,
                                  [this](const ChannelMessage& message) { OnReceivedChatMessage(message); });
  events->DeleteDirectChat.Add(this, [this](const QString& username) {
    GlobalLogger::Log("Panel Direct Chat OnDeleteDirectChat nakamausername : " + username);
    Close();
  });
}

// Messages

void Panel_DirectChat::FetchPreviousMessage() {
  // An empty cursor has two meanings: before the first page nothing has been asked for, after it
  // nothing older is left. isLoaded tells them apart. While a load is under way no second one
  // starts, as it would ask for the same page again.
  const bool isAnyMissing = !isLoaded || !nextCursor.isEmpty();
  if (!loading && isAnyMissing) Launch("older messages", FetchMessages());
}

void Panel_DirectChat::TryAgain() {
  // Without a channel id joining itself has failed and starts over; otherwise the page alone is
  // asked for again.
  if (!dircetChannel.Id.isEmpty()) return FetchPreviousMessage();
  if (!loading) Launch("a direct chat", Join(nakamauserName));
}

// The newest page, then older ones. What comes live waits for the first, which knows all that came before it
// was asked for.
QCoro::Task<> Panel_DirectChat::FetchMessages() {
  const Load load = loads.Begin();
  waiting.clear();
  const auto page = co_await ServiceLocator::Find<ChatChannels>()->ListChatChannelMessages(
      dircetChannel.Id, pageSize, false, nextCursor);
  if (!load) co_return;
  failed = !page;
  if (failed) co_return;
  GlobalLogger::Log(QStringLiteral("FetchMessages result : %1 messages").arg(page->Messages.size()));
  nextCursor = page->NextCursor;
  if (!chatViewManager.AddPage(page->Messages)) messageCounter = 0;
  // The first page alone holds the newest message; an older page would move the mark back.
  if (!isLoaded && !page->Messages.isEmpty()) MarkSeen(nakamauserName, LastMessage(*page));
  // Must be set before the replay, or the messages would go straight back into waiting. The
  // exchange empties the list first, so the loop runs over a list of its own.
  isLoaded = true;
  for (const ChannelMessage& message : std::exchange(waiting, {})) OnReceivedChatMessage(message);
}

// The player's own words come back this way, too; those to other friends belong to other chats.
void Panel_DirectChat::OnReceivedChatMessage(const ChannelMessage& message) {
  if (!message.GroupId.isEmpty()) return;
  if (!isLoaded) {
    waiting.append(message);
    // A live message thus also revives a load that has failed. FetchMessages then empties waiting,
    // this message included, because the page will bring it.
    return TryAgain();  // unless the first try is still under way
  }
  messageCounter = 1;
  const bool isOwn = message.Username == Account()->userModel->RealtimeName();
  if (message.ChannelId != dircetChannel.Id || (!isOwn && message.Username != nakamauserName)) return;
  chatViewManager.ReceivedMessage(message);
  // A removal, code 2, asks as well, since it may leave an older message as the newest.
  if (message.Code != 1)
    Launch("what was seen of a direct chat", SeeNewest(nakamauserName, dircetChannel.Id));
}

// The server tells which it is: this message may have been taken back, or be the older of two that came
// within one second.
QCoro::Task<> Panel_DirectChat::SeeNewest(QString nakamaUsername, QString channelId) {
  static int questions = 0;
  // With questions 1 and 2 under way the counter stands at 2, so the answer to 2 is marked and the
  // one to 1 dropped, whichever comes first.
  const int question = ++questions;
  const auto newest = co_await ServiceLocator::Find<ChatChannels>()->FetchLastMessage(channelId);
  const bool isLatest = question == questions;  // an older answer may come last
  if (isLatest && newest && !newest->Content.isNull()) MarkSeen(nakamaUsername, *newest);
}

void Panel_DirectChat::MarkSeen(const QString& nakamaUsername, const LastMessage& newest) {
  GlobalLogger::Log("DirectChatChannelPersistentData : " + nakamaUsername + ' ' + newest.MessageId);
  Account()->UpdateDirectChatChannelPersistentData(nakamaUsername, newest.Username, newest.Content,
                                                   newest.MessageId, newest.CreateTime);
  ServiceLocator::Find<DirectChats>()->mutedNotificationNakamaUsernameList.removeAll(nakamaUsername);
}

// The body can stay out of the header because both uses, for text and for stickers, are in Setup
// above.
template <class Content>
QCoro::Task<> Panel_DirectChat::Send(Content content) {
  // Before the first page the counter is -1, which doesn't count as a first message: nobody knows
  // yet whether the chat is empty.
  if (messageCounter == 0) Analytics()->GameAnalyticsDesign("DirectMessage", "FirstMessageSent");
  co_await ServiceLocator::Find<ChatChannels>()->SendChatMessage(dircetChannel.Id, content);
}

// The player's own; the friend's stay.
QCoro::Task<> Panel_DirectChat::RemoveAllMessages() {
  const auto server = ServiceLocator::Find<ChatChannels>();
  // Copied, so that the loop touches nothing of the panel after a wait and can go on when the
  // player has left.
  const QString channelId = dircetChannel.Id, self = Account()->userModel->RealtimeName();
  QString cursor;
  do {
    const auto page = co_await server->ListChatChannelMessages(channelId, pageSize, true, cursor);
    // A page that can't be had ends the work; what was deleted up to then stays deleted.
    if (!page) co_return;
    GlobalLogger::Log(QStringLiteral("RemoveAllMessages msg count %1").arg(page->Messages.size()));
    for (const ChannelMessage& message : page->Messages)
      if (message.Username == self) co_await server->DeleteChatChannelMessage(channelId, message.MessageId);
    cursor = page->NextCursor;
  } while (!cursor.isEmpty());
}
