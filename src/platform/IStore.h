#pragma once

#include <QString>
#include <functional>
#include <utility>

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
  // Answers once, on the main thread, at once or later: whether the player has paid and shall have it.
  virtual void Buy(const QString& sku, std::function<void(bool granted)> done) = 0;
};

// Stands in where there is no store: it sells nothing, and `refused` tells the player so. If the developer
// tool lets it grant, the server is told, which pays out what was bought, or refuses that.
class NoStore : public IStore {
 public:
  using Done = std::function<void(bool granted)>;
  using PayOut = std::function<void(const QString& sku, Done done)>;

  static inline bool grants = false;

  NoStore(PayOut payOut, std::function<void()> refused)
      : payOut(std::move(payOut)), refused(std::move(refused)) {}

  bool IsActive() const override { return true; }
  void Buy(const QString& sku, Done done) override {
    if (grants) return payOut(sku, std::move(done));
    refused();
    done(false);
  }

 private:
  const PayOut payOut;
  const std::function<void()> refused;
};
