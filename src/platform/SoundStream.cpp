/*
 * Loops a long sound by passing a few buffers through the queue of one OpenAL source. The first
 * Fill opens the file and fills them all; later ones refill those that were played. Stop takes the
 * same mutex, so a Fill that comes after it does nothing.
 */
#include "platform/SoundStream.h"

#include <AL/al.h>

namespace {
constexpr int pieces = 4;
constexpr sf_count_t pieceFrames = 48000;  // about a second
}  // namespace

SoundStream::~SoundStream() {
  alDeleteBuffers(ALsizei(buffers.size()), buffers.constData());
}

bool SoundStream::Fill() {
  const std::lock_guard lock(mutex);
  if (stopped) return true;
  QList<unsigned> heard;
  if (!file) {
    file = std::make_unique<SoundFile>(path);
    stopped = !file->IsOpen();
    if (stopped) return false;
    buffers.resize(pieces);
    alGenBuffers(pieces, buffers.data());
    // New buffers go through the same loop as played ones.
    heard = buffers;
  } else {
    ALint count = 0;
    alGetSourcei(source, AL_BUFFERS_PROCESSED, &count);
    heard.resize(count);
    alSourceUnqueueBuffers(source, count, heard.data());
  }
  for (const unsigned buffer : heard) {
    if (!Read(buffer)) return false;
    alSourceQueueBuffers(source, 1, &buffer);
  }
  ALint state = AL_PLAYING;
  alGetSourcei(source, AL_SOURCE_STATE, &state);
  if (state != AL_PLAYING) alSourcePlay(source);  // at first, and after a pause in which nobody read on
  return true;
}

bool SoundStream::Read(unsigned buffer) {
  std::vector<short> samples = file->Read(pieceFrames);
  // Nothing left means the end, so the sound begins again; nothing after that either means that it
  // holds no samples.
  if (samples.empty()) {
    file->Rewind();
    samples = file->Read(pieceFrames);
  }
  file->Upload(buffer, samples);
  return !samples.empty();
}

void SoundStream::Stop() {
  const std::lock_guard lock(mutex);
  stopped = true;
  alSourceStop(source);
  // Takes the buffers off the source, since OpenAL doesn't delete those still in use.
  alSourcei(source, AL_BUFFER, 0);
}
