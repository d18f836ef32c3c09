#pragma once

#include <QRandomGenerator>
#include <QString>

namespace server {

// What a request meets instead of the usual answer.
struct Disturbance {
  int status = 0;  // 0: the usual answer, after the delay
  QString body{};
  int delay = 0;            // milliseconds
  bool isHeldBack = false;  // until the server is calm again
  bool cut = false;         // the connection breaks
  int times = 1;
  bool carriedOut = false;  // what was asked for is done all the same
};

// A server on a bad day: it loses answers, before and after the work, takes its time, and tells some things
// twice. The same seed does the same again.
class Carelessness {
 public:
  // It befalls so many of a hundred answers.
  Carelessness(int percent, quint32 seed, int longestDelay = 6000)
      : percent(percent), longestDelay(longestDelay), chance(seed) {}

  Disturbance Next();
  bool TellsTwice() { return Strikes(); }

 private:
  bool Strikes() { return chance.bounded(100) < percent; }

  int percent;
  int longestDelay;  // milliseconds
  QRandomGenerator chance;
};

}  // namespace server
