/*
 * Feeds server messages to the reader as JSON text and checks what the panel shows and what is
 * sent back. Receive parses a message against the state of the match and either turns it into a
 * command or event, or drops it. Commands queue in the OnlineCommandInvoker until Start gives it a
 * panel, and each waits until the panel has shown the one before. The device's own seat is 2 here.
 * The services are found through the global ServiceLocator, so each test begins by replacing what
 * the last one left there.
 */
#include "engine/GlobalVariables.h"
#include "engine/LiveReactionsData.h"
#include "engine/MatchMessageReader.h"
#include "engine/OnlineCommandInvoker.h"
#include "engine/OnlinePanel.h"
#include "engine/OpCodes.h"
#include "engine/RecordedCounters.h"
#include "engine/RecordedMatch.h"
#include "model/EventBroker.h"

using testing::ElementsAre;
using testing::IsEmpty;

class OnlineMatch : public testing::Test {
 protected:
  OnlineMatch() {
    ServiceLocator::Clear();
    ServiceLocator::Init();
    ServiceLocator::Register(events);
    ServiceLocator::Register(counters);
    ServiceLocator::Register(match);
    ServiceLocator::Register(std::make_shared<OnlineCommandInvoker>());
  }

  void Receive(OpCodes opCode, const char* payload, const QString& sender = {}) {
    // The sender is a player's id, or empty for a message of the server itself.
    ReadMatchMessage(qint64(opCode), payload, sender, *match);
  }
  void Start() { ServiceLocator::Find<OnlineCommandInvoker>()->StartOnlineMatch(&panel); }

  const std::shared_ptr<EventBroker> events = std::make_shared<EventBroker>();
  const std::shared_ptr<RecordedCounters> counters = std::make_shared<RecordedCounters>();
  const std::shared_ptr<RecordedMatch> match = std::make_shared<RecordedMatch>();
  OnlinePanel panel;
};

TEST_F(OnlineMatch, MessagesWaitForThePanelAndOneAnswerIsSent) {
  Receive(OpCodes::ChangePlayerTurn, R"({"player_game_id":2})");
  Receive(OpCodes::WaitForRollDiceNormal, R"({"player_game_id":2,"roll_state":1})");
  Receive(OpCodes::RollDiceNormal,
          R"({"player_game_id":2,"dice_results":[{"dice_value":6},{"dice_value":4}],"is_auto_roll":true})");
  EXPECT_THAT(panel.journal, IsEmpty());

  // The queued commands run within this call. The roll was made by the server, so the open
  // question closes with "time is up" before the result is shown.
  Start();
  EXPECT_THAT(panel.journal, ElementsAre("turn 2", "roll?", "time is up", "2 holds 6 4", "re-roll?"));

  panel.reroll(true);
  // The question for a roll is over by now, so only the re-roll is sent.
  panel.roll();
  EXPECT_THAT(match->sent, ElementsAre("2 re-rolls"));
}

TEST_F(OnlineMatch, ACommandWaitsForTheOneBeforeIt) {
  // The panel now keeps the end of a turn's display to itself until the test calls turnShown.
  panel.showsTurns = false;
  Start();
  Receive(OpCodes::ChangePlayerTurn, R"({"player_game_id":1})");
  Receive(
      OpCodes::PieceCaptured,
      R"({"current_player_game_id":1,"target_player_game_id":3,"captured_piece_id":2,"capturing_piece_id":0})");
  EXPECT_THAT(panel.journal, ElementsAre("turn 1"));
  panel.turnShown();
  EXPECT_THAT(panel.journal, ElementsAre("turn 1", "1/0 captures 3/2"));
}

TEST_F(OnlineMatch, AMoveIsAskedForAndShown) {
  Start();
  Receive(OpCodes::WaitForMovePiece,
          R"({"player_game_id":2,"possible_moves":{"1":[{"piece_id":1,"dice_value":5,"usable":true}]}})");
  panel.move(1, 5);
  // A second tap on the same question sends nothing.
  panel.move(1, 5);
  EXPECT_THAT(match->sent, ElementsAre("2 moves 1 by 5"));
  // The server counts positions from 0 and the panel counts progress from 1, so target 56 is shown
  // as 57, the finish.
  Receive(OpCodes::MovePiece,
          R"({"player_game_id":2,"piece_id":1,"target_position":56,"move_amount":5,"is_auto_move":true})");
  EXPECT_THAT(panel.journal, ElementsAre("move?", "chooser closes", "time is up", "2/1 moves 5 to 57"));
}

TEST_F(OnlineMatch, WithoutAMoveOnlyTheRerollIsOffered) {
  Start();
  Receive(OpCodes::WaitForMovePiece, R"({"player_game_id":2,"possible_moves":{}})");
  // Declining is no message to the server; it just closes the question.
  panel.reroll(false);
  EXPECT_THAT(match->sent, IsEmpty());
  // Because of is_reroll the panel first takes back the last roll and then shows the new one.
  Receive(OpCodes::RollDiceNormal,
          R"({"player_game_id":2,"dice_results":[{"dice_value":3}],"is_reroll":true})");
  EXPECT_THAT(panel.journal, ElementsAre("re-roll?", "last roll goes", "2 holds 3"));
}

TEST_F(OnlineMatch, WhatDoesNotFitTheMatchIsDroppedAndTheRestGoesOn) {
  // Each payload breaks one rule: not an object, a seat outside the match, no dice, or a number
  // out of range. 4294967298 is 2 to the 32nd plus 2, which would pass for seat 2 if it were cut
  // to 32 bits. Pieces go from 0 to 3, dice from 1 to 6, and positions end at 56.
  const std::pair<OpCodes, const char*> cases[] = {
      {OpCodes::ChangePlayerTurn, "player 1"},
      {OpCodes::ChangePlayerTurn, "null"},
      {OpCodes::ChangePlayerTurn, R"({"player_game_id":1})"},  // two play: seats 0 and 2
      {OpCodes::ChangePlayerTurn, R"({"player_game_id":4294967298})"},
      {OpCodes::RollDiceNormal, R"({"player_game_id":2})"},
      {OpCodes::RollDiceNormal, R"({"player_game_id":2,"dice_results":[]})"},
      {OpCodes::RollDiceNormal, R"({"player_game_id":2,"dice_results":[{"dice_value":1},{"dice_value":7}]})"},
      {OpCodes::WaitForMovePiece, R"({"possible_moves":{"4":[]}})"},
      {OpCodes::WaitForMovePiece, R"({"possible_moves":{"0":[{"piece_id":-1,"dice_value":1}]}})"},
      {OpCodes::WaitForMovePiece, R"({"possible_moves":{"0":[{"piece_id":0,"dice_value":0}]}})"},
      {OpCodes::MovePiece, R"({"piece_id":4,"target_position":3,"move_amount":1})"},
      {OpCodes::MovePiece, R"({"piece_id":0,"target_position":57,"move_amount":1})"},
      {OpCodes::MovePiece, R"({"piece_id":0,"target_position":5,"move_amount":-1})"},
      {OpCodes::PieceCaptured, R"({"current_player_game_id":0,"target_player_game_id":3})"},
      {OpCodes::PieceCaptured, R"({"target_player_game_id":2,"captured_piece_id":9})"},
      {OpCodes::MatchFinished, R"({"player_rankings":{"1":1,"0":2}})"},
      {OpCodes(99), "{}"},
  };
  // Leaves seats 0 and 2, so that messages about 1 and 3 are about nobody.
  match->state.PlayerByGameID.Remove(1);
  match->state.PlayerByGameID.Remove(3);
  Start();
  for (const auto& [opCode, payload] : cases) {
    Receive(opCode, payload);
    // The journal is not cleared between cases, so the first payload to get through is the one to
    // look for when several fail.
    EXPECT_THAT(panel.journal, IsEmpty()) << payload;
  }
  // A dropped message must not leave a command behind that holds up the queue.
  Receive(OpCodes::ChangePlayerTurn, R"({"player_game_id":2})");
  EXPECT_THAT(panel.journal, ElementsAre("turn 2"));
}

TEST_F(OnlineMatch, TheEndNamesTheOthersInTheirOrder) {
  Start();
  // Rankings map a seat to its rank, so seat 3 has won. The device's seat 2 came second, which
  // counts as a loss.
  Receive(OpCodes::MatchFinished,
          R"({"player_rankings":{"3":1,"2":2,"0":3,"1":4},"reroll_numbers":{"2":5,"0":1}})");
  EXPECT_THAT(panel.journal, ElementsAre("3 wins"));
  // The own seat is left out and the winner is included. The order is part of the check, and it is
  // neither that of the ranks nor that of the seats.
  EXPECT_THAT(panel.opponents,
              ElementsAre(PlayerGameID::Player_Zero, PlayerGameID::Player_Three, PlayerGameID::Player_One));
  // The number belonging to the own seat, not to the winner.
  EXPECT_EQ(panel.rerollNumber, 5);
  EXPECT_THAT(counters->counted, ElementsAre("Online_4_Lose"));
  EXPECT_EQ(match->lastMatchId, "");
}

TEST_F(OnlineMatch, ACancelledMatchIsNotRejoined) {
  Start();
  Receive(OpCodes::MatchCanceled, "{}");
  EXPECT_THAT(panel.opponents, IsEmpty());
  // No number is known for a match that was called off, and -1 says so. It counts neither as won
  // nor as lost.
  EXPECT_EQ(panel.rerollNumber, -1);
  EXPECT_THAT(counters->counted, IsEmpty());
  EXPECT_EQ(match->lastMatchId, "");
}

TEST_F(OnlineMatch, ACommandOfAnEndedMatchEndsQuietly) {
  panel.showsTurns = false;
  Start();
  Receive(OpCodes::ChangePlayerTurn, R"({"player_game_id":1})");
  // The turn is still being shown when the services go. Its end, called next, has to cope without
  // them.
  ServiceLocator::Clear();
  panel.turnShown();
  EXPECT_THAT(panel.journal, ElementsAre("turn 1"));
}

TEST_F(OnlineMatch, TheNextMatchTakesTheCommandsOver) {
  Start();
  // Keeps the old invoker and its panel alive, so the empty journal below shows that the message
  // went to the new one, not that the old one was gone.
  const auto previous = ServiceLocator::Find<OnlineCommandInvoker>();
  ServiceLocator::Replace<OnlineCommandInvoker>(std::make_shared<OnlineCommandInvoker>());
  Receive(OpCodes::ChangePlayerTurn, R"({"player_game_id":1})");
  EXPECT_THAT(panel.journal, IsEmpty());
  Start();
  EXPECT_THAT(panel.journal, ElementsAre("turn 1"));
}

TEST_F(OnlineMatch, CommandsEndWithTheirPanel) {
  auto gone = std::make_unique<OnlinePanel>();
  ServiceLocator::Find<OnlineCommandInvoker>()->StartOnlineMatch(gone.get());
  gone.reset();
  // There is nothing left to compare: the test passes if the deleted panel isn't touched.
  Receive(OpCodes::ChangePlayerTurn, R"({"player_game_id":1})");  // must not reach it
}

TEST_F(OnlineMatch, ARejoinBringsTheStateOnlyWhenAwaited) {
  const char* const state = R"({"players_by_game_id":{"0":{},"2":{"player_game_id":2}},
                                "current_player":{"player_game_id":2,"rolled_dices":[{"dice_value":6}]}})";
  // Nobody has asked to rejoin yet, so the match keeps its four players although the state names
  // two.
  Receive(OpCodes::RejoinResponse, state);
  EXPECT_EQ(match->state.PlayerByGameID.Size(), 4);
  match->awaitsRejoin = true;
  // Names seat 3 as the current player without listing it among the players, so the whole state is
  // refused.
  Receive(OpCodes::RejoinResponse,
          R"({"players_by_game_id":{"0":{}},"current_player":{"player_game_id":3}})");
  EXPECT_EQ(match->state.PlayerByGameID.Size(), 4);
  // Accepted without setting awaitsRejoin again: the refused state has not used up the wait.
  Receive(OpCodes::RejoinResponse, state);
  EXPECT_EQ(match->state.CurrentPlayerData.RolledDices[0].DiceValue, 6);
}

// A card comes from its player's own device.
TEST_F(OnlineMatch, AnUnreadableCardKeepsNobodyFromTheMatch) {
  Receive(OpCodes::MatchStart, R"({"players_by_game_id":{
    "0":{"player_game_id":0,"small_data":{"profileName":"Ali"}},
    "2":{"player_game_id":2,"small_data":{"profileName":"Sara","level":"high"}}}})");
  // The level of seat 2 is a word, yet the player still has a place in the match.
  ASSERT_EQ(match->state.PlayerByGameID.Size(), 2);
  EXPECT_EQ(match->state.PlayerByGameID.At(0).SmallData.profileName, "Ali");
}

TEST_F(OnlineMatch, NobodySpeaksForAnothersSeat) {
  QList<PlayerGameID> heard;
  // All three events write to one list, so its order is the order in which they were heard.
  events->Received_LiveReactions.Add(&panel, [&](const auto& reaction) { heard += reaction.playerIDSender; });
  events->Received_FinishVoice.Add(&panel, [&](PlayerGameID seat) { heard += seat; });
  events->PlayerSurrenderMatch.Add(&panel, [&](PlayerGameID seat) { heard += seat; });
  const char* const sticker = R"({"playerIDSender":1,"liveReactionType":1,"stickerNumber":0})";
  // The sender's id is that of seat 3 while the message speaks for seat 1, so it is dropped. The
  // same sticker from u1 is heard below.
  Receive(OpCodes::Sticker, sticker, "u3");
  Receive(OpCodes::FinishVoice, R"({"player_game_id":1})", "u3");
  Receive(OpCodes::Surrender, R"({"player_game_id":1})", "u3");
  EXPECT_THAT(heard, IsEmpty());
  Receive(OpCodes::Sticker, sticker, "u1");
  Receive(OpCodes::Surrender, R"({"player_game_id":3})");  // the server itself
  EXPECT_THAT(heard, ElementsAre(PlayerGameID::Player_One, PlayerGameID::Player_Three));
}

TEST_F(OnlineMatch, OnlyReactionsThatCanBeShownArrive) {
  int shown = 0;
  events->Received_LiveReactions.Add(&panel, [&](const auto&) { ++shown; });
  // In turn: an unknown kind, a sticker past the last one, a receiver who has no seat, and more
  // receivers than there are seats.
  Receive(OpCodes::Sticker, R"({"liveReactionType":3})");
  Receive(OpCodes::Sticker, R"({"liveReactionType":1,"stickerNumber":10})");
  Receive(OpCodes::RealTimeGift, R"({"realtimeGiftType":1,"playerIDReceiver":[4]})");
  Receive(OpCodes::RealTimeGift, R"({"realtimeGiftType":1,"playerIDReceiver":[1,1,1,1,1]})");
  EXPECT_EQ(shown, 0);
  Receive(OpCodes::RealTimeGift, R"({"realtimeGiftType":1,"playerIDReceiver":[1]})");
  EXPECT_EQ(shown, 1);
}

TEST_F(OnlineMatch, AVoteIsHeardWhenCast) {
  int votes = 0;
  events->VotingDataChanged.Add(&panel, [&](const VoteData&) { ++votes; });
  Receive(OpCodes::VotingStart, R"({"last_vote":1,"voters":{"0":1}})");
  Receive(OpCodes::CastVote, R"({"last_vote":2})");
  Receive(OpCodes::CastVote, R"({"last_vote":1})");
  Receive(OpCodes::CastVote, R"({"last_vote":null})");
  // Each of the four messages raises the event, even the one whose last vote is null, but only two
  // sounds are played.
  EXPECT_EQ(votes, 4);
  EXPECT_THAT(match->sounds, ElementsAre("TOAST", "POSITIVE-VOTE"));
}

TEST(LiveReactionsData, GoesToEverySeatOfTheMatch) {
  // With two players the receivers are seats 0 and 2, so the sender is among them. Sticker_05 is
  // written as 4, since the numbers start at 0.
  GlobalVariables::playerNumber = 2;
  EXPECT_EQ(
      ToJsonText(LiveReactionsData(PlayerGameID::Player_Zero, 3, StickerNumber::Sticker_05)),
      R"({"liveReactionType":1,"realtimeGiftType":-1,"stickerPackIndex":3,"stickerNumber":4,"chatPackIndex":1,"chatNumber":-1,"playerIDSender":0,"playerIDReceiver":[0,2]})");
}
