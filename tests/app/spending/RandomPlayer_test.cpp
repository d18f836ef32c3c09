#include <random>

#include "tests/Stories.h"
#include "tests/app/spending/SpendingFlows.h"

// A player who buys, renames, claims, enters codes, closes popups, presses twice and starts anew, at random,
// at a server that loses, delays and repeats its answers. Each seed is another story.
struct RandomPlayer : SpendingFlows {
  void Run(unsigned seed) {
    random.seed(seed);
    story.clear();
    Player() = rich;
    Profile()->Refresh();
    PassInSteps(1);
    for (int step = 0; step < 40 && !HasFailure(); ++step) {
      Act();
      PassInSteps(0.2 * Any(12));
      if (Any(5) == 0) Rest();
    }
    Rest();
    coordinator.CloseAllPopup();
  }

  void Act() {
    if (Any(30) == 0) {
      story += "begins anew";
      BeginAnew();
      GlobalLogger::Level = LogLevel::Disabled;
      return;
    }
    if (Popup* top = Shown<Popup>()) {
      if (top == shown && Any(3) == 0) return Press(" again");
      coordinator.BackKey();
      if (Shown<Popup>() && Any(4) == 0) coordinator.CloseAllPopup();  // as another device's sign-in does
      return;
    }
    flow = AllFlows()[Any(AllFlows().size())];
    server.Calm();  // what is needed to open it was there before
    hasScreen = false;
    try {
      shown = flow->open(*this);
    } catch (const std::exception&) {
      return;  // its clan, say, is gone at the server
    }
    server.BeCareless({40, unsigned(Any(1000)), 20});
    Press("");
  }
  void Press(const char* how) {
    if (hasScreen && !shown) return;  // something else has closed it
    story += QString::fromLatin1(flow->name) + how;
    flow->press(*this, shown);
  }

  // The line is good, nobody touches anything, and no request has gone for a while.
  void Rest() {
    server.Calm();
    const auto isRight = [this] {
      return Balance(CurrencyType::Coin) == Player().wallet["Coin"] &&
             Balance(CurrencyType::Gem) == Player().wallet["Gem"];
    };
    qsizetype seen = -1;
    for (double quiet = 0; quiet < 30 && (seen != server.seen.size() || !isRight()); quiet += 1) {
      seen = server.seen.size();
      QThread::msleep(25);  // answers that were delayed
      PassInSteps(3);
    }
    story += "rest";
    EXPECT_EQ(Balance(CurrencyType::Coin), Player().wallet["Coin"]);
    EXPECT_EQ(Balance(CurrencyType::Gem), Player().wallet["Gem"]);
    EXPECT_EQ(Realtime()->group.has_value(),
              server.realtime().groups.Of(Realtime()->GetNakamaUserId()) != nullptr);
  }

  int Any(size_t count) { return int(random() % count); }

  const PlayerAccount rich = Player();
  std::mt19937 random;
  QStringList story;
  const Flow* flow = nullptr;
  QPointer<QObject> shown;
};

TEST_F(RandomPlayer, SeesTheServersWalletAfterEachQuietSecond) {
  GlobalLogger::Level = LogLevel::Disabled;
  RunStories(5, [this](unsigned seed) {
    Run(seed);
    return story;
  });
}
