#pragma once

#include <QString>
#include <functional>

// A store that sells for real money.
class IStore {
 public:
  virtual ~IStore() = default;
  virtual bool IsActive() const = 0;
  // Answers once, on the main thread, at once or later: whether the player has paid and shall have it.
  virtual void Buy(const QString& sku, std::function<void(bool granted)> done) = 0;
};

// Stands in where there is no store: it sells nothing, unless the developer tool lets it grant.
class NoStore : public IStore {
 public:
  static inline bool grants = false;

  bool IsActive() const override { return true; }
  void Buy(const QString&, std::function<void(bool granted)> done) override { done(grants); }
};
