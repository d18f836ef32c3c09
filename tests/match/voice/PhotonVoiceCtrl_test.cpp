#include "match/voice/PhotonVoiceCtrl.h"

#include "match/Panel_OnlineLudoGame.h"
#include "match/start/OnlineMatchStart.h"
#include "match/voice/PhotonVoicePlayerStates.h"
#include "model/EventBroker.h"
#include "platform/IPermissions.h"
#include "platform/IVoice.h"
#include "tests/app/GameFixture.h"
#include "tests/realtime/RealtimeTest.h"

using enum PlayerGameID;
using testing::ElementsAre;
using testing::IsEmpty;

// A voice service whose rooms the test speaks for.
struct RecordedVoice : IVoice {
  bool hasMicrophone = true;
  bool transmits = false;
  QStringList rooms;
  QSet<int> muted;

  bool HasMicrophone() const override { return hasMicrophone; }
  void JoinOrCreateRoom(const QString&, int, const QString& room, int players) override {
    rooms += QStringLiteral("%1 for %2").arg(room).arg(players);
  }
  void Leave() override { transmits = false; }
  void Transmit(bool on) override { transmits = on; }
  void Mute(int player, bool on) override { on ? (void)muted.insert(player) : (void)muted.remove(player); }
  void Apply(const VoiceSettingDebug&) override {}
};

struct TalkButtonTest : RealtimeTest {
  const std::shared_ptr<RecordedVoice> voice = std::make_shared<RecordedVoice>();
  PhotonVoiceCtrl button;

  TalkButtonTest() {
    ServiceLocator::Register(voice);
    ServiceLocator::Register(std::make_shared<DesktopPermissions>());
    Connect();
    const JsonObject match{{"match_id", "m1.nakama1"}};
    QCoro::waitFor(nakama->JoinMatch(match));
    button.Setup(Player_One, 4, nakama->CurrentMatchId(), true);
  }
  static void Run(double seconds) { GameClock::Instance().Advance(seconds); }
};

TEST_F(TalkButtonTest, TellsTheMatchWhoTalksAndSendsTheEndOfTheSentence) {
  EXPECT_THAT(voice->rooms, ElementsAre(nakama->CurrentMatchId() + " for 4"));
  button.OnMicBtn_Down();  // the room isn't reached yet
  EXPECT_FALSE(voice->transmits);
  button.OnMicBtn_Up();
  PhotonVoicePlayerStates::playerIdMaps[Player_One] = {};  // what the table makes of it when it comes back
  button.OnMicBtn_Down();
  EXPECT_FALSE(voice->transmits);
  button.OnMicBtn_Up();
  voice->Joined.Raise(7);
  button.OnMicBtn_Down();
  button.OnMicBtn_Up();
  Run(0.6);
  EXPECT_TRUE(voice->transmits);
  button.OnMicBtn_Down();
  Run(3);
  button.OnMicBtn_Up();
  Run(0.9);
  EXPECT_TRUE(voice->transmits);
  Run(0.2);
  EXPECT_FALSE(voice->transmits);
  Settle();
  const QString start = R"(300 {"player_game_id":1,"photon_player_id":7})";
  const QString finish = R"(301 {"player_game_id":1,"photon_player_id":1})";
  EXPECT_THAT(server.MatchStates(), ElementsAre(finish, finish, start, finish, start, finish));
}

TEST_F(TalkButtonTest, ALostRoomIsJoinedAgain) {
  voice->Joined.Raise(7);
  voice->Disconnected.Raise("the network went away");
  EXPECT_FALSE(button.isJoined);
  button.OnMicBtn_Down();
  EXPECT_FALSE(voice->transmits);
  Run(4);
  EXPECT_EQ(voice->rooms.size(), 2);
  voice->Disconnected.Raise("again");
  button.Leave();
  Run(4);
  EXPECT_EQ(voice->rooms.size(), 2);
}

struct VoiceInMatchTest : GameFixture {
  const std::shared_ptr<RecordedVoice> voice = std::make_shared<RecordedVoice>();
  Panel_OnlineLudoGame* panel = nullptr;

  VoiceInMatchTest() {
    Coordinator().OpenHome();  // makes the player
    ServiceLocator::Replace<IVoice>(voice);
    PhotonVoicePlayerStates::EnterRoom("an earlier match");
    OpenMatch(OnlineMatchStart::Open);
    voice->Joined.Raise(1);
  }
  // The second player's avatar stands at the upper left.
  AvatarData& Opponent() {
    return *panel->Presenter()->Avatars()->GetAvatarDataById(BoardPlayerPlaceId::UpLeft);
  }
  void TapMute() { panel->Presenter()->Avatars()->MicMuteButton(BoardPlayerPlaceId::UpLeft); }
  static EventBroker& Events() { return *ServiceLocator::Find<EventBroker>(); }

  void OpenMatch(void (*open)(const GameState&)) {
    GameState state;
    for (int seat = 3; seat >= 0; --seat) {  // the last one is the player, who has no realtime session here
      MatchPlayer& player = state.PlayerByGameID[seat];
      player.GameID = seat;
      player.UserID = seat == 0 ? "" : "another";
      player.SmallData.isVoiceChatEnabled = seat != 3;
    }
    open(state);
    panel = Coordinator().PanelAtDepth<Panel_OnlineLudoGame>(1);
  }
};

TEST_F(VoiceInMatchTest, AMutedPlayerStaysMutedThroughTheWholeMatch) {
  TapMute();  // before they ever spoke
  Events().Call_ReceivedStartVoice(Player_One, 5);
  EXPECT_THAT(voice->muted, ElementsAre(5));
  EXPECT_FALSE(Opponent().speaking);

  Restart();  // a lost connection takes the screen down, and the app may start anew
  voice->muted.clear();
  OpenMatch(OnlineMatchStart::Rejoin);
  EXPECT_TRUE(Opponent().micOff);
  voice->SpeakerLinked.Raise(5);
  EXPECT_THAT(voice->muted, ElementsAre(5));

  OpenMatch(OnlineMatchStart::Open);  // the next match has other players
  EXPECT_FALSE(Opponent().micOff);
}

TEST_F(VoiceInMatchTest, SeatsOfAnEarlierRoomAreForgotten) {
  PhotonVoicePlayerStates::EnterRoom("another match");
  PhotonVoicePlayerStates::playerIdMaps[Player_One] = {5, true};
  OpenMatch(OnlineMatchStart::Rejoin);
  TapMute();
  EXPECT_THAT(voice->muted, IsEmpty());
  TapMute();
  EXPECT_FALSE(Opponent().speaking);
}

TEST_F(VoiceInMatchTest, WhoeverIsCutOffWhileSpeakingFallsSilent) {
  Events().Call_ReceivedStartVoice(Player_One, 5);
  EXPECT_TRUE(Opponent().speaking);
  voice->SpeakerLeft.Raise(5);
  EXPECT_FALSE(Opponent().speaking);
}

TEST_F(VoiceInMatchTest, AMissingMicrophoneIsToldOfForFiveSeconds) {
  voice->hasMicrophone = false;
  const auto popups = [] { return Coordinator().property("popups").value<RowsModel*>()->rowCount({}); };
  panel->Voice()->OnMicBtn_Down();
  EXPECT_FALSE(voice->transmits);
  Run(4.5);
  EXPECT_EQ(popups(), 1);
  Run(1.5);
  EXPECT_EQ(popups(), 0);
}
