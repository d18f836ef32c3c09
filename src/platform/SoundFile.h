#pragma once

#include <sndfile.h>

#include <QFile>
#include <vector>

// A sound in a file, which may lie among the resources. Samples have 16 bits.
class SoundFile {
 public:
  explicit SoundFile(const QString& path);
  SoundFile(const SoundFile&) = delete;
  SoundFile& operator=(const SoundFile&) = delete;
  ~SoundFile();

  bool IsOpen() const { return sound; }
  sf_count_t Frames() const { return info.frames; }
  std::vector<short> Read(sf_count_t frames);  // fewer at the file's end
  void Rewind() { sf_seek(sound, 0, SEEK_SET); }
  void Upload(unsigned buffer, const std::vector<short>& samples) const;  // to the sound device

 private:
  QFile file;
  SF_INFO info{};
  SNDFILE* sound = nullptr;  // none when the file can't be read as a sound
};
