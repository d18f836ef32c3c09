#include "platform/LocalVoice.h"

#include <QDataStream>

#include "localserver/LocalServer.h"
#include "tests/PassTime.h"

using testing::ElementsAre;
using testing::IsEmpty;

// A player whose words are said, and what is heard noted, by the test.
struct Talker {
  struct Devices : VoiceSound {
    OnSamples say;
    QStringList heard;  // "player at rate: samples"

    bool HasMicrophone() const override { return true; }
    void Record(const VoiceSettingDebug&, OnSamples onSamples) override { say = std::move(onSamples); }
    void StopRecording() override { say = {}; }
    void Play(int player, int rate, const QByteArray& samples) override {
      heard += QStringLiteral("%1 at %2: ").arg(player).arg(rate) + samples;
    }
  };

  Devices* devices = new Devices;
  LocalVoice voice{std::unique_ptr<VoiceSound>(devices)};
  int number = 0;
  QList<int> present;
  QString lost;

  Talker(const LocalServer& server, const QString& room, int places = 4) {
    voice.Joined.Add(&voice, [this](int own) { number = own; });
    voice.SpeakerLinked.Add(&voice, [this](int other) { present += other; });
    voice.SpeakerLeft.Add(&voice, [this](int other) { present.removeAll(other); });
    voice.Disconnected.Add(&voice, [this](const QString& cause) { lost = cause; });
    voice.JoinOrCreateRoom("127.0.0.1", server.Port(), room, places);
    Until([this] { return number > 0 || !lost.isEmpty(); });
  }
  bool Hears(const QStringList& words) {
    return Until([&] { return devices->heard == words; }, 5);
  }
};

struct LocalVoiceTest : testing::Test {
  LocalServer server;
};

TEST_F(LocalVoiceTest, OnlyTheOthersOfTheRoomHearWhoTalks) {
  Talker one(server, "a b&room=c"), two(server, "a b&room=c"), stranger(server, "c");
  ASSERT_TRUE(Until([&] { return one.present == QList{2} && two.present == QList{1}; }));
  one.voice.Transmit(true);
  one.devices->say("hello!");
  EXPECT_TRUE(two.Hears({"1 at 24000: hello!"}));
  two.voice.Mute(1, true);
  one.devices->say("muted!");
  one.voice.Apply({.samplingRate = 8000});
  one.devices->say("slow");
  two.voice.Transmit(true);
  two.devices->say("back");
  EXPECT_TRUE(one.Hears({"2 at 24000: back"}));
  two.voice.Mute(1, false);
  one.devices->say("last");
  EXPECT_TRUE(two.Hears({"1 at 24000: hello!", "1 at 8000: last"}));
  EXPECT_THAT(stranger.devices->heard, IsEmpty());
  one.voice.Transmit(false);
  EXPECT_FALSE(one.devices->say);
}

TEST_F(LocalVoiceTest, AFullRoomTakesThePlayerOnceSomebodyHasLeft) {
  Talker one(server, "m", 2), two(server, "m", 2), late(server, "m", 2);
  EXPECT_EQ(late.lost, "the room is full");
  two.voice.Leave();
  ASSERT_TRUE(Until([&] { return one.present.isEmpty(); }));
  const Talker again(server, "m", 2);
  EXPECT_EQ(again.number, 3);  // nobody is taken for who was there before
  EXPECT_EQ(two.lost, "");
}

TEST_F(LocalVoiceTest, NoiseFromAHostilePlayerIsDropped) {
  Talker listener(server, "m");
  QWebSocket hostile;
  hostile.open(QUrl(server.Address().replace("http", "ws") + "voice?room=m&players=4"));
  ASSERT_TRUE(Until([&] { return listener.present == QList{2}; }));
  const auto packet = [](quint16 rate, const QByteArray& samples) {
    QByteArray bytes;
    QDataStream(&bytes, QIODevice::WriteOnly) << rate;
    return bytes + samples;
  };
  hostile.sendTextMessage("{\"left\": 1}");
  for (const QByteArray& bytes : {QByteArray(), QByteArray("x"), packet(0, "ab"), packet(65535, "ab"),
                                  packet(8000, ""), packet(8000, "odd"), packet(8000, "good")})
    hostile.sendBinaryMessage(bytes);
  EXPECT_TRUE(listener.Hears({"2 at 8000: good"}));
  hostile.sendBinaryMessage(QByteArray(1 << 20, 'x'));
  EXPECT_TRUE(Until([&] { return listener.present.isEmpty(); }));  // it is thrown out
}

TEST_F(LocalVoiceTest, TellsWhenTheServerIsOutOfReach) {
  LocalVoice voice(std::make_unique<Talker::Devices>());
  int lost = 0;
  voice.Disconnected.Add(&voice, [&](const QString&) { ++lost; });
  voice.JoinOrCreateRoom("127.0.0.1", 1, "m", 4);
  EXPECT_TRUE(Until([&] { return lost > 0; }));
  Pass(0.5);
  EXPECT_EQ(lost, 1);
}
