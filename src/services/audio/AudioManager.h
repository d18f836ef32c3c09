#pragma once

#include <QUrl>
#include <functional>

#include "platform/JsonRecord.h"
#include "platform/Sound.h"

enum class RealtimeGiftType;

struct AudioSetting {
  bool Music = true;
  bool SFX = true;

  JSON_FIELDS(AudioSetting, Music, SFX)
};

// Every sound of the game, by its name. A sound that is switched off plays on unheard, so that music goes on
// from where it is.
class AudioManager {
 public:
  static AudioManager& Instance();

  void Setup();  // does nothing the second time

  void Play(const QString& name);
  void PlayOneShot(const QString& name);  // over itself, when it comes quickly
  void Play(const QUrl& clip);            // a file, in place of the last one
  void PlayFromSoundGroup(const QString& groupName, double pitch = 1, double decibels = 0);
  void PlayRealtimeGiftSend(RealtimeGiftType type);
  void PlayRealtimeGiftHit(RealtimeGiftType type);
  void Stop(const QString& name);
  bool IsSoundPlaying(const QString& name) const;

  bool OnOffMusic();  // the new state
  bool OnOffSFX();
  AudioSetting GetSetting() const { return setting; }

  std::function<void(const QString& name)> onAsked;  // how tests hear what is played

 private:
  struct NamedSound {
    Sound::Group group = Sound::Group::SFX;
    Sound::Source source = 0;
    QList<Sound::Clip> clips;  // one of them is played
    int lastClip = -1;
  };

  void ReadSounds();
  void ApplySetting();
  void StoreSetting();
  const NamedSound* Asked(const QString& name);
  void PlayGift(RealtimeGiftType type, const char* moment);

  bool isSetup = false;
  AudioSetting setting;
  QHash<QString, NamedSound> soundDictionary;
  QHash<QString, NamedSound> rngSoundGroupDictionary;
  Sound::Source announcerAudioSource = 0;
  Sound sound;
};
