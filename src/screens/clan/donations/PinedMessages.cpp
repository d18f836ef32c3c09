#include "screens/clan/donations/PinedMessages.h"

#include "frame/KeepAsking.h"
#include "model/EventBroker.h"
#include "realtime/social/ChatChannels.h"
#include "services/texts/Amounts.h"

void PinedMessages::Setup(const QList<PinedMessageStruct>& pined) {
  ClearPinContent();
  listener = std::make_unique<QObject>();
  Events()->UpdateCanDonateCountText.Add(listener.get(), [this] { UpdateCanDonateText(); });
  Events()->DeletePinMessage.Add(listener.get(), [this](const QString& id) { RemovePinedItem(id); });
  pinnedTab = false;
  pinButton = IsDonationAvailable();
  for (const PinedMessageStruct& message : pined) PinedMessage(message);
}

void PinedMessages::Fetch() {
  const Load load = loads.Begin();
  KeepAsking("requests for re-rolls", load, [this, load] { return FetchPinMessages(load); });
}

QCoro::Task<bool> PinedMessages::FetchPinMessages(Load load) {
  const auto pined = co_await ServiceLocator::Find<ChatChannels>()->FetchPinedMessages();
  if (!load || !pined) co_return false;
  for (const PinedMessageStruct& message : *pined) PinedMessage(message);
  co_return true;
}

void PinedMessages::PinedMessage(const PinedMessageStruct& message) {
  if (message.type != "GroupDonationRequestData") return;
  GroupChatMessageItemData item;
  item.messageID = message.messageID;
  item.velmoraNumericId = message.content.ID;
  item.groupChatMessageType = GroupChatMessageTypeEnum::GroupDonationRequest;
  item.groupDonationRequestData = message.content;
  if (Find(item.messageID)) return Refresh(item);
  auto* row = new GroupChatMessageItemPresenter;
  row->SetItemData(item, persons.GetGroupChatPersonInfo(item.velmoraNumericId));
  messages.Append(row);
  UpdateCanDonateText();
}

void PinedMessages::Refresh(const GroupChatMessageItemData& message) {
  if (auto* row = Find(message.messageID))
    row->SetItemData(message, persons.GetGroupChatPersonInfo(message.velmoraNumericId));
  UpdateCanDonateText();
}

void PinedMessages::RemovePinedItem(const QString& messageId) {
  if (auto* row = Find(messageId)) messages.Remove(row);
  UpdateCanDonateText();
}

void PinedMessages::ClearPinContent() {
  loads.Begin();  // what is on its way is for nobody
  listener.reset();
  messages.Clear();
  UpdateCanDonateText();
}

// Three fit on the screen.
void PinedMessages::ScrollToItem(const QString& messageId) {
  if (messages.size() <= 3) return;
  for (int i = 0; i < messages.size(); ++i)
    if (messages.at(i)->groupChatMessageItemData.messageID == messageId) emit scrolled(i);
}

GroupChatMessageItemPresenter* PinedMessages::Find(const QString& messageId) const {
  for (int i = 0; i < messages.size(); ++i)
    if (messages.at(i)->groupChatMessageItemData.messageID == messageId) return messages.at(i);
  return nullptr;
}

// How many the player can still help.
void PinedMessages::UpdateCanDonateText() {
  int count = 0;
  for (int i = 0; i < messages.size(); ++i) count += messages.at(i)->donation->CanDonate();
  canHelp = count > 0;
  pinButtonCountText = AmountText(count);
}
