#pragma once

#include <QString>
#include <functional>

// A network of rewarded adverts. It answers on the main thread, at once or later, and may stay silent.
class IAdNetwork {
 public:
  struct Reactions {
    std::function<void()> shown;
    std::function<void(bool watched)> closed;  // watched to the end, or closed early
    std::function<void(const QString& error)> failed;
  };

  virtual ~IAdNetwork() = default;
  virtual void Start(const QString& appKey) = 0;
  virtual void Prepare(const QString& place, std::function<void(bool ready)> done) = 0;
  virtual bool IsReady(const QString& place) const = 0;
  virtual void Show(const QString& place, Reactions reactions) = 0;
  // Shows the form of consent where the law asks for one; `anew` forgets an earlier answer.
  virtual void RequestConsent(bool anew, std::function<void(const QString& error)> done) = 0;
};
