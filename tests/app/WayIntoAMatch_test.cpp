/*
 * Plays random stories with the app against the local server. A story has 14 steps in which either
 * the player or the server acts, and after a step Live() lets time pass in quarter seconds,
 * running Check() after each of them. Check() also notes which matches began and which the player
 * saw. ComeHome() then brings everything to rest, so that the coins gone can be compared with the
 * matches begun. An ASSERT leaves only its own function, so the loops ask HasFatalFailure()
 * whether to stop.
 */
#include <gmock/gmock.h>

#include <random>

#include "frame/popups/Popup_TarnwickError.h"
#include "match/Panel_OnlineLudoGame.h"
#include "match/Popup_LeaveMatch.h"
#include "match/result/Popup_MatchResult.h"
#include "model/AccountManager.h"
#include "realtime/NakamaManager.h"
#include "screens/matchmaking/Panel_MatchMaking.h"
#include "tests/Stories.h"
#include "tests/app/LoadingFixture.h"

// A player searches, widens, goes back, leaves and accepts invitations, while the server holds its messages
// back, calls matches off, and loses the connection. Each seed is another story.
struct WayIntoAMatch : LoadingFixture {
  static constexpr int fee = 100;

  std::mt19937 random;
  QStringList story;
  QObject owner;
  std::set<QString> watched;  // matches by id, as the next ones
  // Filled by the handlers that Check() adds. Its size is the number of fees owed at the end of a
  // story.
  std::set<QString> begun;
  std::set<QString> accounted;  // of which the player saw the table, or from which he turned away
  double stuck = 0;             // seconds without a button, or a board that moves
  QString lastBoard;

  WayIntoAMatch() {
    GlobalLogger::Level = LogLevel::Disabled;
    HaveAccount();
    ServiceLocator::Find<AccountManager>()->userModel->level = 30;
    Account().wallet["Coin"] = 1'000'000;
  }
  // The level is global and would stay disabled for the tests that follow.
  ~WayIntoAMatch() override { GlobalLogger::Level = LogLevel::Log; }

  // Gives 0 to count - 1, for a count above 0. A plain remainder yields the same numbers with any
  // standard library, which the standard distributions don't promise.
  int Any(int count) { return int(random() % unsigned(count)); }
  static std::shared_ptr<NakamaManager> Realtime() { return ServiceLocator::Find<NakamaManager>(); }
  QString OwnId() { return Realtime()->GetNakamaUserId(); }
  // The account in the server's books, so its wallet tells what was really charged.
  PlayerAccount& Account() {
    return *server.backend().accounts.Numbered(
        ServiceLocator::Find<AccountManager>()->userModel->velmoraNumericId.toInt());
  }
  server::Connection* Connection() { return server.realtime().hub.Of(OwnId()); }
  const auto& Matches() { return server.realtime().matches.Running(); }
  Panel_MatchMaking* SearchPanel() { return coordinator.PanelAtDepth<Panel_MatchMaking>(1); }
  Panel_OnlineLudoGame* Table() { return coordinator.PanelAtDepth<Panel_OnlineLudoGame>(1); }

  // What must hold at any time.
  void Check(double seconds) {
    ASSERT_LE(server.realtime().matchmaker.Waiting(), 1) << "tickets";
    int played = 0;
    QString board;
    for (const auto& [id, match] : Matches()) {
      // The insertion succeeds only the first time, so a match gets one handler however often this
      // runs.
      if (watched.insert(id).second) match->Begun.Add(&owner, [this, id = id] { begun.insert(id); });
      if (!match->IsPlayedBy(OwnId())) continue;
      ++played;
      board = ToJsonText(match->State());
    }
    ASSERT_LE(played, 1) << "matches";
    if (Table()) accounted.insert(Realtime()->CurrentMatchId());
    const bool isMoving = Table() && board != std::exchange(lastBoard, board);
    const bool hasButton = AtHome() || Shown<Popup>() || (SearchPanel() && SearchPanel()->closeButton);
    stuck = isMoving || hasButton ? 0 : stuck + seconds;
    // With neither a button nor a moving board, the 160th quarter second in a row brings the sum
    // to 40 and fails.
    ASSERT_LT(stuck, 40) << coordinator.PanelAtDepth<Panel>(1)->metaObject()->className();
  }
  void Live(double seconds) {
    for (double passed = 0; passed < seconds && !HasFatalFailure(); passed += 0.25) {
      ::Pass(0.25);
      Check(0.25);
    }
  }

  // The player turns away from whatever match there is by now.
  void GoBack() {
    // Noted before leaving, because a match may still begin and be paid for without its table ever
    // showing.
    for (const auto& [id, match] : Matches()) accounted.insert(id);
    coordinator.BackKey();
  }

  void Answer(Popup& popup) {
    if (auto* error = qobject_cast<Popup_TarnwickError*>(&popup)) return error->ButtonOne();
    if (auto* leave = qobject_cast<Popup_LeaveMatch*>(&popup))
      return Any(4) ? leave->LeaveButton() : leave->ContinueButton();
    // A result that doesn't show its close button yet is left alone, and a later call tries again.
    auto* result = qobject_cast<Popup_MatchResult*>(&popup);
    if (!result || result->closeButtonShown) popup.Close();
  }
  void AcceptAnInvitationToAnEndedParty() {
    PartyInviteData invitation;
    invitation.partyId = "ended.nakama1";
    invitation.arenaId = 40;
    for (const auto& [id, match] : Matches()) accounted.insert(id);
    Realtime()->OnAcceptPartyInvite(invitation);
  }
  // A popup is answered before anything else. While searching he goes back one time in three,
  // accepts an invitation one time in nine (2/3 of 1/6), and otherwise waits.
  void ActAsPlayer() {
    if (auto* popup = Shown<Popup>()) return Answer(*popup);
    if (AtHome()) {
      story += "search";
      const bool ofTwo = Any(3) == 0;
      coordinator.OpenPanel<Panel_MatchMaking>(false)->Setup(
          {ofTwo ? 2 : 4, fee, Arena_Type::Arena_Tehran, ofTwo ? 1 : 40});
    } else if (SearchPanel() && Any(3) == 0) {
      story += "back";
      GoBack();
    } else if (SearchPanel() && Any(6) == 0) {
      story += "invitation";
      AcceptAnInvitationToAnEndedParty();
    } else if (Table() && Any(2) == 0) {
      story += "leave";
      coordinator.BackKey();
    }
  }

  void ActAsServer() {
    static constexpr const char* messages[] = {"matchmaker_ticket", "matchmaker_matched", "match",
                                               "match_data", "cid"};
    auto* connection = Connection();
    // 0 to 3 hold messages, 4 to 6 release them, 7 cuts, 8 calls a match off, 9 slows the backend,
    // 10 and 11 do nothing. Without a connection, 0 to 7 do nothing either.
    const int what = Any(12);
    if (what < 4 && connection) {
      const char* held = messages[Any(5)];
      story += QStringLiteral("hold ") + held;
      // Lets go of what was held before, so that one kind of message at most is held at a time.
      connection->Release();
      connection->Hold(held);
    } else if (what < 7 && connection) {
      story += "release";
      connection->Release();
    } else if (what == 7 && connection) {
      story += "cut";
      connection->Cut();
    } else if (what == 8 && !Matches().empty()) {
      story += "call off";
      const auto& [id, match] = *Matches().begin();
      begun.erase(id);  // it is paid back
      // Comes last, because id refers to an entry that this may remove.
      match->Cancel();
    } else if (what == 9) {
      story += "slow backend";
      server.Disturb("api/match/", {.delay = 20});
    }
  }

  // Everything arrives at last, and the player goes home.
  void ComeHome() {
    server.Calm();
    const auto isPlayed = [&](const auto& match) { return match.second->IsPlayedBy(OwnId()); };
    const auto isHome = [&] {
      return AtHome() && !Shown<Popup>() && Connection() && server.realtime().matchmaker.Waiting() == 0 &&
             std::ranges::none_of(Matches(), isPlayed);
    };
    // At most 300 rounds of half a second, which gives him 150 seconds to get home.
    for (int i = 0; i < 300 && !isHome() && !HasFatalFailure(); ++i) {
      if (Connection()) Connection()->Release();
      if (auto* popup = Shown<Popup>())
        Answer(*popup);
      else if (SearchPanel() || Table())
        GoBack();
      Live(0.5);
    }
    ASSERT_TRUE(isHome());
  }

  void Run(unsigned seed) {
    random.seed(seed);
    story.clear();
    begun.clear();
    // Either 2 s, long before the widening, or 8 to 11.75 s in quarters, so that the two come
    // close together in either order.
    server.realtime().matchmaker.patience = Any(2) ? 2 : 8 + 0.25 * Any(16);  // at 10 s the search is widened
    const qint64 coins = Account().wallet["Coin"];
    for (int step = 0; step < 14 && !HasFatalFailure(); ++step) {
      Any(2) ? ActAsPlayer() : ActAsServer();
      // Three times in four 0 to 2.75 seconds, where 0 puts two actions side by side; otherwise
      // 12, enough to get past the widening.
      Live(Any(4) ? 0.25 * Any(12) : 12);
    }
    if (!HasFatalFailure()) ComeHome();
    if (HasFatalFailure()) return;
    // A match that never began or was called off must cost nothing.
    EXPECT_EQ(coins - Account().wallet["Coin"], fee * qint64(begun.size())) << "coins";
    for (const QString& id : begun) EXPECT_TRUE(accounted.contains(id)) << "paid, and never seen";
    while (!Matches().empty()) Matches().begin()->second->Cancel();
  }
};

TEST_F(WayIntoAMatch, HoldsOneTicketOrMatchAndAlwaysGoesOn) {
  RunStories(10, [this](unsigned seed) {
    Run(seed);
    return story;
  });
}
