#pragma once

#include <QObject>
#include <functional>
#include <map>

// What the home screen opens without being asked: one thing after another, gifts before what is for sale, and
// nothing while the player is busy with something else. Of what is for sale one thing is enough: the rest
// waits for the next time that the player comes home.
class Unasked : public QObject {
 public:
  enum Rank { Gift, News, Offer };
  using Call = std::function<void()>;

  // What waits already under this name stays the only one.
  void Open(Rank rank, const QString& popup, Call open);

 private:
  void Next();

  std::map<std::pair<Rank, QString>, Call> waiting;
  double lastBusy = 0;
  bool hasOffered = false;
};
