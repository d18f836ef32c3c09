#pragma once

#include <QUuid>
#include <functional>

struct StorePrice {
  double price = 0;
  QString text;  // as buyers read it
};

// A store that sells for real money.
class IStore {
 public:
  virtual ~IStore() = default;
  virtual bool IsActive() const = 0;
  virtual StorePrice PriceOf(const QString&) const { return {}; }  // of a sku; empty: it doesn't tell
  // Answers once, on the main thread, at once or later: the number of the order that the player has paid, or
  // none.
  using Paid = std::function<void(const QString& order)>;
  virtual void Buy(const QString& sku, Paid done) = 0;
};

// Stands in where there is no store: it sells nothing, and `refused` tells the player so. If the developer
// tool lets it grant, each order counts as paid.
class NoStore : public IStore {
 public:
  static inline bool grants = false;

  explicit NoStore(std::function<void()> refused) : refused(std::move(refused)) {}

  bool IsActive() const override { return true; }
  void Buy(const QString&, Paid done) override {
    if (!grants) refused();
    done(grants ? QUuid::createUuid().toString(QUuid::WithoutBraces) : QString());
  }

 private:
  const std::function<void()> refused;
};
