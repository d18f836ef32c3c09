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

// What the referee and the other players say during a match.
const std::pair<int, const char*> matchMessages[] = {
    {1, R"({"players_by_game_id":{"0":{"player_game_id":0,"pieces":[{"piece_id":3,"position":-1}]}}})"},
    {2, R"({"player_game_id":0})"},
    {5, R"({"player_game_id":0,"dice_results":[{"dice_value":6,"action":1}]})"},
    {9, R"({"player_game_id":0,"possible_moves":{"1":[{"piece_id":1,"dice_value":6,"usable":true}]}})"},
    {11, R"({"player_game_id":0,"piece_id":1,"target_position":56,"move_amount":6})"},
    {30, R"({"liveReactionType":0,"realtimeGiftType":1,"playerIDSender":0,"playerIDReceiver":[2]})"},
    {51, R"({"voting_state":1,"voters":{"Player_Zero":1},"last_vote":2})"},
    {300, R"({"player_game_id":0,"photon_player_id":7})"},
    {1000, R"({"player_rankings":{"0":1,"2":2},"reroll_numbers":{"0":3}})"},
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
    for (const auto& [opCode, payload] : matchMessages)
      server.PushMatchData(opCode, breaker.Broken(JsonNode::ParseJsonString(payload)));
    Settle();
    nakama->gameState = {};
    const int before = reactions;
    nakama->currentMatch->MatchId = "m1.nakama1";  // a broken answer may have named another
    nakama->SetLastMatchId("m1.nakama1");          // or have ended this one
    server.PushMatchData(30, gift);
    ASSERT_TRUE(Until([&] { return reactions > before; })) << "round " << round;
  }
  GlobalLogger::Level = LogLevel::Log;
}
