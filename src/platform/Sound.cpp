/*
 * Plays clips through OpenAL, with one source for each voice. Workers open the device, decode
 * short sounds whole and fill the streams of looping music; what they find returns to the object's
 * own thread by invokeMethod, so voices and buffers are touched there alone. A voice whose device
 * or file isn't ready is marked as waiting, and OnOpened or OnDecoded starts it later.
 */
#include "platform/Sound.h"

#include <AL/al.h>
#include <AL/alc.h>
#include <AL/efx.h>

#include "platform/GlobalLogger.h"
#include "platform/SoundStream.h"

namespace {

constexpr int mostOneShots = 16;
// As a factor, 10^(3.5 / 20) is about 1.5.
constexpr double loudness = 3.5;  // decibels; the device's own limiter holds the highest peaks
// 28.8 million frames, ten minutes at 48 kHz; in stereo that is already some 115 MB of samples.
constexpr sf_count_t mostFrames = sf_count_t(48000) * 600;  // a downloaded file may claim anything

bool OpenDevice() {
  ALCdevice* device = alcOpenDevice(nullptr);
  // The first 0 asks for no sends, the second ends the list.
  const ALCint noEffects[] = {ALC_MAX_AUXILIARY_SENDS, 0, 0};  // each voice would keep room for them
  ALCcontext* context = device ? alcCreateContext(device, noEffects) : nullptr;
  return context && alcMakeContextCurrent(context);
}

void CloseDevice() {
  ALCcontext* context = alcGetCurrentContext();
  ALCdevice* device = alcGetContextsDevice(context);
  alcMakeContextCurrent(nullptr);
  alcDestroyContext(context);
  alcCloseDevice(device);
}

// 0 when the file can't be read as a sound.
ALuint Buffer(const QString& path) {
  SoundFile file(path);
  // The length is checked before Read reserves memory for it.
  if (!file.IsOpen() || file.Frames() > mostFrames) return 0;
  const std::vector<short> samples = file.Read(file.Frames());
  if (samples.empty()) return 0;
  ALuint buffer = 0;
  alGenBuffers(1, &buffer);
  file.Upload(buffer, samples);
  return buffer;
}

}  // namespace

// The order matters: a running worker may still use the device, and the streams delete their
// buffers as the voices go, so the context is closed last.
Sound::~Sound() {
  workers.clear();
  workers.waitForDone();
  voices.clear();
  if (alcGetCurrentContext()) CloseDevice();
}

void Sound::Open() {
  reading.callOnTimeout(this, &Sound::ReadOn);
  for (int i = 0; i < mostOneShots; ++i) oneShots.append(AddSource(Group::SFX));
  workers.start([this] {
    const bool good = OpenDevice();
    QMetaObject::invokeMethod(
        this, [this, good] { good ? OnOpened() : GlobalLogger::LogWarning("No sound device"); });
  });
}

// Catches up on what was asked for before there was a context: voices get their sources, waiting
// music starts, and files begin to decode. Other waiting voices start once their file is decoded.
void Sound::OnOpened() {
  opened = true;
  alListenerf(AL_GAIN, float(Gain(loudness)));
  for (Voice& voice : voices) {
    alGenSources(1, &voice.id);
    if (voice.waiting && voice.IsMusic()) StartStream(voice);
  }
  for (const QString& file : buffers.keys()) StartDecoding(file);
}

void Sound::Decode(const QString& file) {
  if (buffers.contains(file)) return;
  // The 0 marks the file as asked for, so that it isn't decoded twice. A file that fails keeps it
  // and isn't tried again.
  buffers[file] = 0;
  if (opened) StartDecoding(file);
}

void Sound::StartDecoding(const QString& file) {
  workers.start([this, file] {
    const ALuint buffer = Buffer(file);
    QMetaObject::invokeMethod(this, [this, file, buffer] { OnDecoded(file, buffer); });
  });
}

void Sound::OnDecoded(const QString& file, unsigned buffer) {
  if (!buffer) return GlobalLogger::LogError("Can't play " + file);
  buffers[file] = buffer;
  // Several voices may wait for one file; one that was given another clip meanwhile is passed
  // over.
  for (Voice& voice : voices)
    if (voice.waiting && voice.clip.file == file) Start(voice);
}

Sound::Source Sound::AddSource(Group group) {
  voices.append({group, {}});
  if (opened) alGenSources(1, &voices.last().id);
  return int(voices.size()) - 1;
}

void Sound::Play(Source source, const Clip& clip) {
  Voice& voice = voices[source];
  EndStream(voice);
  voice.clip = clip;
  voice.waiting = true;
  if (voice.IsMusic()) return StartStream(voice);
  Decode(clip.file);
  if (buffers.value(clip.file)) Start(voice);
}

void Sound::PlayOneShot(Group group, const Clip& clip) {
  if (oneShots.isEmpty()) return;
  // With 16 sources, the 17th sound takes the first one again.
  const Source source = oneShots[nextOneShot++ % mostOneShots];  // the one that began first makes room
  voices[source].group = group;
  Play(source, clip);
}

void Sound::StartStream(Voice& voice) {
  // The voice stays marked as waiting, and OnOpened comes back to it.
  if (!opened) return;
  voice.waiting = false;
  alSourcef(voice.id, AL_PITCH, voice.clip.pitch);
  alSourcef(voice.id, AL_GAIN, GainOf(voice));
  voice.stream = std::make_shared<SoundStream>(voice.clip.file, voice.id);
  ReadOn();
  reading.start(std::chrono::seconds(1));
}

void Sound::EndStream(Voice& voice) {
  // A worker may still hold the stream, which then lives until its Fill returns.
  if (voice.stream) std::exchange(voice.stream, nullptr)->Stop();
}

void Sound::ReadOn() {
  bool any = false;
  for (const Voice& voice : voices)
    if (voice.stream) {
      any = true;
      // The copied pointer keeps the stream alive, even if the voice lets go of it before the
      // worker's turn.
      workers.start([stream = voice.stream] {
        if (!stream->Fill()) GlobalLogger::LogError("Can't play the music");
      });
    }
  if (!any) reading.stop();
}

void Sound::Start(Voice& voice) {
  voice.waiting = false;
  // OpenAL refuses a new buffer while the source plays.
  alSourceStop(voice.id);
  alSourcei(voice.id, AL_BUFFER, ALint(buffers[voice.clip.file]));
  alSourcei(voice.id, AL_LOOPING, voice.clip.loop);
  alSourcef(voice.id, AL_PITCH, voice.clip.pitch);
  alSourcef(voice.id, AL_GAIN, GainOf(voice));
  alSourcePlay(voice.id);
}

void Sound::Stop(Source source) {
  voices[source].waiting = false;
  EndStream(voices[source]);
  if (opened) alSourceStop(voices[source].id);
}

// A sound that still waits counts as playing, and so does music for as long as it has a stream,
// even if its source has run dry.
bool Sound::IsPlaying(Source source) const {
  ALint state = AL_STOPPED;
  if (opened) alGetSourcei(voices[source].id, AL_SOURCE_STATE, &state);
  return voices[source].waiting || voices[source].stream || state == AL_PLAYING;
}

// At -20 decibels the group's factor is 0.1, so a clip of volume 0.5 plays at 0.05. The factor is
// kept without a device too, and applied when a voice starts.
void Sound::SetVolume(Group group, double decibels) {
  volumes[int(group)] = float(Gain(decibels));
  for (const Voice& voice : voices)
    if (opened && voice.group == group) alSourcef(voice.id, AL_GAIN, GainOf(voice));
}
