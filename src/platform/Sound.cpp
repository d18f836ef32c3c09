#include "platform/Sound.h"

#include <AL/al.h>
#include <AL/alc.h>
#include <sndfile.h>

#include <QFile>
#include <vector>

#include "platform/GlobalLogger.h"

namespace {

constexpr int mostOneShots = 16;
constexpr double loudness = 3.5;  // decibels; the device's own limiter holds the highest peaks
constexpr sf_count_t mostFrames = sf_count_t(48000) * 600;  // a downloaded file may claim anything

bool OpenDevice() {
  ALCdevice* device = alcOpenDevice(nullptr);
  ALCcontext* context = device ? alcCreateContext(device, nullptr) : nullptr;
  return context && alcMakeContextCurrent(context);
}

void CloseDevice() {
  ALCcontext* context = alcGetCurrentContext();
  ALCdevice* device = alcGetContextsDevice(context);
  alcMakeContextCurrent(nullptr);
  alcDestroyContext(context);
  alcCloseDevice(device);
}

QFile& FileOf(void* data) {
  return *static_cast<QFile*>(data);
}

// How libsndfile reads a file that may lie among the resources.
SF_VIRTUAL_IO Reader() {
  SF_VIRTUAL_IO reader{};
  reader.get_filelen = [](void* data) -> sf_count_t { return FileOf(data).size(); };
  reader.seek = [](sf_count_t offset, int whence, void* data) -> sf_count_t {
    QFile& file = FileOf(data);
    const qint64 from = whence == SEEK_SET ? 0 : whence == SEEK_CUR ? file.pos() : file.size();
    return file.seek(from + offset) ? file.pos() : -1;
  };
  reader.read = [](void* to, sf_count_t count, void* data) -> sf_count_t {
    return FileOf(data).read(static_cast<char*>(to), count);
  };
  reader.tell = [](void* data) -> sf_count_t { return FileOf(data).pos(); };
  return reader;
}

// 0 when the file can't be read as a sound.
ALuint Buffer(const QString& path) {
  QFile file(path);
  if (!file.open(QIODevice::ReadOnly)) return 0;
  SF_VIRTUAL_IO reader = Reader();
  SF_INFO info{};
  SNDFILE* sound = sf_open_virtual(&reader, SFM_READ, &info, &file);
  if (!sound) return 0;
  const bool fits = info.channels <= 2 && info.frames <= mostFrames;
  std::vector<short> samples(fits ? size_t(info.frames * info.channels) : 0);
  const sf_count_t frames = fits ? sf_readf_short(sound, samples.data(), info.frames) : 0;
  sf_close(sound);
  if (frames <= 0) return 0;

  ALuint buffer = 0;
  alGenBuffers(1, &buffer);
  alBufferData(buffer, info.channels == 1 ? AL_FORMAT_MONO16 : AL_FORMAT_STEREO16, samples.data(),
               ALsizei(frames * info.channels * sizeof(short)), info.samplerate);
  return buffer;
}

}  // namespace

Sound::~Sound() {
  workers.clear();
  workers.waitForDone();
  if (alcGetCurrentContext()) CloseDevice();
}

void Sound::Open() {
  for (int i = 0; i < mostOneShots; ++i) oneShots.append(AddSource(Group::SFX));
  workers.start([this] {
    const bool good = OpenDevice();
    QMetaObject::invokeMethod(
        this, [this, good] { good ? OnOpened() : GlobalLogger::LogWarning("No sound device"); });
  });
}

void Sound::OnOpened() {
  opened = true;
  alListenerf(AL_GAIN, float(Gain(loudness)));
  for (Voice& voice : voices) alGenSources(1, &voice.id);
  for (const QString& file : buffers.keys()) StartDecoding(file);
}

void Sound::Decode(const QString& file) {
  if (buffers.contains(file)) return;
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
  voice.clip = clip;
  voice.waiting = true;
  Decode(clip.file);
  if (buffers.value(clip.file)) Start(voice);
}

void Sound::PlayOneShot(Group group, const Clip& clip) {
  if (oneShots.isEmpty()) return;
  const Source source = oneShots[nextOneShot++ % mostOneShots];  // the one that began first makes room
  voices[source].group = group;
  Play(source, clip);
}

void Sound::Start(Voice& voice) {
  voice.waiting = false;
  alSourceStop(voice.id);
  alSourcei(voice.id, AL_BUFFER, ALint(buffers[voice.clip.file]));
  alSourcei(voice.id, AL_LOOPING, voice.clip.loop);
  alSourcef(voice.id, AL_PITCH, voice.clip.pitch);
  alSourcef(voice.id, AL_GAIN, GainOf(voice));
  alSourcePlay(voice.id);
}

void Sound::Stop(Source source) {
  voices[source].waiting = false;
  if (opened) alSourceStop(voices[source].id);
}

bool Sound::IsPlaying(Source source) const {
  ALint state = AL_STOPPED;
  if (opened) alGetSourcei(voices[source].id, AL_SOURCE_STATE, &state);
  return voices[source].waiting || state == AL_PLAYING;
}

void Sound::SetVolume(Group group, double decibels) {
  volumes[int(group)] = float(Gain(decibels));
  for (const Voice& voice : voices)
    if (opened && voice.group == group) alSourcef(voice.id, AL_GAIN, GainOf(voice));
}
