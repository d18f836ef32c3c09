#pragma once

#include <QList>
#include <QObject>
#include <QPointer>
#include <functional>
#include <memory>

// One slot of typed handlers. A handler ends with its owner. An event reaches the handlers that were
// attached when it was raised, less those that ended meanwhile.
template <class... Args>
class Event {
 public:
  using Handler = std::function<void(Args...)>;

  void Add(QObject* owner, Handler handler) {
    handlers.removeIf([](const auto& entry) { return !entry->owner; });
    handlers.append(std::make_shared<Entry>(Entry{owner, std::move(handler)}));
  }
  // Drops every other handler.
  void Set(QObject* owner, Handler handler) {
    Clear();
    Add(owner, std::move(handler));
  }
  // Takes out the owner's latest handler.
  void Remove(const QObject* owner) {
    for (qsizetype i = handlers.size() - 1; i >= 0; --i) {
      if (handlers[i]->owner != owner) continue;
      handlers[i]->owner.clear();
      handlers.removeAt(i);
      return;
    }
  }
  void Clear() {
    for (const auto& entry : handlers) entry->owner.clear();
    handlers.clear();
  }
  bool IsEmpty() const {
    return std::none_of(handlers.begin(), handlers.end(),
                        [](const auto& entry) { return bool(entry->owner); });
  }

  void Raise(Args... args) const {
    const auto present = handlers;
    for (const auto& entry : present)
      if (entry->owner) entry->handler(args...);
  }

 private:
  struct Entry {
    QPointer<QObject> owner;
    Handler handler;
  };
  QList<std::shared_ptr<Entry>> handlers;
};
