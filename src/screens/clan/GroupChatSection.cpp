#include "screens/clan/GroupChatSection.h"

#include "model/EventBroker.h"
#include "realtime/social/OwnClan.h"

void GroupChatSection::Setup() {
  listener = std::make_unique<QObject>();
  Events()->ReceivedChatMessage.Add(listener.get(),
                                    [this](const ChannelMessage& message) { ReceivedMessage(message); });
  ServiceLocator::Find<OwnClan>()->ClanRead.Add(listener.get(),
                                                [this] { groupChatInformationPresenter.ShowClan(); });
  groupChatInformationPresenter.Setup();
  groupChatPresenter.Setup();
}

void GroupChatSection::ClearData() {
  listener.reset();
  groupChatPresenter.ClearData();
}

// Whatever comes while the chat is there counts as seen; a message that was only written anew brings nothing
// to see. Who comes, goes or rises changes the head, too.
void GroupChatSection::ReceivedMessage(const ChannelMessage& message) {
  if (message.GroupId.isEmpty() || !ServiceLocator::Find<OwnClan>()->group) return;
  if (message.Code != 1) Launch("what was seen of the clan's chat", GroupChatPresenter::SeeNewest());
  if (message.Code >= 3) groupChatInformationPresenter.Setup();
}
