#include <random>

#include "realtime/RealtimeTest.h"

using testing::ElementsAre;

namespace {

// Breaks recorded messages, each time in another way.
class Breaker {
 public:
  QString Broken(const JsonNode& message) {
    switch (Pick(4)) {
      case 0:
        return message.ToJsonString().left(Pick(message.ToJsonString().size()));
      case 1:
        return QString(int(Pick(2000)), u'[') + message.ToJsonString();
      default:
        return Changed(message, 0).ToJsonString();
    }
  }

 private:
  qsizetype Pick(qsizetype count) { return qsizetype(random() % std::max<quint64>(1, quint64(count))); }

  JsonNode Changed(const JsonNode& node, int depth) {
    if (depth > 0 && Pick(8) == 0) return Other();
    if (node.IsObject()) {
      JsonObject changed;
      for (const auto& [key, value] : std::as_const(node).Members())
        if (Pick(10) > 0) changed[key] = Changed(value, depth + 1);
      return changed;
    }
    if (!node.IsArray()) return node;
    JsonArray changed;
    for (const JsonNode& item : std::as_const(node).Items())
      for (qsizetype i = Pick(3); i > 0; --i) changed.Add(Changed(item, depth + 1));
    return changed;
  }

  JsonNode Other() {
    const QList<JsonNode> others{{},
                                 true,
                                 -1,
                                 qint64(9223372036854775807),
                                 1.5,
                                 "",
                                 "text",
                                 QString(10000, u'x'),
                                 JsonArray{JsonObject()},
                                 JsonObject{{"user_id", JsonArray()}},
                                 "bm8gSlNPTg=="};
    return others[Pick(others.size())];
  }

  std::mt19937_64 random{42};
};

}  // namespace

TEST_F(RealtimeTest, BrokenMessagesLeaveTheNextGoodOneWorking) {
  GlobalLogger::Level = LogLevel::Disabled;
  server.answers["match_join"] = JsonObject{{"match", JsonObject{{"match_id", "m1.nakama1"}}}};
  ASSERT_EQ(Connect(), ConnectCompleteStatus::OK);
  const JsonObject match{{"match_id", "m1.nakama1"}};
  QCoro::waitFor(nakama->JoinMatch(match));

  QObject owner;
  int reactions = 0;
  const QString gift = ToJsonText(LiveReactionsData(PlayerGameID::Player_Zero, RealtimeGiftType::Bomb));
  events->Received_LiveReactions.Add(&owner, [&](const auto&) { ++reactions; });
  Breaker breaker;
  for (int round = 0; round < 25; ++round) {
    for (const JsonNode& line : FakeRealtimeServer::Recording()) {
      const JsonNode message = line.Get("message") ? line["message"] : line.Get("answer");
      if (message) server.socket->sendTextMessage(breaker.Broken(message));
    }
    Settle();
    const int before = reactions;
    nakama->currentMatch->MatchId = "m1.nakama1";  // a broken answer may have named another
    server.PushMatchData(30, gift);
    ASSERT_TRUE(Until([&] { return reactions > before; })) << "round " << round;
  }
  GlobalLogger::Level = LogLevel::Log;
}
