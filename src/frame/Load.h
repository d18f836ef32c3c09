#pragma once

#include <QProperty>
#include <memory>

// A wait of a screen for answers. It shows the screen's mark as long as a copy of it lives, whichever way the
// wait ends; what rests meanwhile (scrolling, buttons) is bound to the mark. It is false once a newer one has
// begun or the screen is gone: then its answers change nothing.
class Load {
 public:
  explicit operator bool() const { return !end->mark.expired(); }

 private:
  friend class Loads;
  struct End {
    std::weak_ptr<QProperty<bool>> mark;
    ~End() {
      if (const auto shown = mark.lock()) *shown = false;
    }
  };
  explicit Load(const std::shared_ptr<QProperty<bool>>& mark) : end(new End{mark}) {}

  std::shared_ptr<const End> end;
};

// The loads that share a mark. It stands in the screen, below the mark.
class Loads {
 public:
  explicit Loads(QProperty<bool>& mark) : mark(mark) {}

  Load Begin() {
    latest.reset(&mark, [](auto*) {});  // ends what the one before points to
    mark = true;
    return Load(latest);
  }

 private:
  QProperty<bool>& mark;
  std::shared_ptr<QProperty<bool>> latest;
};
