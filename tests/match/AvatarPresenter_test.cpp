/*
 * Drives the avatars of a two-player match through waits, turn changes and voice events. Time
 * passes only when a test advances the shared GameClock, so time limits are checked without
 * sleeping. Callbacks append words to one string, which shows at once which of them ran, how often
 * and in what order.
 */
#include "match/avatar/AvatarPresenter.h"

#include <gtest/gtest.h>

#include "match/voice/PhotonVoicePlayerStates.h"
#include "tests/match/RegisteredServices.h"

using enum BoardPlayerPlaceId;
using enum PlayerGameID;

struct AvatarPresenterTest : testing::Test {
  RegisteredServices services;
  AvatarPresenter avatars;
  SeatOrder order{{Player_Zero, DownLeft}, {Player_Two, UpRight}};
  PlayerCards cards{{Player_Zero, {}}, {Player_Two, {}}};
  std::string events;

  // These maps are static and would carry voice ids over from an earlier test.
  AvatarPresenterTest() { PhotonVoicePlayerStates::playerIdMaps.Clear(); }

  static void Run(double seconds) { GameClock::Instance().Advance(seconds); }
  void SetupOnline() {
    avatars.Setup(
        Player_Zero, order, cards, GamePlatform::Online,
        [this](PlayerGameID, bool muted) { events += muted ? "mute " : "unmute "; }, true);
  }
  AvatarData& Opponent() { return *avatars.GetAvatarDataById(UpRight); }
};

TEST_F(AvatarPresenterTest, ShowsOnlyThePlacesOfTheMatch) {
  avatars.Setup(Player_Zero, order, cards, GamePlatform::OfflineBot);
  std::string shown;
  for (AvatarData* avatar : avatars.GetAvatarDatas()) shown += avatar->shown ? 'x' : '-';
  // The letters follow the places in the order DownLeft, UpLeft, UpRight, DownRight, and only the
  // first and third are seated.
  EXPECT_EQ(shown, "x-x-");
  EXPECT_FALSE(Opponent().inspectBtn || Opponent().micMuteBtn || Opponent().realtimeGiftGO);
}

TEST_F(AvatarPresenterTest, ANewWaitReplacesTheTimerThatRuns) {
  avatars.OnRoll_WaitSelf(DownLeft, [this](DoneActionType) { events += "roll"; });
  Run(4);
  // Starts 4 seconds into the wait for the roll. After 4.9 more the old wait would be long over,
  // yet nothing has been called, so its timer was dropped and the new one got its full 5 seconds.
  avatars.OnMove_WaitSelf(DownLeft, [this] { events += "move"; });
  Run(4.9);
  EXPECT_TRUE(avatars.CurrentPlayerTimerRunning(DownLeft));
  EXPECT_EQ(events, "");
  Run(0.2);
  EXPECT_EQ(events, "move");
  EXPECT_FALSE(avatars.CurrentPlayerTimerRunning(DownLeft));
}

TEST_F(AvatarPresenterTest, ATurnChangeStopsTheTimersAndLightsOneName) {
  avatars.OnChangeTurn(DownLeft);
  Run(2);
  // Taken while the other player has the turn, as the colour that a name must return to.
  const QColor resting = Opponent().playerTxtColor;
  avatars.OnRoll_WaitSelf(DownLeft, [this](DoneActionType) { events += "late"; });
  avatars.OnChangeTurn(UpRight);
  // The new name turns white first. The old one is checked 0.4 seconds later, when it is back at
  // its resting colour.
  Run(1.16);
  EXPECT_EQ(Opponent().playerTxtColor, QColor(Qt::white));
  Run(0.4);
  EXPECT_EQ(avatars.GetAvatarDataById(DownLeft)->playerTxtColor, resting);
  // By now more than 6 seconds have passed since the wait began, so a timer that survived the turn
  // change would have written "late".
  Run(5);
  EXPECT_EQ(events, "");
}

TEST_F(AvatarPresenterTest, MutingAnOpponentHidesTheirVoiceUntilTheyAreHeardAgain) {
  // Has to be set before the setup, which is where the cards are handed over.
  cards[Player_Two].isVoiceChatEnabled = true;
  SetupOnline();
  const auto hub = ServiceLocator::Find<EventBroker>();
  hub->Call_ReceivedStartVoice(Player_Two, 7);
  EXPECT_TRUE(Opponent().speaking);
  EXPECT_EQ(PhotonVoicePlayerStates::playerIdMaps.Get(Player_Two).photonPlayerId, 7);
  // Drops whatever was noted so far, so that only the two taps count.
  events.clear();
  avatars.MicMuteButton(UpRight);
  EXPECT_FALSE(Opponent().speaking);
  avatars.MicMuteButton(UpRight);
  // No finish was received in between, so lifting the mute shows the voice again.
  EXPECT_TRUE(Opponent().speaking);
  EXPECT_EQ(events, "mute unmute ");
  hub->Call_ReceivedFinishVoice(Player_Two);
  avatars.MicMuteButton(UpRight);
  avatars.MicMuteButton(UpRight);
  // The voice ended before this pair of taps, and lifting the mute must not bring it back.
  EXPECT_FALSE(Opponent().speaking);
}

TEST_F(AvatarPresenterTest, ABubbleTellsOfAnOpponentWithoutVoiceChat) {
  SetupOnline();
  avatars.MicMuteButton(UpRight);
  Run(1.5);
  avatars.MicMuteButton(UpRight);  // shows it anew, for its whole time
  // This is 3.6 seconds after the first tap but 2.1 after the second. A bubble still on its first
  // timer would be gone.
  Run(2.1);
  EXPECT_EQ(Opponent().voiceChatMsgBox.scale, 1);
  Run(0.2);
  EXPECT_EQ(Opponent().voiceChatMsgBox.scale, 0);
  // Without voice chat a tap only shows the bubble, and the mute callback isn't called.
  EXPECT_EQ(events, "");
}
