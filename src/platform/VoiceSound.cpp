/*
 * Records the microphone and plays the other voices, all as mono sound of 16 bits. Record cuts
 * what the device delivers into frames of equal length, amplifies them and passes them to the
 * callback. Play gives each player a sink of its own, made when his first samples come.
 */
#include "platform/VoiceSound.h"

#include <QAudioDevice>
#include <QMediaDevices>

static constexpr double longestDelay =
    0.3;  // seconds of sound that wait to be heard; what comes beyond is lost

static QAudioFormat FormatOf(int samplingRate) {
  QAudioFormat format;
  format.setSampleRate(samplingRate);
  format.setChannelCount(1);
  format.setSampleFormat(QAudioFormat::Int16);
  return format;
}

static void Amplify(QByteArray& samples, double factor) {
  auto* sample = reinterpret_cast<qint16*>(samples.data());
  // Two bytes make a sample. Loud ones are held at the limit: 20000 times 2 gives 32767, as 40000
  // doesn't fit.
  for (auto* end = sample + samples.size() / 2; sample != end; ++sample)
    *sample = qint16(std::clamp(*sample * factor, -32768.0, 32767.0));
}

bool VoiceSound::HasMicrophone() const {
  return !QMediaDevices::defaultAudioInput().isNull();
}

void VoiceSound::Record(const VoiceSettingDebug& setting, OnSamples onSamples) {
  StopRecording();
  if (!HasMicrophone()) return;
  const QAudioFormat format = FormatOf(setting.samplingRate);
  microphone = std::make_unique<QAudioSource>(QMediaDevices::defaultAudioInput(), format);
  microphone->setBufferSize(2LL * format.bytesForDuration(setting.frameDuration));  // else it comes late
  QIODevice* recorded = microphone->start();
  if (!recorded) return microphone.reset();
  const auto send = [=, frame = format.bytesForDuration(setting.frameDuration),
                     waiting = QByteArray()]() mutable {
    // The device delivers pieces of any size, and the rest waits for the next: with frames of 1920
    // bytes, 3000 bytes give one frame and leave 1080.
    waiting += recorded->readAll();
    while (waiting.size() >= frame) {
      QByteArray samples = waiting.left(frame);
      waiting.remove(0, frame);
      Amplify(samples, setting.amplificationFactor);
      onSamples(samples);
    }
  };
  // With the microphone as its context, the connection ends when that is destroyed.
  QObject::connect(recorded, &QIODevice::readyRead, microphone.get(), send);
}

void VoiceSound::Play(int player, int samplingRate, const QByteArray& samples) {
  Speaker& speaker = speakers[player];
  // A sink keeps its sampling rate, so another rate needs a new one, as does a sink that has
  // stopped.
  if (!speaker.sink || speaker.sink->format().sampleRate() != samplingRate ||
      speaker.sink->state() == QAudio::StoppedState) {
    const QAudioDevice device = QMediaDevices::defaultAudioOutput();
    if (device.isNull()) return;
    const QAudioFormat format = FormatOf(samplingRate);
    speaker.sink = std::make_unique<QAudioSink>(device, format);
    // At 48 kHz, 0.3 seconds are 28800 bytes.
    speaker.sink->setBufferSize(format.bytesForDuration(qint64(longestDelay * 1e6)));
    speaker.input = speaker.sink->start();
  }
  // Samples are written whole or not at all.
  if (speaker.input && speaker.sink->bytesFree() >= samples.size()) speaker.input->write(samples);
}
