#include "screens/clan/chat/ChatLine.h"

#include <gmock/gmock.h>

#include "model/GameConfigurationManager.h"
#include "tests/app/GameFixture.h"

using testing::ElementsAre;
using testing::IsEmpty;

struct ChatLineTest : GameFixture {
  ChatLineTest() { Configuration()->ChatState = ChatState::OpenToAll; }

  void Open() {
    const auto send = [this](const QString& text) -> QCoro::Task<> {
      if (isCut) throw std::runtime_error("the connection is lost");
      sent += text;
      co_return;
    };
    line.Setup(StickerPacksManagerType::GroupChat, send, {});
  }

  ChatLine line;
  QStringList sent;
  bool isCut = false;
};

TEST_F(ChatLineTest, EachEditingIsSentOnce) {
  Open();
  line.text = "hello";
  line.OnSendMsgEndEdit();
  line.OnSendMsgEndEdit();
  line.OnChatButton();
  EXPECT_THAT(sent, ElementsAre("hello"));
  EXPECT_EQ(line.text.value(), "");
  line.text = "  \n";
  line.OnChatButton();
  EXPECT_THAT(sent, ElementsAre("hello"));
  line.text = "hello";
  line.OnChatButton();
  EXPECT_THAT(sent, ElementsAre("hello", "hello"));
}

TEST_F(ChatLineTest, ATextThatWasNotSentComesBackAndCanBeSentAgain) {
  Open();
  isCut = true;
  line.text = "hello";
  line.OnChatButton();
  EXPECT_EQ(line.text.value(), "hello");
  isCut = false;
  line.OnSendMsgEndEdit();
  EXPECT_THAT(sent, ElementsAre("hello"));
}

TEST_F(ChatLineTest, AClosedChatSendsNothing) {
  Configuration()->ChatState = ChatState::Closed;
  Open();
  EXPECT_FALSE(line.chatButton);
  line.text = "hello";
  line.OnSendMsgEndEdit();
  EXPECT_THAT(sent, IsEmpty());
}
