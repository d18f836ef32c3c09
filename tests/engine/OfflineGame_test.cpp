/*
 * Plays offline games by the real rules, with the rolls and moves a test chooses, and compares the
 * journal and the progress of the pieces. Create builds a game and ties it to the view and the
 * invoker, Place sets up the board, and Play scripts the rolls, starts the game and runs the clock
 * until it rests. Progress counts from 0 in the base to 57 at the finish. On the shared ring, a
 * piece of seat s with progress p stands on square (13 * s + p - 1) modulo 52, which explains the
 * numbers in the tables.
 */
#include <gmock/gmock.h>

#include "engine/CommandInvoker.h"
#include "engine/GameGenerator.h"
#include "engine/JournalView.h"
#include "engine/PlacePiece.h"
#include "engine/RecordedCounters.h"
#include "platform/GameClock.h"
#include "platform/GlobalLogger.h"

using testing::ElementsAre;

// An offline game that a test sets up and plays without a picture.
struct OfflineGame : testing::Test {
  std::shared_ptr<RecordedCounters> counters = std::make_shared<RecordedCounters>();
  std::shared_ptr<LudoGameModel> game;
  JournalView view;
  CommandInvoker invoker;

  OfflineGame() {
    // The level is shared by all tests, and one of them turns it up.
    GlobalLogger::Level = LogLevel::Disabled;
    ServiceLocator::Init();
    ServiceLocator::Register(counters);
  }
  ~OfflineGame() override { ServiceLocator::Clear(); }

  void Create(int players) {
    // The generator takes only the platform, so the number of players reaches it through the
    // global.
    GlobalVariables::playerNumber = players;
    game = GameGenerator().GenerateOfflineGameModel(GamePlatform::OfflineBot);
    game->ludoGameViewPort = &view;
    invoker.Setup(game->commandManager);
    // A test may create several games with the same view, and each starts with an empty journal.
    view.journal.clear();
  }

  void Place(int seat, int pieceId, int progress) { PlacePiece(*game, seat, pieceId, progress); }

  // Plays until a roll or a move is asked for that isn't given. Answers what was shown since the first roll.
  std::vector<std::string> Play(std::deque<int> rolls, std::deque<std::pair<int, int>> moves = {}) {
    view.rolls = std::move(rolls);
    view.moves = std::move(moves);
    // Never finds the list empty in a game shown by the view: JournalView lets no roll through
    // once the list has run out.
    game->gameProcessor.dice.Roll = [this] {
      const int roll = view.rolls->front();
      view.rolls->pop_front();
      return roll;
    };
    game->StartGame();
    Run();
    // Leaves out the first three lines: the start, the first turn and the first question for a
    // roll.
    return {view.journal.begin() + 3, view.journal.end()};
  }

  void Run() {
    // At least one frame has to pass to take up what was just queued. The clock stops moving when
    // the game waits for something.
    do GameClock::Instance().Advance(1.0 / 60);
    while (GameClock::Instance().Moving());
  }

  qsizetype Count(const char* text) const {
    return std::count_if(view.journal.begin(), view.journal.end(),
                         [text](const std::string& line) { return line.find(text) != std::string::npos; });
  }

  QList<int> Progress(int seat) {
    QList<int> progress;
    for (const Piece& piece : game->gameProcessor.GetPlayer(PlayerGameID(seat)).Pieces)
      progress += piece.Passed;
    return progress;
  }
};

TEST_F(OfflineGame, AGameOfFourIsRefereedToItsEnd) {
  Create(4);
  // A generator of its own gives the same rolls on every platform. The first call turns 158 into
  // 409245567; shifted by 16 bits that is 6244, the remainder by 6 is 4, and the die shows 5.
  quint32 x = 158;
  game->gameProcessor.dice.Roll = [&x] {
    x = (1103515245 * x + 12345) & 0x7fffffff;
    return int((x >> 16) % 6 + 1);
  };
  // Neither rolls nor moves are scripted, so InstantView picks each move by its count of steps. A
  // change to that count or to the order of options changes the numbers below.
  game->StartGame();
  Run();

  ASSERT_EQ(view.journal.size(), 1037);
  EXPECT_EQ(Count("turn"), 177);
  EXPECT_EQ(Count("holds"), 234);
  // The space keeps out the questions, which read "moves?".
  EXPECT_EQ(Count("moves "), 190);
  EXPECT_EQ(Count("captures"), 10);
  EXPECT_EQ(view.journal[207], "1/3 captures 3/3");
  EXPECT_THAT(view.journal[550], testing::EndsWith("moves? 0:5 1:5x 2:5x 3:5"));
  EXPECT_EQ(view.journal[1036], "0 wins");
  EXPECT_THAT(
      game->gameProcessor.GetPlayerRanking(),
      ElementsAre(PlayerRank{PlayerGameID::Player_Zero, 1}, PlayerRank{PlayerGameID::Player_One, 2},
                  PlayerRank{PlayerGameID::Player_Two, 3}, PlayerRank{PlayerGameID::Player_Three, 4}));
  // The sums of the four seats are 228, 102, 94 and 0, in the order of the ranking above.
  EXPECT_THAT(Progress(0), ElementsAre(57, 57, 57, 57));
  EXPECT_THAT(Progress(1), ElementsAre(7, 0, 56, 39));
  EXPECT_THAT(Progress(2), ElementsAre(56, 8, 0, 30));
  EXPECT_THAT(Progress(3), ElementsAre(0, 0, 0, 0));
}

TEST_F(OfflineGame, TwoPiecesOfARivalBlockOrdinarySquares) {
  // In the first case the rival's pair is on square 13. The piece goes from square 10 to 12 with
  // the 2, but would have to pass 13 to reach 16 with the 6. With four players square 13 is the
  // start of seat 1, and the same pair blocks nothing. In the cases of seat 2 the way leads from
  // square 50 over the end of the ring: a 5 would pass the pair on square 2, a 3 stops at 1.
  const struct {
    int players, seat, progress, rival, rivalProgress;
    std::deque<int> rolls;
    const char* next;
  } cases[] = {
      {2, 0, 11, 2, 40, {6, 2}, "0 moves? 0:6x 0:2 1:6 2:6 3:6"},  // on square 13
      {4, 0, 11, 3, 27, {6, 2}, "0 moves? 0:6 0:2 1:6 2:6 3:6"},   // which is a start square here
      {2, 0, 5, 2, 35, {5}, "0 moves? 0:5"},                       // over a star square
      {2, 0, 11, 2, 39, {5}, "2 rolls?"},                          // nothing else to move: the turn passes
      {2, 0, 48, 2, 24, {5}, "2 rolls?"},                          // on the way into the final column
      {2, 2, 25, 0, 3, {5}, "0 rolls?"},                           // behind square 51
      {2, 2, 25, 0, 3, {3}, "2 moves? 0:3"},
  };
  for (const auto& [players, seat, progress, rival, rivalProgress, rolls, next] : cases) {
    Create(players);
    Place(seat, 0, progress);
    Place(rival, 0, rivalProgress);
    Place(rival, 1, rivalProgress);
    game->gameProcessor.ChangeTurn(PlayerGameID(rival));  // whose turn comes before the seat's
    // The script has no moves, so the last line is either the choice offered or, if there is none,
    // the next player's question.
    EXPECT_EQ(Play(rolls).back(), next) << players << " players, progress " << progress;
  }
}

TEST_F(OfflineGame, AfterThreeSixesACaptureEarnsARollBesideTheOneStillOwed) {
  Create(4);
  // Progress 4 and a 6 make 10, which is square 9. The rival's 49 is the same square: 13 + 49 - 1
  // = 61, less 52.
  Place(0, 0, 4);
  for (const int finished : {1, 2, 3}) Place(0, finished, 57);
  Place(1, 2, 49);
  // The third six brings no roll at once, but a move has to come first. After the capture two
  // rolls follow, the 1 and the 2, though neither is a six: one for the capture, one still owed.
  EXPECT_THAT(Play({6, 6, 6, 1, 2}, {{0, 6}}),
              ElementsAre("0 holds 6", "0 rolls?", "0 holds 6 6", "0 rolls?", "0 holds 6 6 6",
                          "0 moves? 0:6 0:6 0:6", "0/0 moves 6 to 10", "0/0 captures 1/2", "0 rolls?",
                          "0 holds 6 6 1", "0 rolls?", "0 holds 6 6 1 2", "0 moves? 0:6 0:6 0:1 0:2"));
  EXPECT_THAT(Progress(1), ElementsAre(0, 0, 0, 0));
}

TEST_F(OfflineGame, CapturesWhoCameFirstAndNobodyOnASafeSquare) {
  const struct {
    int to, firstRival, secondRival, firstAfter;  // all on one square
  } cases[] = {{10, 36, 49, 0},
               {9, 35, 48, 35},   // a star
               {14, 40, 1, 40}};  // the second rival's start
  // Two single pieces of different rivals form no block, so the square can be entered. On square 9
  // only the piece placed first goes back to its base, and the other one stays.
  for (const auto& [to, firstRival, secondRival, firstAfter] : cases) {
    Create(4);
    Place(0, 0, to - 3);
    Place(2, 0, firstRival);
    Place(1, 0, secondRival);
    Play({3}, {{0, 3}});
    EXPECT_THAT(Progress(2), ElementsAre(firstAfter, 0, 0, 0));
    EXPECT_THAT(Progress(1), ElementsAre(secondRival, 0, 0, 0));
  }
}

TEST_F(OfflineGame, APieceFinishesWithTheExactRollAndEarnsAnother) {
  Create(2);
  Place(0, 0, 51);
  Place(0, 1, 53);
  // Piece 1 at 53 is offered neither roll, as 59 and 58 lie beyond 57. Finishing with the 6 brings
  // a new roll although the 5 is still unused.
  EXPECT_THAT(Play({6, 5}, {{0, 6}}),
              ElementsAre("0 holds 6", "0 rolls?", "0 holds 6 5", "0 moves? 0:6 0:5 2:6 3:6",
                          "0/0 moves 6 to 57", "0 rolls?"));
}

TEST_F(OfflineGame, ARequestOutsideTheRulesMovesNothingAndStopsNothing) {
  const std::pair<int, int> requests[] = {
      {2, 3}, {0, 5}, {0, 0}, {1, 3}};  // in base, not held, none, too far
  for (const auto& request : requests) {
    Create(2);
    Place(0, 0, 10);
    Place(0, 1, 55);
    Play({3}, {request});
    // The refused request leaves the question open, so the proper move below is still accepted.
    // Piece 1 is not offered the 3 because 55 + 3 passes 57.
    EXPECT_EQ(view.journal.back(), "0 moves? 0:3");
    EXPECT_THAT(Progress(0), ElementsAre(10, 55, 0, 0));
    game->PieceMove(0, 3);
    Run();
    EXPECT_THAT(Progress(0), ElementsAre(13, 55, 0, 0));
  }
}

TEST_F(OfflineGame, CountsTheResultForWhoOwnsTheDevice) {
  const struct {
    int players, winner;
    const char* counted;
  } cases[] = {
      {2, 0, "Offline_2_Win"}, {2, 2, "Offline_2_Lose"}, {4, 0, "Offline_4_Win"}, {4, 3, "Offline_4_Lose"}};
  for (const auto& [players, winner, counted] : cases) {
    Create(players);
    Place(winner, 0, 52);
    for (const int finished : {1, 2, 3}) Place(winner, finished, 57);
    // Gives the turn to the seat before the winner's. Two players have seats 0 and 2, so the
    // distance is 4 / 2 = 2; for four it is 1. Seat 0 comes after seat 3 in both.
    game->gameProcessor.ChangeTurn(PlayerGameID(winner == 0 ? 3 : winner - 4 / players));
    EXPECT_EQ(Play({5}, {{0, 5}}).back(), std::to_string(winner) + " wins");
    // Seat 0 is the device's owner, so a win of any other seat counts as a loss.
    EXPECT_EQ(counters->counted, QStringList(counted));
    counters->counted.clear();
  }
}

TEST_F(OfflineGame, AmongEqualLosersTheHigherSeatRanksFirst) {
  Create(4);
  // The other three have all stayed at 0, so only the seat can order them.
  Place(1, 0, 57);
  QList<int> seats;
  for (const PlayerRank& player : game->gameProcessor.GetPlayerRanking()) seats += int(player.playerId);
  EXPECT_THAT(seats, ElementsAre(1, 3, 2, 0));
}

TEST_F(OfflineGame, TheDieShowsOneToSix) {
  Create(2);
  std::set<int> seen;
  // The game's own die, not a script. A fair one would miss a face in 1000 rolls with a chance
  // below one in 10 to the 78th.
  for (int i = 0; i < 1000; ++i) seen.insert(game->gameProcessor.dice.Roll());
  EXPECT_THAT(seen, ElementsAre(1, 2, 3, 4, 5, 6));
}

TEST_F(OfflineGame, IsForTwoOrFour) {
  for (const int players : {0, 1, 3, 5}) EXPECT_THROW(Create(players), std::invalid_argument) << players;
}

TEST_F(OfflineGame, ARerollTakesTheLastRollBackWithWhatItEarned) {
  Create(4);
  LudoGameProcessor& referee = game->gameProcessor;
  referee.ChangeTurn(PlayerGameID::Player_Zero);
  // The third six in a row earns no roll. Taking it back leaves two sixes, and the roll earned by
  // the second is open again; the same holds after the 2.
  for (const int roll : {6, 6, 6}) referee.ProcessDice(roll);
  EXPECT_FALSE(referee.ValidateReRoll());
  referee.RemoveLastDice();
  EXPECT_TRUE(referee.ValidateReRoll());
  referee.ProcessDice(2);
  EXPECT_FALSE(referee.ValidateReRoll());
  referee.RemoveLastDice();
  EXPECT_TRUE(referee.ValidateReRoll());
  EXPECT_EQ(referee.CurrentPlayerDiceRolls(), QList({6, 6}));
}

// Keeps what it is given to call back.
struct PatientView : JournalView {
  // Empty until the game asks, so a test has to run the clock before it calls them. Neither
  // question is written to the journal.
  Action turnShown, roll;

  void SelectPlayerTurn(PlayerGameID, Action done) override { turnShown = done; }
  void WaitForRollDice(PlayerGameID, bool, Action commandFinish, Action answer) override {
    commandFinish();
    roll = answer;
  }
};

TEST_F(OfflineGame, TheFirstAnswerToAWaitCounts) {
  Create(2);
  PatientView patient;
  game->ludoGameViewPort = &patient;
  game->StartGame();
  Run();
  patient.turnShown();
  Run();
  patient.roll();
  // The same answer again, before the clock has moved. Whatever the first roll shows, the next
  // question goes unwritten, so the journal's length doesn't depend on luck.
  patient.roll();
  Run();
  EXPECT_EQ(patient.journal.size(), 2) << "start, one roll";
}

TEST_F(OfflineGame, WhatReachesAClosedGameDoesNothing) {
  Create(2);
  PatientView patient;
  game->ludoGameViewPort = &patient;
  game->StartGame();
  Run();
  game->SelectPlayerTurn();  // waits in the queue
  game->CloseConnection();
  game->StartGame();
  // The view still holds a callback of this game, and calling it below must do no harm.
  game.reset();
  patient.turnShown();
  Run();
  EXPECT_FALSE(patient.roll);
  EXPECT_EQ(patient.journal.size(), 1);
}

TEST_F(OfflineGame, TheLogShowsEachCommandAsItsRecord) {
  Create(2);
  // Progress 10 and a 2 make 12, which is square 11. Seat 2's piece at 38 is there as well: 26 +
  // 38 - 1 = 63, less 52.
  Place(0, 1, 10);
  Place(2, 3, 38);
  QStringList log;
  GlobalLogger::Level = LogLevel::Log;
  GlobalLogger::SetSink([&log](auto, const QString& line) { log += line; });
  Play({2}, {{1, 2}});
  GlobalLogger::SetSink({});
  // Commands are numbered from 0: start, turn, question, roll 3, question 4, move 5, capture 6.
  // The capture's record names the piece that captures, not the one that is hit.
  for (const char* record :
       {R"({"commandName":"RollDice","commandNumber":3,"playerId":0,"diceValue":2,"isReroll":false})",
        R"({"commandName":"WaitForPlayerMove","commandNumber":4,"playerId":0,"moveablePieces":)"
        R"({"1":[{"piece_id":1,"dice_value":2,"passed":10,"usable":true}]}})",
        R"({"commandName":"CapturePiece","commandNumber":6,"playerId":0,"pieceId":1})"})
    EXPECT_THAT(log, testing::Contains("[Log] :: " + QString(record)));
}
