/*
 * Plays offline matches on a table panel with given dice and checks pieces, turns, timers and the
 * way out. Play makes the game model, replaces its roll function, lets a test arrange pieces and
 * then sets the panel up and waits for the banner to go. Most steps act through roll buttons and
 * touches, then let time run until the view shows the expected state. Progress reads the model,
 * while Row reads what the dice view shows.
 */
#include <gmock/gmock.h>

#include <deque>

#include "engine/GameGenerator.h"
#include "engine/PlacePiece.h"
#include "match/Panel_OfflineLudoGame.h"
#include "match/result/Popup_MatchResult.h"
#include "match/start/PlayerViewDataBuilder.h"
#include "services/texts/UtilityService.h"
#include "tests/app/GameFixture.h"

using enum PlayerGameID;
using enum BoardPlayerPlaceId;
using testing::ElementsAre;
using testing::IsEmpty;

struct OfflineMatchTest : GameFixture {
  Panel_OfflineLudoGame* panel = nullptr;
  std::shared_ptr<LudoGameModel> game;
  // Dice values still to come. The tests read its size to see whether a roll has happened; once it
  // is empty, the roll function set in Play gives 1.
  std::deque<int> rolls;

  // Opens a match whose dice are given, and lets its banner pass.
  void Play(GamePlatform platform, int players, std::deque<int> dice, std::function<void()> arrange = {}) {
    rolls = std::move(dice);
    GlobalVariables::playerNumber = players;
    game = ServiceLocator::Find<GameGenerator>()->GenerateOfflineGameModel(platform);
    game->gameProcessor.dice.Roll = [this] {
      const int roll = rolls.empty() ? 1 : rolls.front();
      if (!rolls.empty()) rolls.pop_front();
      return roll;
    };
    if (arrange) arrange();
    Coordinator().OpenHome();
    const auto& texts = *ServiceLocator::Find<UtilityService>();
    panel = Coordinator().OpenPanel<Panel_OfflineLudoGame>(false);
    panel->Setup(Player_Zero, platform, game,
                 players == 2 ? PlayerViewDataBuilder::CreateBotOfflineTwo(texts)
                              : PlayerViewDataBuilder::CreateBotOfflineFour(texts));
    RunUntil([this] { return !panel->Banner()->shown; });
  }
  void Place(int seat, int pieceId, int progress) { PlacePiece(*game, seat, pieceId, progress); }

  LudoPresenter& Presenter() { return *panel->Presenter(); }
  DiceData* Dice(BoardPlayerPlaceId place) { return Presenter().Dice()->GetCurrentDiceOfPlayer(place); }
  bool Waits(BoardPlayerPlaceId place) { return Dice(place)->rollDiceBtn.interactable; }
  double RollWhenAsked(BoardPlayerPlaceId place = DownLeft) {
    const double waited = RunUntil([&] { return Waits(place); });
    Dice(place)->rollDiceBtn.Click();
    return waited;
  }
  // Dice marked out are skipped, so the values are those not yet spent on a move.
  QList<int> Row(BoardPlayerPlaceId place = DownLeft) {
    QList<int> values;
    const auto& row = Dice(place)->cacheDiceManager.dice;
    for (int i = 0; i < row.size(); ++i)
      if (!row.at(i)->out) values.append(row.at(i)->diceValue);
    return values;
  }
  int Progress(int seat, int piece) {
    return game->gameProcessor.GetPlayer(PlayerGameID(seat)).Pieces[piece].Passed;
  }
  void Tap(BoardPlayerPlaceId place, int piece) {
    Presenter().Input()->Touch(Presenter().Board()->pieces.Find(place, piece)->position);
  }
  TooltipManager* Chooser() { return TooltipManager::instance; }
};

TEST_F(OfflineMatchTest, AnIdlePlayersTimerRollsAndTheBotAnswers) {
  Play(GamePlatform::OfflineBot, 2, {3, 2});
  for (const auto place : {DownLeft, UpLeft, UpRight, DownRight})
    EXPECT_EQ(Presenter().Avatars()->GetAvatarDataById(place)->shown, place == DownLeft || place == UpRight);
  // First comes the wait for the own roll button, then the 5 until the idle player's timer rolls
  // the 3, and below that the 1 the bot takes once its own timer runs.
  EXPECT_NEAR(RunUntil([&] { return Waits(DownLeft); }), 1.4, 0.1);
  EXPECT_NEAR(RunUntil([&] { return rolls.size() == 1; }), 5, 0.1);
  RunUntil([&] { return Presenter().CurrentPlayerTimerRunning(Player_Two); });
  EXPECT_NEAR(RunUntil([&] { return rolls.empty(); }), 1, 0.1);
}

TEST_F(OfflineMatchTest, APlayerChoosesWhichPieceTakesWhichRoll) {
  Play(GamePlatform::OfflineBot, 2, {6, 6, 3});
  // A six gives another roll, so 6, 6 and 3 are thrown before a piece has to move.
  for (int i = 0; i < 3; ++i) RollWhenAsked();
  RunUntil([&] { return Row() == QList<int>{6, 6, 3}; });
  Run(3);
  EXPECT_EQ(Progress(0, 0) + Progress(0, 1) + Progress(0, 2) + Progress(0, 3), 0)
      << "nothing moves by itself";

  Tap(DownLeft, 2);
  RunUntil([&] { return Row() == QList<int>{6, 3}; });
  // Leaving base uses up the whole 6 and ends on 1.
  EXPECT_EQ(Progress(0, 2), 1);
  Run(1);
  // Piece 2 can now use the 6 or the 3, so the touch opens the chooser. The 3 at index 1 takes it
  // from 1 to 4, and the 6 stays for piece 0 to leave base with.
  Tap(DownLeft, 2);
  ASSERT_TRUE(Chooser());
  Run(1);
  const auto& values = *Chooser()->property("items").value<RowsModel*>();
  ASSERT_EQ(values.rowCount(), 2);
  qobject_cast<TooltipItem*>(values.data(values.index(1), Qt::UserRole).value<QObject*>())->Click();  // the 3
  RunUntil([&] { return Row() == QList<int>{6}; });
  EXPECT_EQ(Progress(0, 2), 4);
  Run(1);
  Tap(DownLeft, 0);
  RunUntil([&] { return Presenter().CurrentPlayerTimerRunning(Player_Two); });
  EXPECT_EQ(Progress(0, 0), 1);
}

TEST_F(OfflineMatchTest, PeopleOnOneDeviceEachRollAtTheirOwnSide) {
  Play(GamePlatform::OfflineLocal, 2, {1, 6}, [this] { Place(0, 0, 5); });
  RollWhenAsked(DownLeft);  // one option: it moves by itself
  RunUntil([&] { return Waits(UpRight); });
  EXPECT_FALSE(Waits(DownLeft));
  EXPECT_EQ(Progress(0, 0), 6);
  // The turn has passed on, so a touch on the old piece must leave it at 6.
  Tap(DownLeft, 0);
  Run(0.5);
  EXPECT_EQ(Progress(0, 0), 6);
  RollWhenAsked(UpRight);
  RunUntil([&] { return rolls.empty(); });
}

TEST_F(OfflineMatchTest, TheEndShowsTheResultAndLetsTheTableGo) {
  Play(GamePlatform::OfflineBot, 2, {1}, [this] {
    // Three pieces are home at 57 and the last stands on 56, so a roll of 1 ends the match.
    for (int piece = 0; piece < 4; ++piece) Place(0, piece, piece == 3 ? 56 : 57);
  });
  RollWhenAsked();
  RunUntil([&] { return Coordinator().PopupIsUp<Popup_MatchResult>(); });
  EXPECT_TRUE(panel->shown);
  EXPECT_NEAR(RunUntil([&] { return !panel->shown; }), 3, 0.1);
  EXPECT_EQ(GameClock::Instance().Scale(), 1);
}

TEST_F(OfflineMatchTest, AMatchThatWasLeftDoesNothingMore) {
  Play(GamePlatform::OfflineBot, 4, {3});
  RunUntil([&] { return Waits(DownLeft); });
  panel->DestroyPanel();
  // A second call must change nothing. The 20 that follow are longer than the 5 after which an
  // idle player's timer would roll, and the 3 must still be unused.
  panel->DestroyPanel();
  Run(20);
  EXPECT_EQ(rolls.size(), 1);
  Coordinator().OpenHome();
  Run(1);
}

// The board outlives its table until the frame has ended.
TEST_F(OfflineMatchTest, APieceMayLandWhileItsTableGoes) {
  Play(GamePlatform::OfflineBot, 2, {6});
  RollWhenAsked();
  RunUntil([&] { return Row() == QList<int>{6}; });
  int landed = 0;
  Presenter().Model_PlayerMoveResult(Player_Zero, 0, 6, 1, 0, [&] { ++landed; });
  panel->DestroyPanel();
  // Moves the clock by one second without calling Frame, so the piece lands while the board still
  // exists.
  for (int step = 0; step < 60; ++step) GameClock::Instance().Advance(1.0 / 60);
  EXPECT_EQ(landed, 1);
}

// Bots play while screens come and go.
TEST_F(OfflineMatchTest, HundredMatchesInARushEndWithoutHarm) {
  // A fixed seed gives the same random numbers in each run, so a failure can be repeated.
  std::mt19937 random(7);
  for (int match = 0; match < 100; ++match) {
    Play(match % 2 ? GamePlatform::OfflineBot : GamePlatform::OfflineLocal, match % 3 ? 2 : 4, {});
    game->gameProcessor.dice.Roll = [&] { return int(random() % 6) + 1; };
    // One match in four is left after at most 200 steps, about 63 seconds of play; the others get
    // up to 3000 steps, 950 seconds, to reach their end.
    const bool leaves = match % 4 == 0;
    for (int step = 0; step < (leaves ? 200 : 3000) && panel->shown; ++step) {
      GameClock::Instance().Advance(19.0 / 60);
      Frame();
      if (random() % 100 == 0) panel->OnSettingButtonClick();
      if (random() % 100 == 0) panel->OnEscapeButton();
      if (random() % 40 == 0) Coordinator().CloseAllPopup();
    }
    // Half of the matches left early also reset the services; Play looks them up again for the
    // next match.
    if (leaves && match % 8 == 0) Coordinator().ResetServicesAndReloadGame();
    Coordinator().CloseAllPopup();
  }
  Coordinator().OpenHome();
  Run(1);
  EXPECT_FALSE(GameClock::Instance().Moving()) << "something was left behind";
}
