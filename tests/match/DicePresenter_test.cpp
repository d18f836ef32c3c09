/*
 * Follows dice through a turn: the wait for a roll, the roll itself, the row of values still to
 * play and the offer to roll again. A wait can be ended by a tap, by the avatar's timer or by a
 * result that arrives first, and the tests check that just one of them counts. Time is advanced by
 * hand on the shared GameClock, mostly to just before and just after a moment that matters.
 * Callbacks write into one string, which reveals a missing or a repeated call.
 */
#include "match/dice/DicePresenter.h"

#include <gmock/gmock.h>

#include "frame/ClientCoordinator.h"
#include "frame/popups/Popup_Message.h"
#include "match/avatar/AvatarPresenter.h"
#include "model/AccountManager.h"
#include "platform/Settings.h"
#include "services/texts/UtilityService.h"
#include "tests/match/RegisteredServices.h"
#include "tests/services/audio/AskedSounds.h"

using enum BoardPlayerPlaceId;
using enum PlayerGameID;
using testing::ElementsAre;

struct DicePresenterTest : testing::Test {
  RegisteredServices services;
  DicePresenter dice;
  AvatarPresenter avatars;
  std::string events;

  DicePresenterTest() {
    dice.Setup({{Player_Zero, DownLeft}, {Player_Two, UpRight}}, {{Player_Zero, {}}, {Player_Two, {}}});
  }

  static void Run(double seconds) { GameClock::Instance().Advance(seconds); }
  std::function<void()> Note(const char* event) {
    return [this, event] { events += event; };
  }
  // Sets up both ways to end the wait. The avatar's timer passes its type on to RollADice, while a
  // tap goes through the button, and both end in the callback given to OnRoll_WaitSelf. The type
  // it receives tells which came first.
  void WaitForOwnRoll() {
    AvatarData* avatar = avatars.GetAvatarDataById(DownLeft);
    avatars.OnRoll_WaitSelf(DownLeft, [this](DoneActionType type) { dice.RollADice(type); });
    dice.GetCurrentDiceOfPlayer(DownLeft)->rollDiceBtn.interactable = true;
    dice.OnRoll_WaitSelf(DownLeft, avatar, [this](DoneActionType type) {
      events += type == DoneActionType::Clicked ? "clicked " : "timed-out ";
    });
  }
  TapButton& RollButton() { return dice.GetCurrentDiceOfPlayer(DownLeft)->rollDiceBtn; }
  // Leaves out dice that are on their way out, so a played value is missing here at once.
  QList<int> Row(BoardPlayerPlaceId place = DownLeft) {
    QList<int> values;
    const Rows<CacheData>& row = dice.GetCurrentDiceOfPlayer(place)->cacheDiceManager.dice;
    for (int i = 0; i < row.size(); ++i)
      if (!row.at(i)->out) values.append(row.at(i)->diceValue);
    return values;
  }
};

TEST_F(DicePresenterTest, ATapEndsTheWaitAndItsTimer) {
  WaitForOwnRoll();
  EXPECT_TRUE(dice.GetCurrentDiceOfPlayer(DownLeft)->isFlashing);
  RollButton().Click();
  RollButton().Click();
  // Goes beyond the timer's 5 seconds. Neither the second tap nor the timer finds a wait to end.
  Run(6);
  EXPECT_EQ(events, "clicked ");
}

TEST_F(DicePresenterTest, TheTimerRollsOnce) {
  WaitForOwnRoll();
  Run(5.1);
  RollButton().Click();
  EXPECT_EQ(events, "timed-out ");
}

TEST_F(DicePresenterTest, NothingAnswersAWaitWhoseResultShows) {
  WaitForOwnRoll();
  // The result arrives before any roll was asked for and takes the wait away, so the tap and the
  // timer after it have nothing to answer.
  dice.OnRoll_Result(DownLeft, {4}, {});
  RollButton().Click();
  dice.RollADice(DoneActionType::TimerFinished);
  EXPECT_EQ(events, "");
}

TEST_F(DicePresenterTest, TheNewestValueEntersTheRowWhenTheDieLiesStill) {
  dice.AddDiceValue(DownLeft, 6);
  // The last value in the list is the new one. The 6 before it is in the row already and must not
  // enter twice.
  dice.OnRoll_Result(DownLeft, {6, 3}, Note("done"));
  // The die rolls for 1.1 seconds. Just before that neither the row nor the callback has changed,
  // and just after it both have.
  Run(1.09);
  EXPECT_THAT(Row(), ElementsAre(6));
  EXPECT_EQ(events, "");
  Run(0.02);
  EXPECT_THAT(Row(), ElementsAre(6, 3));
  EXPECT_EQ(events, "done");
  // Once it has entered its value the die must not turn any further, or it would show another
  // face.
  const QQuaternion lying = dice.die.rotation;
  Run(1);
  EXPECT_EQ(dice.die.rotation, lying);
}

TEST_F(DicePresenterTest, AValueThatNoDieShowsStillEndsTheRoll) {
  // No values, a 0 and a 7 can't be shown. The callback comes at once, or the match would wait for
  // it, and the row stays empty, even of the 6 before the 7.
  for (const QList<int>& values : {QList<int>{}, {0}, {6, 7}})
    dice.OnRoll_Result(DownLeft, values, Note("done "));
  EXPECT_EQ(events, "done done done ");
  EXPECT_THAT(Row(), ElementsAre());
}

TEST_F(DicePresenterTest, ATurnChangeEmptiesTheRowsAndShowsTheNamesAgain) {
  DiceData* area = dice.GetCurrentDiceOfPlayer(DownLeft);
  dice.AddDiceValue(DownLeft, 3);
  // The row takes the place of the name, so the name is hidden as soon as a value enters.
  EXPECT_FALSE(area->playerTxt);
  WaitForOwnRoll();
  Run(0.5);
  EXPECT_EQ(area->diceGO.scale, 1);
  dice.OnChangeTurn(UpRight, Note("done"));
  RollButton().Click();  // too late
  // The row is emptied at once, but the callback and the name come only after 0.4 seconds, when
  // the die has shrunk away.
  EXPECT_THAT(Row(), ElementsAre());
  Run(0.39);
  EXPECT_EQ(events, "");
  Run(0.02);
  EXPECT_EQ(events, "done");
  EXPECT_EQ(area->diceGO.scale, 0);
  EXPECT_TRUE(area->playerTxt);
}

TEST_F(DicePresenterTest, TheNameComesBackWhenTheLastValueWasPlayed) {
  DiceData* area = dice.GetCurrentDiceOfPlayer(UpRight);
  for (int value : {6, 2}) dice.AddDiceValue(UpRight, value);
  dice.OnMove_Result(UpRight, 6);
  // The six has left by now, but the 2 is still to be played, so the name stays hidden.
  Run(0.5);
  EXPECT_FALSE(area->playerTxt);
  dice.OnMove_Result(UpRight, 2);
  Run(0.39);
  EXPECT_FALSE(area->playerTxt);
  Run(0.02);
  EXPECT_TRUE(area->playerTxt);
}

TEST_F(DicePresenterTest, OwnTurnsAreAnnouncedOnceAndSixesWhenTheyLie) {
  // Gives the other player the turn first, so that the wait below starts a new own turn. It comes
  // before the listener, which keeps its sounds out of the list.
  dice.OnRoll_WaitOthers(UpRight);
  const AskedSounds sounds;
  WaitForOwnRoll();
  dice.OnRoll_Result(DownLeft, {6}, {});
  Run(1.09);
  EXPECT_THAT(sounds, ElementsAre("PLAYER-TURN", "DICE-ROLL"));
  Run(0.02);
  // The player goes on after a six, which is still the same turn, so PLAYER-TURN isn't heard
  // again. ROLL-6 came only once the die lay still.
  WaitForOwnRoll();
  EXPECT_THAT(sounds, ElementsAre("PLAYER-TURN", "DICE-ROLL", "ROLL-6"));
}

TEST_F(DicePresenterTest, TheDieWearsTheColoursOfWhoeverRolls) {
  PlayerCards cards{{Player_Zero, {}}, {Player_Two, {}}};
  cards[Player_Zero].currentDice = 3;
  cards[Player_Two].currentDice = 5;
  // Uses a presenter of its own, because the fixture's was set up with cards that name no dice.
  DicePresenter match;
  match.Setup({{Player_Zero, DownLeft}, {Player_Two, UpRight}}, cards);
  match.OnChangeTurn(UpRight, {});
  Run(0.5);
  const QList<QUrl> faces = match.diceModels;
  // The turn passed to UpRight, so the model shown must be that of dice 5 and not of 3. An index
  // outside the list would give an empty address and fail here.
  EXPECT_EQ(faces.value(match.shownModel), CosmeticLoader().GetDiceData(5)->GetTemplate());
}

// The offer to roll again.
struct ReRollOfferTest : DicePresenterTest {
  ReRollOffer& offer = dice.reRoll;
  std::shared_ptr<AccountManager> account = std::make_shared<AccountManager>();

  ReRollOfferTest() {
    ServiceLocator::Register(account);
    ServiceLocator::Register(std::make_shared<UtilityService>(QStringList()));
  }

  void Offer(CurrencyType currency = CurrencyType::TokenReroll, int amount = 1) {
    dice.OnWaitReRoll(DownLeft, avatars.GetAvatarDataById(DownLeft),
                      [this](bool accepted) { events += accepted ? "accepted " : "refused "; },
                      {currency, amount});
  }
};

TEST_F(ReRollOfferTest, IsRefusedWhenItsTimeRunsOut) {
  Offer();
  EXPECT_EQ(offer.reRollDiceBtn.Counter(), 1);
  // The offer stands for 2.75 seconds and then answers for the player with a refusal.
  Run(2.74);
  EXPECT_EQ(events, "");
  Run(0.02);
  EXPECT_EQ(events, "refused ");
  EXPECT_EQ(offer.reRollDiceBtn.Counter(), 0);
}

TEST_F(ReRollOfferTest, ATapAcceptsItOnceItIsOpen) {
  // A wait for a move is already running. The offer has to stop its timer, or a move would be made
  // at random after the tap.
  avatars.OnMove_WaitSelf(DownLeft, Note("moved at random"));
  Offer();
  Run(0.1);
  // The offer isn't open after 0.1 seconds. Even with the button enabled, this tap must not count.
  offer.reRollDiceBtn.interactable = true;  // as another wait may set it
  offer.reRollDiceBtn.Click();
  Run(0.9);
  // Here the offer is open. The first tap accepts it, the second adds nothing, and the answer
  // follows about 0.1 seconds later.
  offer.reRollDiceBtn.Click();
  offer.reRollDiceBtn.Click();
  EXPECT_EQ(events, "");
  Run(0.11);
  EXPECT_EQ(events, "accepted ");
  // Long enough for both the refusal and the random move to show up if either timer were still
  // running.
  Run(9);
  EXPECT_EQ(events, "accepted ");
}

TEST_F(ReRollOfferTest, HoweverItEndsNothingOfItIsLeft) {
  const std::function<void()> endings[] = {[&] { dice.ResetReroll(DownLeft); },
                                           [&] { dice.OnChangeTurn(UpRight, {}); },
                                           [&] { dice.OnRoll_Result(DownLeft, {2}, {}); },
                                           [&] {  // accepted, but a move was quicker
                                             offer.reRollDiceBtn.Click();
                                             dice.ResetReroll(DownLeft);
                                           }};
  // Tries each ending twice, while the offer is still opening and when it is open.
  for (double after : {0.1, 1.0})
    for (const auto& end : endings) {
      Offer();
      Run(after);
      end();
      EXPECT_EQ(offer.reRollDiceBtn.Counter(), 0);
      EXPECT_FALSE(offer.reRollDiceBtn.interactable);
      // Enables the button by hand and taps it, to show that nothing listens any more. The 5
      // seconds then outlast the offer's 2.75, so a forgotten timer would write its refusal.
      offer.reRollDiceBtn.interactable = true;
      offer.reRollDiceBtn.Click();
      Run(5);
    }
  // An offer that was cut off is neither accepted nor refused, not even when the tap came just
  // before.
  EXPECT_EQ(events, "");
}

TEST_F(ReRollOfferTest, StaysOpenWhileTheGemsDontCoverIt) {
  // One gem short of the price of 5. The tap brings up a message instead of an answer, and the
  // offer stays.
  account->wallet->SetCurrency(CurrencyType::Gem, 4);
  Offer(CurrencyType::Gem, 5);
  Run(1);
  offer.reRollDiceBtn.Click();
  EXPECT_TRUE(ClientCoordinator::Instance().PopupIsUp<Popup_Message>());
  Run(0.2);
  EXPECT_EQ(events, "");
  // A balance that equals the price is enough. The second tap comes 1.2 seconds after the offer
  // was made, well within its time.
  account->wallet->AddCurrency(CurrencyType::Gem, 1);
  offer.reRollDiceBtn.Click();
  Run(0.2);
  EXPECT_EQ(events, "accepted ");
}

TEST_F(ReRollOfferTest, IsNotMadeAfterAFailedCharge) {
  // While this setting is stored, the offer is refused at once, without any time passing.
  KeyValueStore::Instance().Set(Settings::RerollFailed, 1);
  Offer();
  EXPECT_EQ(events, "refused ");
  EXPECT_EQ(offer.reRollDiceBtn.Counter(), 0);
  // The store is shared by the whole process, so a setting left behind would refuse the offers of
  // later tests too.
  KeyValueStore::Instance().Delete(Settings::RerollFailed);
}
