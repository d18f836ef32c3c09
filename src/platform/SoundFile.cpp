/*
 * Decodes sound files with libsndfile, which reads them through callbacks on a QFile, so that
 * paths among Qt's resources work too. The constructor opens the file, Read decodes the next
 * frames, and Upload copies samples into an OpenAL buffer.
 */
#include "platform/SoundFile.h"

#include <AL/al.h>

namespace {

QFile& FileOf(void* data) {
  return *static_cast<QFile*>(data);
}

SF_VIRTUAL_IO Reader() {
  SF_VIRTUAL_IO reader{};
  reader.get_filelen = [](void* data) -> sf_count_t { return FileOf(data).size(); };
  reader.seek = [](sf_count_t offset, int whence, void* data) -> sf_count_t {
    QFile& file = FileOf(data);
    // From the end of a file of 100 bytes, an offset of -10 leads to 90.
    const qint64 from = whence == SEEK_SET ? 0 : whence == SEEK_CUR ? file.pos() : file.size();
    return file.seek(from + offset) ? file.pos() : -1;
  };
  reader.read = [](void* to, sf_count_t count, void* data) -> sf_count_t {
    return FileOf(data).read(static_cast<char*>(to), count);
  };
  reader.tell = [](void* data) -> sf_count_t { return FileOf(data).pos(); };
  return reader;
}

}  // namespace

SoundFile::SoundFile(const QString& path) : file(path) {
  if (!file.open(QIODevice::ReadOnly)) return;
  SF_VIRTUAL_IO reader = Reader();
  // libsndfile keeps the pointer to the file for its callbacks, so the object must stay where it
  // is.
  sound = sf_open_virtual(&reader, SFM_READ, &info, &file);
  // Upload knows only mono and stereo.
  if (sound && info.channels > 2) sf_close(std::exchange(sound, nullptr));
}

SoundFile::~SoundFile() {
  if (sound) sf_close(sound);
}

std::vector<short> SoundFile::Read(sf_count_t frames) {
  // A frame has one sample for each channel: 48000 stereo frames are 96000 samples.
  std::vector<short> samples(size_t(frames) * size_t(info.channels));
  const sf_count_t read = sf_readf_short(sound, samples.data(), frames);
  samples.resize(size_t(std::max<sf_count_t>(read, 0)) * size_t(info.channels));
  return samples;
}

void SoundFile::Upload(unsigned buffer, const std::vector<short>& samples) const {
  alBufferData(buffer, info.channels == 1 ? AL_FORMAT_MONO16 : AL_FORMAT_STEREO16, samples.data(),
               ALsizei(samples.size() * sizeof(short)), info.samplerate);
}
