#pragma once

#include "platform/Rows.h"
#include "screens/clan/chat/GroupChatMessageItemPresenter.h"

// The second list of the clan's chat, beside the first: the requests that the server keeps in everybody's
// sight. The chat tells it of every message; it hears of donations by itself.
class PinedMessages : public QObject {
  Q_OBJECT
  QML_ELEMENT
  QML_UNCREATABLE("part of the clan's chat")

 public:
  VIEW_ROWS(GroupChatMessageItemPresenter, messages);
  VIEW(bool, pinButton){false};
  VIEW(bool, pinnedTab){false};  // this list is seen, and not the chat
  VIEW(QString, pinButtonCountText);
  VIEW(bool, canHelp){false};  // at least one

  VIEW(bool, loading){false};

  explicit PinedMessages(const GroupChatPersons& persons) : persons(persons) {}

  void Setup(const QList<PinedMessageStruct>& pined);     // with what the server has just listed
  void Fetch();                                           // where it didn't answer
  void PinedMessage(const PinedMessageStruct& message);   // a new request
  void Refresh(const GroupChatMessageItemData& message);  // written anew; it may not be here
  void RemovePinedItem(const QString& messageId);         // likewise
  void ClearPinContent();
  void ScrollToItem(const QString& messageId);
  GroupChatMessageItemPresenter* Find(const QString& messageId) const;
  Q_INVOKABLE void PinButton() { pinnedTab = !pinnedTab; }

 signals:
  void scrolled(int index);

 private:
  QCoro::Task<bool> FetchPinMessages(Load load);
  void UpdateCanDonateText();

  const GroupChatPersons& persons;
  std::unique_ptr<QObject> listener;  // while there is a chat
  Loads loads{loading};
};
