#include "screens/chat/ChatLine.h"

#include <gmock/gmock.h>

#include "model/GameConfigurationManager.h"
#include "platform/Pause.h"
#include "tests/app/GameFixture.h"

using testing::ElementsAre;
using testing::IsEmpty;

struct ChatLineTest : GameFixture {
  ChatLineTest() { Configuration()->ChatState = ChatState::OpenToAll; }

  void Open() {
    const auto send = [this](const QString& text) -> QCoro::Task<> {
      if (isSlow) co_await Pause(1);
      if (isCut) throw std::runtime_error("the connection is lost");
      sent += text;
      co_return;
    };
    line.Setup(StickerPacksManagerType::GroupChat, send, {});
  }

  ChatLine line;
  QStringList sent;
  bool isCut = false, isSlow = false;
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

// However far the next words have come by then.
TEST_F(ChatLineTest, WordsThatFailComeBackBeforeTheNewOnes) {
  Open();
  isCut = isSlow = true;
  const QString tooMuch(399, 'x');
  const std::pair<QString, QString> cases[] = {
      {"", "first"}, {"second", "first second"}, {"first of all", "first of all"}, {tooMuch, tooMuch}};
  for (const auto& [since, shown] : cases) {
    line.text = "first";
    line.OnChatButton();
    line.text = since;
    Run(1.1);
    EXPECT_EQ(line.text.value(), shown);
  }
  isCut = false;
  line.OnChatButton();
  EXPECT_EQ(line.text.value(), "first") << "once there is room for it";
  line.text = "not for others";
  isCut = true;
  line.OnChatButton();
  line.Clear();
  Run(1.1);
  EXPECT_EQ(line.text.value(), "");
}

TEST_F(ChatLineTest, AClosedChatSendsNothing) {
  Configuration()->ChatState = ChatState::Closed;
  Open();
  EXPECT_FALSE(line.chatButton);
  line.text = "hello";
  line.OnSendMsgEndEdit();
  EXPECT_THAT(sent, IsEmpty());
}
