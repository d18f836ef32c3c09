#include "realtime/notifications/NotificationTest.h"

using testing::ElementsAre;
using testing::IsEmpty;

namespace {

class UnreadMessagesTest : public NotificationTest {
 protected:
  UnreadMessagesTest() {
    account->AddDirectChatChannelPersistentData("Tarnwick_7", {ChannelType::DirectMessage, "c7", "", ""});
    account->UpdateDirectChatChannelPersistentData("Tarnwick_7", "Tarnwick_7", "seen", "m1");
  }
  void LastMessage(const QString& username, const QString& content, const QString& id) {
    const JsonObject message{{"message_id", id}, {"username", username}, {"content", content}};
    server.answers["GET channel/c7"] = JsonObject{{"messages", JsonArray{message}}};
  }
};

}  // namespace

TEST_F(UnreadMessagesTest, OnlyWhatAFriendWroteSince) {
  const struct {
    const char *username, *content, *id;
    int notices;
  } cases[] = {{"Tarnwick_7", "new", "m2", 1},
               {"Tarnwick_7", "seen", "m2", 0},
               {"Tarnwick_7", "new", "m1", 0},
               {"Tarnwick_42", "new", "m2", 0}};
  for (const auto& [username, content, id, notices] : cases) {
    LastMessage(username, content, id);
    const qsizetype before = Toasts().size();
    const auto fresh = std::make_shared<UnreadMessages>(*nakama);
    QCoro::waitFor(fresh->NotifyNotReadDirectMessage());
    EXPECT_EQ(Toasts().size() - before, notices) << username << content << id;
  }
}

TEST_F(UnreadMessagesTest, AreToldOnce) {
  LastMessage("Tarnwick_7", "new", "m2");
  for (int i = 0; i < 2; ++i) QCoro::waitFor(nakama->NotifyNotReadDirectMessage());
  EXPECT_THAT(Toasts(), ElementsAre("New message from 7"));
}
