#pragma once

#include <QHash>
#include <QObject>
#include <QThreadPool>
#include <QTimer>
#include <cmath>
#include <memory>

class SoundStream;

// Plays many sounds at once, each with its own volume, pitch and loop, in groups whose volume can be set. The
// device is opened and files are decoded beside the main thread; a sound that is asked for before begins when
// it is ready. Music that loops is read while it plays. Without a device nothing is heard, and all else goes
// on.
class Sound : public QObject {
 public:
  enum class Group { Music, SFX };
  using Source = int;  // plays one clip at a time

  struct Clip {
    QString file;
    float volume = 1;
    float pitch = 1;
    bool loop = false;
  };

  static double Gain(double decibels) { return std::pow(10, decibels / 20); }

  ~Sound() override;

  void Open();
  void Decode(const QString& file);  // ahead of its first use, which else does it
  Source AddSource(Group group);

  void Play(Source source, const Clip& clip);       // from its start
  void PlayOneShot(Group group, const Clip& clip);  // over whatever else plays
  void Stop(Source source);
  bool IsPlaying(Source source) const;
  void SetVolume(Group group, double decibels);

 private:
  struct Voice {
    Group group;
    Clip clip;
    bool waiting = false;  // for the device or for its file
    unsigned id = 0;
    std::shared_ptr<SoundStream> stream = nullptr;  // while music plays

    bool IsMusic() const { return group == Group::Music && clip.loop; }
  };

  void OnOpened();
  void StartDecoding(const QString& file);
  void OnDecoded(const QString& file, unsigned buffer);
  void Start(Voice& voice);
  void StartStream(Voice& voice);
  static void EndStream(Voice& voice);
  void ReadOn();
  float GainOf(const Voice& voice) const { return voice.clip.volume * volumes[int(voice.group)]; }

  bool opened = false;
  float volumes[2] = {1, 1};
  QList<Voice> voices;
  QList<Source> oneShots;
  int nextOneShot = 0;
  QHash<QString, unsigned> buffers;  // 0 until a file is decoded
  QThreadPool workers;
  QTimer reading;
};
