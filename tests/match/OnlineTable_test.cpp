#include <gmock/gmock.h>

#include "engine/GlobalVariables.h"
#include "engine/MatchMessageReader.h"
#include "engine/OnlineCommandInvoker.h"
#include "engine/OpCodes.h"
#include "engine/RecordedMatch.h"
#include "match/Panel_OnlineLudoGame.h"
#include "match/Popup_LeaveMatch.h"
#include "model/AccountManager.h"
#include "model/GameConfigurationManager.h"
#include "realtime/NakamaManager.h"
#include "tests/app/GameFixture.h"

using enum PlayerGameID;
using enum BoardPlayerPlaceId;
using testing::ElementsAre;
using testing::IsEmpty;

// The table of an online match, driven by the server's messages. What its player answers is noted.
struct OnlineTableTest : GameFixture {
  const std::shared_ptr<RecordedMatch> match = std::make_shared<RecordedMatch>();
  Panel_OnlineLudoGame* panel = nullptr;

  OnlineTableTest() {
    const auto nakama = ServiceLocator::Find<NakamaManager>();
    ServiceLocator::UnRegister<NakamaManager>();
    ServiceLocator::Register(match);  // found before the client of the real server
    ServiceLocator::Register(nakama);
    ServiceLocator::Replace<OnlineCommandInvoker>(std::make_shared<OnlineCommandInvoker>());
    Configuration()->rerollCost.bundleCosts = {{CurrencyType::Gem, 2}};
    GlobalVariables::playerNumber = 4;
    Coordinator().OpenHome();
    panel = Coordinator().OpenPanel<Panel_OnlineLudoGame>(false);
  }

  void Start(bool isRejoin = true) {
    PlayerCards cards;
    for (const auto seat : {Player_Zero, Player_One, Player_Two, Player_Three}) cards[seat] = {};
    panel->Setup(Player_Zero, cards, match->state, isRejoin);
    if (isRejoin) ServiceLocator::Find<OnlineCommandInvoker>()->StartOnlineMatch(panel);
    Account()->wallet->SetCurrency(CurrencyType::Gem, 12);
  }
  void Receive(OpCodes opCode, const char* payload, double then = 1) {
    ReadMatchMessage(qint64(opCode), payload, {}, *match);
    Run(then);
  }
  void OfferReroll() {
    Receive(OpCodes::WaitForMovePiece, R"({"player_game_id":0,"roll_state":1,"possible_moves":{
        "1":[{"piece_id":1,"dice_value":6,"usable":true},{"piece_id":1,"dice_value":2,"usable":true}],
        "2":[{"piece_id":2,"dice_value":6,"usable":true},{"piece_id":2,"dice_value":2,"usable":true}]}})");
  }
  void BuyReroll() {
    panel->Presenter()->Dice()->reRoll.reRollDiceBtn.Click();
    Run(0.2);
  }
  const PieceView& Piece(BoardPlayerPlaceId place, int id) {
    return *panel->Presenter()->Board()->pieces.Find(place, id);
  }
  void Tap(int piece) { panel->Presenter()->Input()->Touch(Piece(DownLeft, piece).position); }
};

TEST_F(OnlineTableTest, AChooserMovesItsOwnPieceAfterOneThatWasClosed) {
  Start();
  panel->MovePiecesInstant({Player_Zero, {{1, 10}, {2, 20}}}, [] {});
  OfferReroll();
  Tap(1);
  ASSERT_TRUE(TooltipManager::instance);
  BuyReroll();
  ASSERT_FALSE(TooltipManager::instance);
  match->sent.clear();
  OfferReroll();
  Tap(2);
  TooltipManager::instance->items.at(0)->Click();
  EXPECT_THAT(match->sent, ElementsAre("0 moves 2 by 6"));
}

TEST_F(OnlineTableTest, NoRerollIsSoldOnceTheMatchIsOver) {
  const char* const end = R"({"player_rankings":{"0":1,"1":2,"2":3,"3":4}})";
  Start();
  OfferReroll();
  Receive(OpCodes::MatchFinished, end, 0.2);
  BuyReroll();
  EXPECT_THAT(match->sent, IsEmpty());
}

TEST_F(OnlineTableTest, TheResultFindsNothingOpenOnTheTable) {
  Start();
  auto& reactions = *panel->property("reactions").value<LiveReactions*>();
  SocialInteraction& social = reactions.socialInteraction;
  social.OpenChatPackButton();
  reactions.OnClick_RealtimeGiftBtn(1);
  Run(0.5);
  ASSERT_EQ(social.chatPacks.size.scale, 1);
  Receive(OpCodes::MatchCanceled, "{}", 0.4);
  EXPECT_EQ(social.chatPacks.size.scale, 0);
  EXPECT_FALSE(social.realtimeGifts.giftsGO);
}

TEST_F(OnlineTableTest, TheBackKeyClosesWhatIsOpenBeforeItAsksWhetherToLeave) {
  Start();
  auto& reactions = *panel->property("reactions").value<LiveReactions*>();
  SocialInteraction& social = reactions.socialInteraction;
  auto& vote = *panel->property("vote").value<MatchVoteManager*>();
  panel->MovePiecesInstant({Player_Zero, {{1, 10}}}, [] {});
  const std::pair<const char*, std::function<void()>> opened[] = {
      {"stickers", [&] { social.OpenStickerPackButton(); }},
      {"phrases", [&] { social.OpenChatPackButton(); }},
      {"gifts", [&] { reactions.OnClick_RealtimeGiftBtn(1); }},
      {"vote", [&] { vote.card = MatchVoteManager::StartCard; }},
      {"dice values", [&] { OfferReroll(), Tap(1); }},
  };
  for (const auto& [what, open] : opened) {
    open();
    Coordinator().BackKey();
    EXPECT_FALSE(Coordinator().PopupIsUp<Popup_LeaveMatch>()) << what;
    Run(0.5);
    EXPECT_EQ(social.stickerPacksManager.size.scale + social.chatPacks.size.scale, 0) << what;
    EXPECT_FALSE(social.realtimeGifts.giftsGO || TooltipManager::instance || vote.card) << what;
  }
  Coordinator().BackKey();
  EXPECT_TRUE(Coordinator().PopupIsUp<Popup_LeaveMatch>());
}

TEST_F(OnlineTableTest, WhoeverComesBackToAMoveSeesWhoseTurnItIs) {
  Start();
  panel->SelectPlayerTurn(Player_Zero, [] {});
  for (const int rolled : {6, 2}) panel->AddDiceValueToDiceCache(Player_Zero, rolled);
  Run(1);
  OfferReroll();
  const DicePresenter& dice = *panel->Presenter()->Dice();
  EXPECT_EQ(dice.shownPlace, int(DownLeft));
  EXPECT_EQ(dice.GetCurrentDiceOfPlayer(DownLeft)->diceGO.scale, 1);
  EXPECT_EQ(dice.die.rotation.value(), LyingOn(2, 32));
}

TEST_F(OnlineTableTest, WhoeverGaveUpStaysOffTheBoard) {
  Start();
  panel->MovePiecesInstant({Player_One, {{0, 10}}}, [] {});
  Receive(OpCodes::ChangePlayerTurn, R"({"player_game_id":1})", 0);
  Receive(OpCodes::MovePiece, R"({"player_game_id":1,"piece_id":0,"target_position":15,"move_amount":6})", 0);
  Receive(OpCodes::Surrender, R"({"player_game_id":1})", 3);  // overtakes what the table still shows
  EXPECT_EQ(Piece(UpLeft, 0).passed, 0);
}

TEST_F(OnlineTableTest, APieceLeavesItsBaseWhateverTheAmount) {
  Start();
  Receive(OpCodes::MovePiece, R"({"player_game_id":0,"piece_id":3,"target_position":0})");
  EXPECT_EQ(Piece(DownLeft, 3).passed, 1);
}

TEST_F(OnlineTableTest, AVoteThatBeginsDuringTheBannerIsOpenAfterIt) {
  Start(false);
  Receive(OpCodes::VotingStart, R"({"voting_state":1,"current_phase_expiration":4102444800})");
  auto& vote = *panel->property("vote").value<MatchVoteManager*>();
  RunUntil([&] { return vote.card == MatchVoteManager::OwnVoteCard; });
}
