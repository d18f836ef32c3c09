#include <QProcess>
#include <random>

#include "tests/Stories.h"
#include "tests/screens/party/OnePlayer.h"

namespace {

// One of them, seen from here.
class Friend {
 public:
  explicit Friend(int port) {
    QProcessEnvironment environment = QProcessEnvironment::systemEnvironment();
    environment.insert("LUDO_SERVER", QString::number(port));
    process.setProcessEnvironment(environment);
    process.setProcessChannelMode(QProcess::ForwardedErrorChannel);
    process.start(QCoreApplication::applicationFilePath(),
                  {"--gtest_also_run_disabled_tests", "--gtest_filter=OnePlayer.DISABLED_Lives"});
  }
  ~Friend() {
    process.closeWriteChannel();
    process.waitForFinished(5000);
  }

  void Live(double seconds, int chance) {
    isLiving = true;
    process.write(QStringLiteral("%1 %2\n").arg(seconds).arg(chance).toUtf8());
  }
  bool HasLived() {
    while (process.canReadLine())
      if (const QByteArray line = process.readLine(); line.startsWith('@')) {
        state = JsonNode::ParseJsonString(QString::fromUtf8(line.mid(1)));
        isLiving = false;
      }
    return !isLiving;
  }
  QString operator[](const char* key) const { return state[key].ToText(); }
  bool Is(const char* key) const { return state[key].ToBool(); }

 private:
  QProcess process;
  JsonNode state;
  bool isLiving = false;
};

}  // namespace

// Four friends invite each other, accept early, late and twice, get ready, start, leave, are cut off and put
// the game aside, at random. Each seed is another story.
class FourPlayers : public testing::Test {
 protected:
  void Meet() {
    for (int i = 0; i < 4; ++i) players.push_back(std::make_unique<Friend>(server.Port()));
    Live(1, {});
    for (const auto& one : players)
      for (const auto& other : players)
        if (one != other) server.realtime().friends.Unite((*one)["user"], (*other)["user"]);
    for (const auto& player : players) server.realtime().hub.Of((*player)["user"])->Cut();
    Live(10, {});
  }

  // The same time passes for the server and for all. Nobody runs far ahead, or the others would seem dead.
  void Live(double seconds, const std::vector<int>& chances) {
    Step(std::min(seconds, 0.5), chances);
    if (seconds > 0.5 && !HasFatalFailure()) Live(seconds - 0.5, {});
  }
  void Step(double seconds, const std::vector<int>& chances) {
    for (size_t i = 0; i < players.size(); ++i)
      players[i]->Live(seconds, i < chances.size() ? chances[i] : 0);
    QElapsedTimer timer;
    timer.start();
    PassInSteps(seconds, [&] {
      return timer.elapsed() > 60'000 ||
             std::ranges::all_of(players, [](auto& player) { return player->HasLived(); });
    });
    ASSERT_LT(timer.elapsed(), 60'000);
    for (size_t i = 0; i < players.size(); ++i)
      if (const QString did = (*players[i])["did"]; !did.isEmpty())
        story += QStringLiteral("%1 %2").arg(i).arg(did);
  }

  void Act() {
    const int who = Any(4);
    if (Any(20) == 0) {
      if (auto* connection = server.realtime().hub.Of((*players[who])["user"])) connection->Cut();
      story += QStringLiteral("%1 is cut off").arg(who);
    }
    std::vector<int> chances(4);
    chances[who] = 1 + Any(16'000);
    if (Any(2) == 0) chances[Any(4)] = 1 + Any(16'000);
    Live(Any(3) ? 0.25 * (1 + Any(6)) : 4, chances);
  }

  // What must be true once nothing has happened for a while.
  void Check() {
    for (size_t i = 0; i < players.size(); ++i) {
      SCOPED_TRACE(QStringLiteral("player %1: %2 %3")
                       .arg(i)
                       .arg((*players[i])["screen"], (*players[i])["popup"])
                       .toStdString());
      const Friend& player = *players[i];
      const QString party = player["party"];
      EXPECT_EQ(server.realtime().parties.PartiesOf(player["user"]),
                party.isEmpty() ? QStringList() : QStringList(party));
      EXPECT_TRUE(player.Is("isConnected"));
      EXPECT_TRUE(player.Is("goesOn"));
      EXPECT_NE(player["screen"], "Panel_MatchMaking") << "nobody is found";
      const auto isHost = [&](const auto& other) { return (*other)["user"] == player["host"]; };
      const auto host = std::ranges::find_if(players, isHost);
      if (player["screen"] != "Panel_Party" || host == players.end()) continue;
      EXPECT_EQ((**host)["screen"], "Panel_Party") << "the host is gone";
    }
  }

  void ComeHome() {
    const auto isHome = [](const auto& player) {
      return (*player)["screen"] == "Panel_Main" && (*player)["popup"].isEmpty();
    };
    for (int i = 0; i < 100 && !std::ranges::all_of(players, isHome) && !HasFatalFailure(); ++i)
      Live(1, {-1, -1, -1, -1});
    EXPECT_TRUE(std::ranges::all_of(players, isHome));
    while (!server.realtime().matches.Running().empty())
      server.realtime().matches.Running().begin()->second->Cancel();
    Live(2, {});
  }

  void Run(unsigned seed) {
    random.seed(seed);
    story.clear();
    server.realtime().matchmaker.patience = 2 + Any(8);
    for (int step = 0; step < 25 && !HasFatalFailure(); ++step) Act();
    Live(30, {});
    Check();
    ComeHome();
  }

  int Any(int count) { return int(random() % unsigned(count)); }

  LocalServer server{{.startLevel = 30, .coins = 100'000'000}};
  std::vector<std::unique_ptr<Friend>> players;
  std::mt19937 random;
  QStringList story;
};

TEST_F(FourPlayers, EverybodySitsWhereHeBelievesAndNobodyWaitsInVain) {
  GlobalLogger::Level = LogLevel::Disabled;
  Meet();
  RunStories(3, [this](unsigned seed) {
    Run(seed);
    return story;
  });
}

// What the test above starts four times.
TEST_F(OnePlayer, DISABLED_Lives) {
  Live();
}
