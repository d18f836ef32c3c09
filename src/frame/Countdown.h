#pragma once

#include <QDateTime>
#include <optional>

#include "platform/GameClock.h"
#include "platform/ViewValue.h"

// Writes the time that is left into a text of its screen, once a second. A new start ends the old one, and
// the last ends with the screen.
class Countdown : public QObject {
 public:
  using Call = GameClock::Call;

  // How many of the last fields are shown: LudoExtension::Countdown.
  explicit Countdown(QProperty<QString>& text, int fields = 4) : text(text), fields(fields) {}

  void Last(double seconds, Call ended);            // a span, which loses a second before it shows
  void Until(const QDateTime& moment, Call ended);  // looks at the server's clock each second
  void Stop() { Clock().Cancel(this); }

  // Whoever asks a server at the end may hear that nothing has changed yet, and start once more with the same
  // moment. That ends so many seconds after the last end, not at once.
  static constexpr double rest = 30;

 private:
  using Look = std::function<std::optional<double>()>;  // the seconds to show; none: it has ended
  void Start(Look look, Call ended);
  bool Show();
  void End();

  QProperty<QString>& text;
  const int fields;
  Look left;
  Call ended;
  double lastEnd = -rest;
};
