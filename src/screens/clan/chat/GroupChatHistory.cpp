#include "screens/clan/chat/GroupChatHistory.h"

#include "frame/ClientCoordinator.h"
#include "realtime/social/ChatChannels.h"
#include "services/texts/UtilityService.h"

GroupChatHistory::Row* GroupChatHistory::Find(const QString& messageId) const {
  for (int i = 0; i < messages.size(); ++i)
    if (messages.at(i)->groupChatMessageItemData.messageID == messageId) return messages.at(i);
  return nullptr;
}

GroupChatHistory::Row* GroupChatHistory::MakeRow(const GroupChatMessageItemData& item) const {
  auto* row = new Row;
  row->SetItemData(item, persons.GetGroupChatPersonInfo(item.velmoraNumericId));
  return row;
}

void GroupChatHistory::InitItems(const QString& channel, const ChannelMessageList& newestPage) {
  channelId = channel;
  nextCursor = newestPage.NextCursor;
  for (const ChannelMessage& message : newestPage.Messages)
    if (const auto item = GroupChatMessageItemData::Read(message)) messages.Append(MakeRow(*item));
  UpdateLoadMore();
}

void GroupChatHistory::ClearData() {
  loads.Begin();  // what is on its way is for nobody
  messages.Clear();
  nextCursor.clear();
  UpdateLoadMore();
}

// What comes live

void GroupChatHistory::AddItem(const GroupChatMessageItemData& item) {
  if (Find(item.messageID)) return Refresh(item);
  Row* row = MakeRow(item);
  row->isNew = true;
  messages.Insert(0, row);
  UpdateLoadMore();
}

void GroupChatHistory::Refresh(const GroupChatMessageItemData& item) {
  if (Row* row = Find(item.messageID))
    row->SetItemData(item, persons.GetGroupChatPersonInfo(item.velmoraNumericId));
}

void GroupChatHistory::RemoveItem(const QString& messageId) {
  if (Row* row = Find(messageId)) messages.Remove(row);
  UpdateLoadMore();
}

void GroupChatHistory::UpdatePersons() {
  for (int i = 0; i < messages.size(); ++i) {
    const GroupChatMessageItemData item = messages.at(i)->groupChatMessageItemData;
    const GroupChatPersonInfo person = persons.GetGroupChatPersonInfo(item.velmoraNumericId);
    const bool dependsOnRole = item.groupChatMessageType == GroupChatMessageTypeEnum::GroupJoinRequest;
    if (dependsOnRole || person != messages.at(i)->personInfo) messages.at(i)->SetItemData(item, person);
  }
}

// Older pages

void GroupChatHistory::OnLoadMoreButton() {
  if (!loading) Launch("older messages", FetchPreviousMessage());
}

// After the last page there is no cursor, and the server begins anew with what is here already.
QCoro::Task<> GroupChatHistory::FetchPreviousMessage() {
  const Load load = loads.Begin();
  const auto older = co_await ServiceLocator::Find<ChatChannels>()->ListChatChannelMessages(
      channelId, pageSize, false, nextCursor);
  if (!load || !older) co_return;
  nextCursor = older->NextCursor;
  QList<GroupChatMessageItemData> page;
  for (const ChannelMessage& message : older->Messages) {
    const auto item = GroupChatMessageItemData::Read(message);
    if (!item) continue;
    if (Find(item->messageID))
      co_return Coordinator().ShowNotice(Texts()->GetGeneralLocalizedString("no_message_toshow"));
    page += *item;
  }
  for (const GroupChatMessageItemData& item : page) messages.Append(MakeRow(item));
  UpdateLoadMore();
}
