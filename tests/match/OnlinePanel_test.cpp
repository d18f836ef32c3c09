/*
 * Calls an online table's methods directly, as a match would, and checks automatic play, the price
 * of rerolls, pausing and leaving. The fixture opens the table for four seats over the home
 * screen, with Player_Zero as the own player. The tests of leaving start with AskToLeave, which
 * sets the tokens and opens the question. The last two tests let an answer or match events arrive
 * after the player has moved on.
 */
#include <gmock/gmock.h>

#include "backend/session/AuthorizationManager.h"
#include "engine/GlobalVariables.h"
#include "engine/OnlineCommandInvoker.h"
#include "match/Panel_OnlineLudoGame.h"
#include "match/Popup_LeaveMatch.h"
#include "model/AccountManager.h"
#include "model/GameConfigurationManager.h"
#include "platform/Settings.h"
#include "screens/home/Panel_Main.h"
#include "tests/PassTime.h"
#include "tests/app/GameFixture.h"

using enum PlayerGameID;
using testing::ElementsAre;

struct OnlinePanelTest : GameFixture {
  Panel_OnlineLudoGame* panel = nullptr;

  OnlinePanelTest() {
    Coordinator().OpenHome();
    GlobalVariables::playerNumber = 4;
    PlayerCards cards;
    for (const auto seat : {Player_Zero, Player_One, Player_Two, Player_Three}) cards[seat] = {};
    panel = Coordinator().OpenPanel<Panel_OnlineLudoGame>(false);
    panel->Setup(Player_Zero, cards, {}, true);
    Run(2);
  }
  // Asks whether to leave, with an account that the backend may be told of.
  Popup_LeaveMatch* AskToLeave() {
    const QString token = "e30.eyJleHAiOjQxMDI0NDQ4MDB9.x";  // it ends in the year 2100
    ServiceLocator::Find<AuthorizationManager>()->SetRefreshToken(token);
    ServiceLocator::Find<AuthorizationManager>()->SetAccessToken(token);
    panel->OpenLeaveMatch();
    auto* popups = Coordinator().property("popups").value<RowsModel*>();
    // Null when the first popup is not the leave question, which the tests check before they use
    // it.
    return qobject_cast<Popup_LeaveMatch*>(popups->data(popups->index(0), 0).value<QObject*>());
  }
  static Wallet& Purse() { return *ServiceLocator::Find<AccountManager>()->wallet; }
};

TEST_F(OnlinePanelTest, ThreeTimeOutsInARowStartAutomaticPlay) {
  using enum DoneActionType;
  // The click after two time-outs starts the count again, so the next two still do not reach
  // three. Player_One's time-outs run alongside and must not count for the own player.
  for (const auto type : {TimerFinished, TimerFinished, Clicked, TimerFinished, TimerFinished}) {
    panel->ProcessInputState(type, Player_Zero);
    panel->ProcessInputState(TimerFinished, Player_One);
    EXPECT_FALSE(panel->autoPlay);
  }
  panel->ProcessInputState(TimerFinished, Player_Zero);
  EXPECT_TRUE(panel->autoPlay);
  panel->ExitFromAutoPlayState();
  EXPECT_FALSE(panel->autoPlay);
}

TEST_F(OnlinePanelTest, EachFurtherRerollCostsMoreUntilTheGemsRunOut) {
  const auto configuration = ServiceLocator::Find<GameConfigurationManager>();
  configuration->UseServerAuthoritativeReroll = true;
  configuration->rerollCost.bundleCosts = {{CurrencyType::Gem, 2}, {CurrencyType::TokenReroll, 1}};
  Purse().SetCurrency(CurrencyType::Gem, 20);
  Purse().SetCurrency(CurrencyType::TokenReroll, 1);

  QList<qint64> gems;
  int refused = 0;
  for (int i = 0; i < 5; ++i) {
    bool accepted = false;
    panel->OnRerollOption(Player_Zero, false, [&](bool answer) { accepted = answer; });
    ReRollOffer& offer = panel->Presenter()->Dice()->reRoll;
    RunUntil([&] { return offer.reRollDiceBtn.interactable && offer.reRollGO.scale > 0; });
    Run(1);
    offer.reRollDiceBtn.Click();
    Run(1);
    // An accepted offer is followed by its roll, marked true as a reroll, and later ones then cost
    // more; a refused offer gets no roll.
    if (accepted)
      panel->RollDiceResult(Player_Zero, {3}, true, [] {});
    else
      ++refused;
    Run(2);
    gems.append(Purse().GetCurrency(CurrencyType::Gem));
  }
  // The first reroll uses the token and leaves 20 gems; the next three cost 2, 5 and 7 gems, and
  // the 6 that remain do not pay for the fifth.
  EXPECT_THAT(gems, ElementsAre(20, 18, 13, 6, 6));
  EXPECT_EQ(Purse().GetCurrency(CurrencyType::TokenReroll), 0);
  EXPECT_EQ(refused, 1);
}

TEST_F(OnlinePanelTest, APauseLeavesTheTableToTheNextConnection) {
  GameClock::Instance().SetUtcNow(QDateTime::currentDateTimeUtc());
  panel->OnResume();  // nothing preceded it
  EXPECT_TRUE(panel->shown);
  panel->OnPause();
  Run(2);
  // Unlike the first call, this one follows a pause, so the table closes instead of going on.
  panel->OnResume();
  EXPECT_FALSE(panel->shown);
}

// Giving up counts once, and neither a closed popup nor a silent backend stops it.
TEST_F(OnlinePanelTest, LeavingGivesTheMatchUp) {
  auto* question = AskToLeave();
  ASSERT_TRUE(question);
  question->LeaveButton();
  question->LeaveButton();
  Coordinator().Back(question);
  EXPECT_TRUE(Until([&] { return Coordinator().PanelAtDepth<Panel_Main>(1); }));
  EXPECT_EQ(KeyValueStore::Instance().Get(Settings::LoseOnline4Match), 1);
}

TEST_F(OnlinePanelTest, AnAnswerToLeavingThatComesLateLeavesNoOtherScreen) {
  auto* question = AskToLeave();
  ASSERT_TRUE(question);
  question->LeaveButton();
  Coordinator().CloseAllPopup();
  // The late answer would lead to a Panel_Main as well, so the check below compares the panel
  // itself and not just its type.
  auto* next = Coordinator().OpenPanel<Panel_Main>(false);
  Pass(20);  // it comes within a second
  EXPECT_EQ(Coordinator().PanelAtDepth<Panel>(1), next);
}

// The server goes on telling of a match that this device has left.
TEST_F(OnlinePanelTest, WhatComesAfterTheTableIsGoneJustEnds) {
  panel->DestroyPanel();
  int done = 0;
  const auto end = [&done] { ++done; };
  // These calls follow DestroyPanel without a Run in between, since they still go to the panel
  // object.
  panel->SelectPlayerTurn(Player_One, end);
  panel->WaitForRollDice(Player_Zero, false, end, [] {});
  panel->RollDiceResult(Player_Zero, {6}, false, end);
  panel->WaitForPlayerMove(
      Player_Zero, {}, end, [](int, int) {}, false);
  panel->PlayerMoveResult(Player_Zero, 0, 3, 4, 0, end);
  panel->PieceCaptured(Player_One, 0, Player_Zero, 0, end);
  panel->MovePiecesInstant({Player_One, {}}, end);
  panel->OnRerollOption(Player_Zero, true, [](bool) {});
  panel->KillPlayer(Player_One);
  panel->FinishGame(Player_One, {}, false, 0);
  Run(5);
  // One for each of the seven calls that take end; the reroll, KillPlayer and FinishGame calls
  // take none.
  EXPECT_EQ(done, 7);
}
