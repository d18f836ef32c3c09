#pragma once

#include "platform/Rows.h"
#include "screens/clan/chat/GroupChatMessageItemPresenter.h"

// The messages that the clan's chat shows: a page when it opens, older ones when the player asks for them,
// and whatever comes meanwhile.
class GroupChatHistory : public QObject {
  Q_OBJECT
  QML_ELEMENT
  QML_UNCREATABLE("part of the clan's chat")

 public:
  static constexpr int pageSize = 50;

  VIEW_ROWS(GroupChatMessageItemPresenter, messages);  // the newest first
  VIEW(bool, loadMoreButton){false};
  VIEW(bool, loading){false};  // older ones are on their way

  explicit GroupChatHistory(const GroupChatPersons& persons) : persons(persons) {}

  void InitItems(const QString& channelId, const ChannelMessageList& newestPage);
  void AddItem(const GroupChatMessageItemData& item);  // or shows it anew
  void Refresh(const GroupChatMessageItemData& item);  // written anew; it may not be here
  void RemoveItem(const QString& messageId);
  void UpdatePersons();  // by who they are now, the player included
  void ClearData();
  Q_INVOKABLE void OnLoadMoreButton();

 private:
  using Row = GroupChatMessageItemPresenter;
  Row* Find(const QString& messageId) const;
  Row* MakeRow(const GroupChatMessageItemData& item) const;
  void UpdateLoadMore() { loadMoreButton = messages.size() > 9; }
  QCoro::Task<> FetchPreviousMessage();

  const GroupChatPersons& persons;
  QString channelId, nextCursor;
  Loads loads{loading};
};
