#include <gmock/gmock.h>

#include "engine/CommandInvoker.h"
#include "engine/GameGenerator.h"
#include "engine/JournalView.h"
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
    GlobalLogger::Level = LogLevel::Disabled;
    ServiceLocator::Init();
    ServiceLocator::Register(counters);
  }
  ~OfflineGame() override { ServiceLocator::Clear(); }

  void Create(int players) {
    GlobalVariables::playerNumber = players;
    game = GameGenerator().GenerateOfflineGameModel(GamePlatform::OfflineBot);
    game->ludoGameViewPort = &view;
    invoker.Setup(game->commandManager);
  }

  void Place(int seat, int pieceId, int progress) {
    Player& player = game->gameProcessor.GetPlayer(PlayerGameID(seat));
    Piece& piece = player.Pieces[pieceId];
    piece.Passed = progress;
    piece.OnHomeColumn = progress > 51;
    piece.Position = piece.OnHomeColumn ? progress - 52 : (player.StartPosition + progress - 1) % Board::SIZE;
    if (piece.OnHomeColumn)
      game->gameProcessor.board.MovePieceToFinalColumnPosition(piece.Position, piece);
    else
      game->gameProcessor.board.MovePieceToBoardPosition(piece.Position, piece);
    if (progress == 57) ++player.PiecesFinished;
  }

  // Plays until a roll or a move is asked for that isn't given. Answers what was shown since the first roll.
  std::vector<std::string> Play(std::deque<int> rolls, std::deque<std::pair<int, int>> moves = {}) {
    view.rolls = std::move(rolls);
    view.moves = std::move(moves);
    game->gameProcessor.dice.Roll = [this] {
      const int roll = view.rolls->front();
      view.rolls->pop_front();
      return roll;
    };
    game->StartGame();
    Run();
    return {view.journal.begin() + 3, view.journal.end()};
  }

  void Run() {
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
  quint32 x = 158;
  game->gameProcessor.dice.Roll = [&x] {
    x = (1103515245 * x + 12345) & 0x7fffffff;
    return int((x >> 16) % 6 + 1);
  };
  game->StartGame();
  Run();

  ASSERT_EQ(view.journal.size(), 1037);
  EXPECT_EQ(Count("turn"), 177);
  EXPECT_EQ(Count("holds"), 234);
  EXPECT_EQ(Count("moves "), 190);
  EXPECT_EQ(Count("captures"), 10);
  EXPECT_EQ(view.journal[207], "1/3 captures 3/3");
  EXPECT_THAT(view.journal[550], testing::EndsWith("moves? 0:5 1:5x 2:5x 3:5"));
  EXPECT_EQ(view.journal[1036], "0 wins");
  EXPECT_THAT(
      game->gameProcessor.GetPlayerRanking(),
      ElementsAre(PlayerRank{PlayerGameID::Player_Zero, 1}, PlayerRank{PlayerGameID::Player_One, 2},
                  PlayerRank{PlayerGameID::Player_Two, 3}, PlayerRank{PlayerGameID::Player_Three, 4}));
  EXPECT_THAT(Progress(0), ElementsAre(57, 57, 57, 57));
  EXPECT_THAT(Progress(1), ElementsAre(7, 0, 56, 39));
  EXPECT_THAT(Progress(2), ElementsAre(56, 8, 0, 30));
  EXPECT_THAT(Progress(3), ElementsAre(0, 0, 0, 0));
}
