/*
 * Plays sounds through the audio manager and checks what is running, stored and asked for as music
 * and effects are switched on and off. Setup comes before playing: it reads the stored setting and
 * starts the music. The player's choice is kept as JSON in the KeyValueStore, separate from the
 * store's own MusicOff and SfxOff switches.
 */
#include "services/audio/AudioManager.h"

#include <gmock/gmock.h>

#include <QTest>

#include "model/RealtimeGiftType.h"
#include "platform/Settings.h"
#include "tests/platform/DataFolderFixture.h"

using testing::ElementsAre;

class Audio : public DataFolderFixture {
 protected:
  static QString Stored() { return KeyValueStore::Instance().Get(Settings::AudioSetting); }

  AudioManager audio;
};

TEST_F(Audio, MusicGoesOnUnheardWhileItIsSwitchedOff) {
  {
    // Lives in a scope of its own, so that it is gone before the restart and the second manager
    // can know the choice only from the store.
    AudioManager before;
    before.Setup();
    EXPECT_TRUE(Stored().isEmpty()) << "nothing was chosen yet";
    // The result is the new state, so false means that music is now off; the track itself keeps
    // running.
    EXPECT_FALSE(before.OnOffMusic());
    EXPECT_TRUE(before.IsSoundPlaying("MUSIC"));
    EXPECT_EQ(Stored(), R"({"Music":false,"SFX":true})");
    EXPECT_FALSE(before.OnOffSFX());
  }
  Restart();
  audio.Setup();
  // Switching gives true only because the stored false was read back.
  EXPECT_TRUE(audio.OnOffMusic());
  EXPECT_FALSE(audio.GetSetting().SFX);
}

TEST_F(Audio, IsOnWhenItsSettingCannotBeRead) {
  KeyValueStore::Instance().Set(Settings::AudioSetting, R"({"Music":fal)");
  audio.Setup();
  EXPECT_TRUE(audio.GetSetting().Music);
  EXPECT_TRUE(audio.IsSoundPlaying("MUSIC"));
}

// The first one is asked for before its file is decoded.
TEST_F(Audio, EffectsPlayToTheirEndAndLoopsUntilTheyAreStopped) {
  audio.Setup();
  // A second Setup must not disturb the sounds that follow.
  audio.Setup();
  audio.Play("COIN-LOOP");
  for (int i = 0; i < 2; ++i) {
    audio.Play("TAP");
    EXPECT_TRUE(audio.IsSoundPlaying("TAP"));
    // Runs the event loop while waiting, for five seconds at most, so the effect has to end by
    // itself.
    EXPECT_TRUE(QTest::qWaitFor([&] { return !audio.IsSoundPlaying("TAP"); }));
  }
  EXPECT_TRUE(audio.IsSoundPlaying("COIN-LOOP"));
  audio.Stop("COIN-LOOP");
  EXPECT_FALSE(audio.IsSoundPlaying("COIN-LOOP"));
}

TEST_F(Audio, StartsNothingThatIsUnknownOrSwitchedOffInTheStore) {
  KeyValueStore::Instance().Set(Settings::MusicOff, 1);
  audio.Setup();
  audio.Play("");
  // Names are case-sensitive: "tap" is unknown and is passed over, while "TAP" plays.
  audio.Play("tap");
  audio.PlayOneShot("tap");
  audio.PlayFromSoundGroup("TAP");
  audio.Play("TAP");
  EXPECT_FALSE(audio.IsSoundPlaying("MUSIC"));
  EXPECT_TRUE(audio.IsSoundPlaying("TAP"));
  audio.Stop("TAP");
  // Set after Setup and still obeyed, so this switch is read when a sound is asked for. TAP was
  // stopped just before, so that the older sound cannot be mistaken for a new one.
  KeyValueStore::Instance().Set(Settings::SfxOff, 1);
  audio.Play("TAP");
  EXPECT_FALSE(audio.IsSoundPlaying("TAP"));
}

TEST_F(Audio, GiftsAreHeardWhenTheyFlyAndWhenTheyLand) {
  QStringList asked;
  audio.onAsked = [&](const QString& name) { asked.append(name); };
  audio.PlayRealtimeGiftSend(RealtimeGiftType::Punch);
  audio.PlayRealtimeGiftHit(RealtimeGiftType::Tomato);
  // A type without a sound of its own, be it 0, 7 or None, asks for nothing, not even an empty
  // name.
  audio.PlayRealtimeGiftSend(RealtimeGiftType(0));
  audio.PlayRealtimeGiftHit(RealtimeGiftType(7));
  audio.PlayRealtimeGiftHit(RealtimeGiftType::None);
  EXPECT_THAT(asked, ElementsAre("FIGHT-SEND", "TOMATO-HIT"));
}
