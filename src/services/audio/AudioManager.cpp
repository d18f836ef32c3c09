/*
 * Plays the game's sounds by name from a table that Setup reads; before Setup the tables are empty
 * and named sounds stay silent. Entries without a group land in soundDictionary and pass through
 * Asked, which may refuse them, while entries with a group land in rngSoundGroupDictionary and get
 * a recording drawn. The two switches in AudioSetting change the volume of a mixer group and are
 * stored; they stop no source.
 */
#include "services/audio/AudioManager.h"

#include <QQmlFile>
#include <QRandomGenerator>

#include "model/RealtimeGiftType.h"
#include "platform/EnumName.h"
#include "platform/SafeFile.h"
#include "platform/Settings.h"

namespace {

// An entry of the table of sounds.
struct SoundData {
  QStringList files;
  bool loop = false;
  float volume = 1;
  float pitch = 1;
  QString group;  // set when one of several files is picked
  QString mixer;

  JSON_FIELDS(SoundData, files, loop, volume, pitch, group, mixer)
};

}  // namespace

AudioManager& AudioManager::Instance() {
  static AudioManager manager;
  return manager;
}

void AudioManager::Setup() {
  if (std::exchange(isSetup, true)) return;
  ReadSounds();
  announcerAudioSource = sound.AddSource(Sound::Group::SFX);
  sound.Open();
  Guarded("audio setting", [&] {
    const QString stored = KeyValueStore::Instance().Get(Settings::AudioSetting);
    if (!stored.isEmpty()) setting = FromJsonText<AudioSetting>(stored);
  });
  ApplySetting();
  // Comes after ApplySetting, so that music which is switched off starts unheard and can be
  // switched on later.
  Play("MUSIC");
}

void AudioManager::ReadSounds() {
  const QString folder = ":/assets/";
  const auto table =
      FromJsonText<OrderedMap<QString, SoundData>>(*SafeFile::Read(folder + "sounds/sounds.json"));
  // An entry with a group is filed under that group's name alone, so Play can't find it by its
  // own; a second entry of the same group would replace the first.
  for (const auto& [name, data] : table) {
    NamedSound entry;
    entry.group = data.mixer == "Music" ? Sound::Group::Music : Sound::Group::SFX;
    entry.source = sound.AddSource(entry.group);
    for (const QString& file : data.files) {
      entry.clips.append({folder + file, data.volume, data.pitch, data.loop});
      if (entry.group != Sound::Group::Music) sound.Decode(entry.clips.last().file);
    }
    (data.group.isEmpty() ? soundDictionary[name] : rngSoundGroupDictionary[data.group]) = entry;
  }
}

void AudioManager::Play(const QString& name) {
  const NamedSound* named = Asked(name);
  if (named) sound.Play(named->source, named->clips.first());
}

void AudioManager::PlayOneShot(const QString& name) {
  const NamedSound* named = Asked(name);
  if (named) sound.PlayOneShot(named->group, named->clips.first());
}

void AudioManager::Play(const QUrl& clip) {
  if (onAsked) onAsked(clip.toString());
  if (isSetup && KeyValueStore::Instance().Get(Settings::SfxOff) != 1)
    sound.Play(announcerAudioSource, {QQmlFile::urlToLocalFileOrQrc(clip)});
}

// Any of its recordings but the last one.
void AudioManager::PlayFromSoundGroup(const QString& groupName, double pitch, double decibels) {
  if (onAsked) onAsked(groupName);
  const auto group = rngSoundGroupDictionary.find(groupName);
  if (group == rngSoundGroupDictionary.end()) return;
  const int count = int(group->clips.size());
  // A step of 1 to count - 1 can't come back to the same clip: with three clips and lastClip 2,
  // the sum is 3 or 4, which wraps to 0 or 1. A single clip takes step 1 and wraps to 0.
  group->lastClip += 1 + QRandomGenerator::global()->bounded(std::max(1, count - 1));
  group->lastClip %= count;
  // A copy, so that the factors don't pile up in the table from one call to the next.
  Sound::Clip clip = group->clips[group->lastClip];
  clip.pitch *= float(pitch);
  clip.volume *= float(Sound::Gain(decibels));
  sound.Play(group->source, clip);
}

void AudioManager::PlayRealtimeGiftSend(RealtimeGiftType type) {
  PlayGift(type, "-SEND");
}

void AudioManager::PlayRealtimeGiftHit(RealtimeGiftType type) {
  PlayGift(type, "-HIT");
}

void AudioManager::PlayGift(RealtimeGiftType type, const char* moment) {
  if (type == RealtimeGiftType::None || EnumName(type).isEmpty()) return;
  // Punch is filed as FIGHT, so its hit asks for FIGHT-HIT; other types use their own name in
  // capitals.
  Play((type == RealtimeGiftType::Punch ? "FIGHT" : EnumName(type).toUpper()) + moment);
}

void AudioManager::Stop(const QString& name) {
  // The test comes first because operator[] would add an empty entry for an unknown name.
  if (soundDictionary.contains(name)) sound.Stop(soundDictionary[name].source);
}

bool AudioManager::IsSoundPlaying(const QString& name) const {
  return soundDictionary.contains(name) && sound.IsPlaying(soundDictionary[name].source);
}

bool AudioManager::OnOffMusic() {
  setting.Music = !setting.Music;
  ApplySetting();
  GlobalLogger::Log(setting.Music ? "AUDIO ON: True" : "AUDIO OFFF: True");
  StoreSetting();
  return setting.Music;
}

bool AudioManager::OnOffSFX() {
  setting.SFX = !setting.SFX;
  ApplySetting();
  StoreSetting();
  return setting.SFX;
}

void AudioManager::ApplySetting() {
  sound.SetVolume(Sound::Group::Music, setting.Music ? 0 : -80);
  sound.SetVolume(Sound::Group::SFX, setting.SFX ? 0 : -80);
}

void AudioManager::StoreSetting() {
  KeyValueStore::Instance().Set(Settings::AudioSetting, ToJsonText(setting));
  KeyValueStore::Instance().Save();
}

// The named sound, unless it must not start now.
const AudioManager::NamedSound* AudioManager::Asked(const QString& name) {
  if (onAsked) onAsked(name);
  const auto named = soundDictionary.constFind(name);
  if (named == soundDictionary.constEnd()) return nullptr;
  const bool isMusic = named->group == Sound::Group::Music;
  // These keys are apart from AudioSetting: a value of 1 keeps a sound from starting at all, where
  // the setting only mutes it.
  if (KeyValueStore::Instance().Get(isMusic ? Settings::MusicOff : Settings::SfxOff) == 1) return nullptr;
  // Music that is already playing is refused, so asking again doesn't restart it; effects may
  // start anew.
  return isMusic && sound.IsPlaying(named->source) ? nullptr : &*named;
}
