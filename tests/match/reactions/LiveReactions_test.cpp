#include "match/reactions/LiveReactions.h"

#include "engine/GlobalVariables.h"
#include "match/LudoPresenter.h"
#include "match/reactions/ChatItemBtn.h"
#include "match/reactions/StickerItemBtn.h"
#include "tests/realtime/RealtimeTest.h"

using enum CurrencyType;
using enum PlayerGameID;
using testing::ElementsAre;
using testing::IsEmpty;

namespace {

// The player at seat 1 of a match of four, with one tomato to throw.
class LiveReactionsTest : public RealtimeTest {
 protected:
  LiveReactionsTest() {
    GlobalVariables::playerNumber = 4;
    configuration->StickerEnabled = configuration->ChatpackEnabled = true;
    Cost& price = configuration->realtimeGiftCosts[RealtimeGiftType::Tomato];
    price.id = "6";
    price.bundleCosts = {{Gem, 5}, {TokenTomato, 1}};
    account->wallet->SetCurrency(TokenTomato, 1);
    for (int index = 1; index <= 4; ++index) {
      PackageData pack;
      pack.type = PackageType::Chatpack;
      pack.id = 70 + index;
      pack.index = index;
      pack.name = QStringLiteral("chat_pack%1").arg(index);
      pack.price = 300;
      pack.currency = PackageCurrency::Coin;
      configuration->ChatpacksDatas[index] = configuration->StickerDatas[index] = pack;
    }
    account->userModel->chatpacks = {3, 1};

    server.answers["match_join"] = JsonObject{{"match", JsonObject{{"match_id", "m1.nakama1"}}}};
    Connect();
    const JsonObject match{{"match_id", "m1.nakama1"}};
    QCoro::waitFor(nakama->JoinMatch(match));
    GameState state;
    for (int seat = 0; seat < 4; ++seat) state.PlayerByGameID[seat].GameID = seat;
    nakama->OnMatchStart(state);

    presenter.Setup(Player_One, GamePlatform::Online);
    presenter.GenerateOrder(1);
    reactions.Setup(Player_One);
  }

  static void Run(double seconds) {
    for (double passed = 0; passed < seconds; passed += 0.05) GameClock::Instance().Advance(0.05);
  }
  void Throw(bool toAll) {
    reactions.OnClick_RealtimeGiftBtn(int(BoardPlayerPlaceId::UpRight));
    social.toAll = toAll;
    social.SelectGifts(int(RealtimeGiftType::Tomato));
  }
  template <class Button>
  static void Choose(PackPanel& packs, int page, int item) {
    const auto* items = packs.pages.at(page)->property("items").value<RowsModel*>();
    items->data(items->index(item, 0), 0).value<Button*>()->OnClick();
  }
  qint64 Tomatoes() const { return account->wallet->GetCurrency(TokenTomato); }

  LudoPresenter presenter;
  LiveReactions reactions{presenter};
  SocialInteraction& social = reactions.socialInteraction;
};

}  // namespace

TEST_F(LiveReactionsTest, AGiftToAllFliesAtOnceAndIsPaidWhenTheBackendAgrees) {
  Throw(true);
  EXPECT_EQ(Tomatoes(), 1);
  Settle();
  const LiveReactionsData gift(Player_One, {Player_Zero, Player_One, Player_Two, Player_Three},
                               RealtimeGiftType::Tomato);
  ASSERT_THAT(server.MatchStates(), ElementsAre("30 " + ToJsonText(gift)));
  EXPECT_TRUE(Until([&] { return Tomatoes() == 0; }));
  EXPECT_TRUE(social.realtimeGifts.flights.size() == 0);

  server.PushMatchData(30, ToJsonText(gift));
  Settle();
  EXPECT_EQ(social.realtimeGifts.flights.size(), 4);
  Run(5);
  for (const AvatarData* avatar : presenter.Avatars()->GetAvatarDatas())
    EXPECT_TRUE(avatar->realtimeGiftImage.value().fileName() == "tomato.svg");
  EXPECT_EQ(social.realtimeGifts.flights.size(), 0);
}

TEST_F(LiveReactionsTest, ARefusedChargeTakesNothing) {
  server.statuses["GET api/player/live_reaction/"] = 400;
  Throw(false);
  ASSERT_TRUE(Until([&] { return !server.Asked("GET api/player/live_reaction/").isEmpty(); }));
  QTest::qWait(50);
  EXPECT_EQ(Tomatoes(), 1);
  EXPECT_THAT(server.MatchStates(),
              ElementsAre("30 " + ToJsonText(LiveReactionsData(Player_One, {Player_Three},
                                                               RealtimeGiftType::Tomato))));
}

TEST_F(LiveReactionsTest, WhoCannotPayIsOfferedGemsAndThrowsNothing) {
  account->wallet->SetCurrency(TokenTomato, 0);
  Throw(false);
  Settle();
  EXPECT_THAT(flows->offers, ElementsAre("Gem"));
  EXPECT_THAT(server.MatchStates(), IsEmpty());
  EXPECT_TRUE(social.realtimeGifts.giftsGO);

  account->wallet->SetCurrency(Gem, 10);
  events->CallWalletUpdated(*account->wallet);
  const Gift& tomato = *social.realtimeGifts.gifts.at(5);
  EXPECT_TRUE(tomato.priceObject && tomato.priceText.value() == "5");
  social.SelectGifts(int(RealtimeGiftType::Tomato));
  GameClock::Instance().Advance(0.01);
  EXPECT_FALSE(social.realtimeGifts.giftsGO);
  EXPECT_TRUE(Until([&] { return account->wallet->GetCurrency(Gem) == 5; }));
}

TEST_F(LiveReactionsTest, TheOwnPacksComeFirstAndTheOthersAreLocked) {
  QStringList tabs;
  for (int i = 0; i < social.chatPacks.pages.size(); ++i) {
    const PackPage& page = *social.chatPacks.pages.at(i);
    tabs += QString::number(page.Package().index) + (page.lockGo ? " locked " + page.priceText : "");
  }
  EXPECT_THAT(tabs, ElementsAre("3", "1", "2 locked 300", "4 locked 300"));
  EXPECT_EQ(social.chatPacks.currentTab, 0);
}

// The shop's popup says that the player couldn't pay; the coins come, and with them the pack.
TEST_F(LiveReactionsTest, APackIsBoughtWithTheCoinsThatWereMissing) {
  social.chatPacks.pages.at(2)->PriceButton();
  ASSERT_THAT(flows->offers, ElementsAre("Coin"));
  flows->granted();
  const auto bought = [&] {
    return std::any_of(server.asked.begin(), server.asked.end(),
                       [](const auto& question) { return question.name.contains("purchase"); });
  };
  EXPECT_TRUE(Until(bought));
}

TEST_F(LiveReactionsTest, APhraseIsSentAndShownForAWhileOnceItComesBack) {
  social.OpenChatPackButton();
  Run(1);
  Choose<ChatItemBtn>(social.chatPacks, 0, 4);
  Run(1);
  EXPECT_EQ(social.chatPacks.size.scale, 0);
  EXPECT_EQ(social.chatPacks.popups.size(), 0);
  Settle();
  const QString phrase = ToJsonText(LiveReactionsData(Player_One, 3, ChatNumber::Chat_05));
  ASSERT_THAT(server.MatchStates(), ElementsAre("32 " + phrase));

  server.PushMatchData(32, phrase);
  server.PushMatchData(32, ToJsonText(LiveReactionsData(Player_Three, 3, ChatNumber::Chat_01)));
  Settle();
  ASSERT_EQ(social.chatPacks.popups.size(), 2);
  const ReactionPopup& own = *social.chatPacks.popups.at(0);
  const ReactionPopup& opposite = *social.chatPacks.popups.at(1);
  EXPECT_FALSE(own.mirroredX || own.mirroredY);
  EXPECT_TRUE(opposite.mirroredX && opposite.mirroredY);
  Run(1.9);
  EXPECT_EQ(social.chatPacks.popups.size(), 2);
  Run(0.4);
  EXPECT_EQ(social.chatPacks.popups.size(), 0);
}

TEST_F(LiveReactionsTest, WhatIsSwitchedOffIsNeitherOfferedNorShown) {
  configuration->StickerEnabled = false;
  LiveReactions match(presenter);
  match.Setup(Player_One);
  const SocialInteraction& bar = match.socialInteraction;
  EXPECT_TRUE(bar.buttonChatpack && !bar.buttonSticker);
  events->Call_ReceivedLiveReactions(LiveReactionsData(Player_Zero, 1, StickerNumber::Sticker_01));
  EXPECT_EQ(bar.stickerPacksManager.popups.size() + bar.stickerPacksManager.pages.size(), 0);
}

TEST_F(LiveReactionsTest, AStickerChosenInAChatGoesToTheChat) {
  QStringList chosen;
  StickerPacksManager picker;
  picker.Setup(
      [&](int pack, StickerNumber sticker) { chosen += QStringLiteral("%1:%2").arg(pack).arg(int(sticker)); },
      StickerPacksManagerType::Panel_DirectChat);
  Choose<StickerItemBtn>(picker, 1, 3);
  Settle();
  EXPECT_THAT(chosen, ElementsAre("2:3"));
  EXPECT_THAT(server.MatchStates(), IsEmpty());
}

TEST_F(LiveReactionsTest, AFloodOfGiftsIsShownInPartOnly) {
  for (int i = 0; i < 1000; ++i)
    reactions.ReceivedLiveReaction(LiveReactionsData(Player_Zero, RealtimeGiftType::Egg));
  EXPECT_LT(social.realtimeGifts.flights.size(), 50);
  Run(5);
  reactions.ReceivedLiveReaction(LiveReactionsData(Player_Zero, RealtimeGiftType::Egg));
  EXPECT_EQ(social.realtimeGifts.flights.size(), 4);
}
