#pragma once

#include "platform/ServiceLocator.h"

// How a voice is recorded and cleaned.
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

// The voice chat of an online match: a service while that is open.
class IVoiceTuning : public IService {
 public:
  virtual void Apply(const VoiceSettingDebug& setting) = 0;
};
