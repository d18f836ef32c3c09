#pragma once

#include <QList>
#include <mutex>

#include "platform/SoundFile.h"

// A long sound that plays over and over and is read meanwhile, so that only its next seconds take memory.
class SoundStream {
 public:
  SoundStream(const QString& path, unsigned source) : path(path), source(source) {}
  SoundStream(const SoundStream&) = delete;
  SoundStream& operator=(const SoundStream&) = delete;
  ~SoundStream();

  bool Fill();  // beside the main thread, at least each second; false when the file can't be played
  void Stop();

 private:
  bool Read(unsigned buffer);

  const QString path;
  const unsigned source;
  std::mutex mutex;
  bool stopped = false;
  std::unique_ptr<SoundFile> file;
  QList<unsigned> buffers;
};
