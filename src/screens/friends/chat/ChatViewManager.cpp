/*
 * Turns channel messages into the rows of a chat, the newest first, with one row for an id. Older
 * pages are appended at the end and live messages inserted at the front, both by way of
 * ChatViewItem::Read, which drops what can't be shown. A row is taken out by its id, after the
 * player's own request to the server or when a live message with code 2 says so.
 */
#include "screens/friends/chat/ChatViewManager.h"

#include "frame/ClientCoordinator.h"
#include "model/AccountManager.h"
#include "realtime/social/ChatChannels.h"
#include "screens/chat/ChatTypes.h"
#include "screens/players/Popup_RemoveMessage.h"
#include "services/audio/AudioManager.h"
#include "services/texts/UtilityService.h"

std::unique_ptr<ChatViewItem> ChatViewItem::Read(const ChannelMessage& message) {
  auto item = std::make_unique<ChatViewItem>();
  Guarded("a direct message", [&] {
    const ChatContent content = ChatContent::Read(message.Content);
    if (content.Holds<QString>())
      item->messageText = UtilityService::GetCensorizedText(content.As<QString>());
    // This return leaves the lambda alone; with stickers hidden the picture stays empty, and the
    // check below drops the item.
    if (!content.Holds<StickerChatDataType>() || !AreStickersShown()) return;
    const StickerLook sticker(content.As<StickerChatDataType>());
    item->pictureImage = sticker.stickerSprite;
    item->IsAnimated = sticker.IsAnimated;
  });
  if (item->messageText.value().isEmpty() && item->pictureImage.value().isEmpty()) return nullptr;
  item->messageId = message.MessageId;
  item->mine = message.Username == Account()->userModel->RealtimeName();
  return item;
}

ChatViewItem* ChatViewManager::Find(const QString& messageId) const {
  for (int i = 0; i < messages.size(); ++i)
    if (messages.at(i)->messageId == messageId) return messages.at(i);
  return nullptr;
}

bool ChatViewManager::AddPage(const QList<ChannelMessage>& page) {
  bool isAnyShown = false;
  for (const ChannelMessage& message : page) {
    auto item = ChatViewItem::Read(message);
    if (!item) continue;
    isAnyShown = true;
    // A message that is here already gets no second row but still counts as shown: the answer is
    // about the page, not about what was added.
    if (!Find(message.MessageId)) messages.Append(item.release());
  }
  return isAnyShown;
}

void ChatViewManager::ReceivedMessage(const ChannelMessage& message) {
  GlobalLogger::Log(
      [&] { return QStringLiteral("ReceivedMsg : %1, code %2").arg(message.MessageId).arg(message.Code); });
  emit received();
  if (message.Code == 2) return RemoveItem(message.MessageId);
  if (message.Code != 0)
    return GlobalLogger::LogWarning("NOT Handled Code ReceivedMsg : " + QString::number(message.Code));
  auto item = ChatViewItem::Read(message);
  if (!item || Find(message.MessageId)) return;
  // Set before the row goes in, so that the view finds it from the start.
  item->isNew = true;
  messages.Insert(0, item.release());
}

// Taking back what one said

void ChatViewManager::OpenPopupRemoveMessage(ChatViewItem* item) {
  AudioManager::Instance().Play("BUTTON");
  // The id is copied, since the item may be gone by the time the player confirms.
  Coordinator().OpenPopup<Popup_RemoveMessage>(false)->Setup([self = QPointer(this), id = item->messageId] {
    if (self) Launch("removing a message", self->RemoveMessage(id));
  });
}

QCoro::Task<> ChatViewManager::RemoveMessage(QString messageId) {
  const QPointer self(this);
  GlobalLogger::Log("RemoveMessages Start :" + messageId);
  co_await ServiceLocator::Find<ChatChannels>()->DeleteChatChannelMessage(channelId, messageId);
  // The live notice may have removed the row already; an unknown id does nothing.
  if (self) RemoveItem(messageId);
  GlobalLogger::Log("RemoveMessages Fnish");
}

void ChatViewManager::RemoveItem(const QString& messageId) {
  if (ChatViewItem* item = Find(messageId)) messages.Remove(item);
}
