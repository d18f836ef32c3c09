#pragma once

#include "platform/Event.h"
#include "platform/ServiceLocator.h"

// How a voice is recorded and cleaned. What a service doesn't have, it passes over.
struct VoiceSettingDebug {
  int samplingRate = 24000;   // Hz
  int frameDuration = 20000;  // microseconds
  int bitrate = 30000;
  double amplificationFactor = 1;
  bool aec = true;  // echo cancellation
  int reverseStreamDelayMs = 120;
  bool aecHighPass = false;
  bool agc = true;  // automatic gain
  int agcCompressionGain = 9;
  int agcTargetLevel = 3;
  bool highPass = false;
  bool noiseSuppression = true;
  bool vad = true;  // sends only while somebody speaks
};

// The voice service: the players of a room hear each other talk. In its room, each has a number.
class IVoice : public IService {
 public:
  Event<int> Joined;         // with the own number
  Event<int> SpeakerLinked;  // this player can be heard from now on
  Event<int> SpeakerLeft;
  Event<const QString&> Disconnected;  // why the room was lost, or never reached

  virtual bool HasMicrophone() const = 0;

  // The player is in one room at a time. A new one starts with the usual setting and nobody muted.
  virtual void JoinOrCreateRoom(const QString& host, int port, const QString& room, int maxPlayers) = 0;
  virtual void Leave() = 0;
  virtual void Transmit(bool on) = 0;
  virtual void Mute(int player, bool muted) = 0;  // also one who is not linked yet
  virtual void Apply(const VoiceSettingDebug& setting) = 0;
};
