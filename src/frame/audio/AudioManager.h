#pragma once
// TEMPORARY stand-in
#include <QString>
struct AudioSetting {
  bool Music = true, SFX = true;
};
class AudioManager {
 public:
  static AudioManager& Instance() {
    static AudioManager a;
    return a;
  }
  void Setup() {}
  void Play(const QString&) {}
  void Stop(const QString&) {}
  bool OnOffMusic() { return true; }
  bool OnOffSFX() { return true; }
  AudioSetting GetSetting() { return {}; }
};
