#include <gmock/gmock.h>

#include "model/AccountManager.h"
#include "realtime/social/ChatContent.h"
#include "screens/clan/chat/GroupChatHistory.h"
#include "tests/app/GameFixture.h"

using Kind = GroupChatMessageTypeEnum;

struct ChatHistoryTest : GameFixture {
  ChatHistoryTest() { Account()->userModel = std::make_shared<User>(); }

  GroupChatPersons persons;
  GroupChatHistory history{persons};
};

TEST_F(ChatHistoryTest, ABrokenMessageCostsOneRow) {
  ChannelMessageList page;
  for (int i = 0; i < 50; ++i) {
    ChannelMessage message;
    message.MessageId = QString::number(i);
    message.Content = i == 7 ? "x" : ChatContent::Of(QString("hello")).ToText();
    page.Messages += message;
  }
  history.InitItems("channel", page);
  ASSERT_EQ(history.messages.size(), 50);
  for (int i = 0; i < 50; ++i)
    EXPECT_EQ(Kind(history.messages.at(i)->kind.value()), i == 7 ? Kind::UnsupportedMessage : Kind::String);
}
