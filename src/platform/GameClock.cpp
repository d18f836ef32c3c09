#include "platform/GameClock.h"

#include <algorithm>
#include <limits>
#include <vector>

#include "platform/Guarded.h"

GameClock& GameClock::Instance() {
  static GameClock clock;
  return clock;
}

GameClock::Id GameClock::Delay(QObject* owner, double seconds, Call call, Pace pace) {
  return Add(pace, {0, owner, 0, seconds, QEasingCurve::Linear, {}, std::move(call)});
}

GameClock::Id GameClock::Every(QObject* owner, double first, double interval, Call call, Pace pace) {
  return Add(pace, {0, owner, 0, first, QEasingCurve::Linear, {}, std::move(call), interval});
}

GameClock::Id GameClock::Tween(QObject* owner, double seconds, const QEasingCurve& curve, Step step,
                               Call done, Pace pace) {
  return Add(pace, {0, owner, 0, seconds, curve, std::move(step), std::move(done)});
}

void GameClock::NextFrame(QObject* owner, Call call) {
  frameCalls.emplace_back(owner, std::move(call));
  if (onWake) onWake();
}

void GameClock::Cancel(const QObject* owner) {
  for (Line& line : lines)
    std::erase_if(line.entries, [owner](const auto& item) { return item.second.owner == owner; });
  for (auto& [frameOwner, call] : frameCalls)
    if (frameOwner == owner) frameOwner.clear();
}

void GameClock::Cancel(Id id) {
  for (Line& line : lines)
    std::erase_if(line.entries, [id](const auto& item) { return item.second.id == id; });
}

void GameClock::SetScale(double newScale) {
  CatchUp();
  scale = newScale;
  if (onWake) onWake();
}

void GameClock::Advance(double realSeconds) {
  RunFrameCalls();
  double wait = 0;
  while (Line* line = NextLine(realSeconds, &wait)) {
    Pass(wait);
    realSeconds -= wait;
    RunFirst(*line);
  }
  Pass(realSeconds);
  StepRunningTweens();
}

bool GameClock::Moving() const {
  if (!frameCalls.empty()) return true;
  for (const Line& line : lines)
    for (const auto& [end, entry] : line.entries)
      if (entry.step && entry.owner && RateOf(line) > 0) return true;
  return false;
}

std::optional<double> GameClock::UntilNext() const {
  double wait = 0;
  const bool found = const_cast<GameClock*>(this)->NextLine(std::numeric_limits<double>::infinity(), &wait);
  return found ? std::optional(wait) : std::nullopt;
}

QDateTime GameClock::UtcNow() const {
  if (!utcStart) return QDateTime::currentDateTimeUtc();
  return utcStart->addMSecs(qRound64(Now(Pace::Real) * 1000));
}

void GameClock::SetUtcNow(const QDateTime& now) {
  utcStart = now.toUTC().addMSecs(-qRound64(Now(Pace::Real) * 1000));
}

GameClock::Id GameClock::Add(Pace pace, Entry entry) {
  CatchUp();
  Line& line = lines[int(pace)];
  const Id id = entry.id = ++lastId;
  entry.start = line.now;
  const double end = entry.start + std::max(0.0, entry.duration);
  line.entries.emplace(end, std::move(entry));
  if (onWake) onWake();
  return id;
}

void GameClock::RunFrameCalls() {
  for (size_t count = frameCalls.size(); count > 0 && !frameCalls.empty(); --count) {
    const auto [owner, call] = std::move(frameCalls.front());  // what it adds belongs to the next frame
    frameCalls.pop_front();
    if (owner) Guarded("frame", call);
  }
}

// The line whose first entry falls due first, if that is within so many real seconds.
GameClock::Line* GameClock::NextLine(double within, double* wait) {
  Line* next = nullptr;
  for (Line& line : lines) {
    if (line.entries.empty() || RateOf(line) <= 0) continue;
    const double due = std::max(0.0, (line.entries.begin()->first - line.now) / RateOf(line));
    if (due > within || (next && due == within)) continue;
    within = *wait = due;
    next = &line;
  }
  return next;
}

void GameClock::Pass(double realSeconds) {
  for (Line& line : lines) line.now += realSeconds * RateOf(line);
}

void GameClock::RunFirst(Line& line) {
  auto node = line.entries.extract(line.entries.begin());
  const Entry entry = node.mapped();
  line.now = std::max(line.now, node.key());  // what this call schedules counts from its own due time
  if (!entry.owner) return;
  if (entry.interval > 0) {
    node.mapped().start = node.key();
    node.key() += entry.interval;
    line.entries.insert(std::move(node));
  }
  if (entry.step) Guarded("tween", [&] { entry.step(1); });
  if (entry.owner && entry.done) Guarded("delayed call", entry.done);
}

void GameClock::StepRunningTweens() {
  for (const Line& line : lines) {
    std::vector<Entry> running;  // a step may add or cancel entries
    for (const auto& [end, entry] : line.entries)
      if (entry.step) running.push_back(entry);
    for (const Entry& entry : running) {
      if (!entry.owner || !Holds(line, entry.id)) continue;
      const double progress = entry.duration > 0 ? (line.now - entry.start) / entry.duration : 1;
      Guarded("tween", [&] { entry.step(entry.curve.valueForProgress(progress)); });
    }
  }
}

bool GameClock::Holds(const Line& line, Id id) const {
  return std::any_of(line.entries.begin(), line.entries.end(),
                     [id](const auto& item) { return item.second.id == id; });
}
