#pragma once

#include <QAudioSink>
#include <QAudioSource>
#include <functional>
#include <map>
#include <memory>

#include "platform/IVoice.h"

// The microphone, and a loudspeaker for each player who is heard. Samples are whole numbers of 16 bits, one
// after the other. Without a device nothing is recorded or heard, and all else goes on.
class VoiceSound {
 public:
  using OnSamples = std::function<void(const QByteArray& samples)>;

  virtual ~VoiceSound() = default;

  virtual bool HasMicrophone() const;
  virtual void Record(const VoiceSettingDebug& setting, OnSamples onSamples);
  virtual void StopRecording() { microphone.reset(); }
  virtual void Play(int player, int samplingRate, const QByteArray& samples);
  void Release(int player) { speakers.erase(player); }
  void ReleaseAll() { speakers.clear(); }

 private:
  struct Speaker {
    std::unique_ptr<QAudioSink> sink;
    QIODevice* input = nullptr;
  };

  std::unique_ptr<QAudioSource> microphone;
  std::map<int, Speaker> speakers;
};
