#pragma once

#include <QString>
#include <functional>

// One step of an offline game.
class ICommand {
 public:
  virtual ~ICommand() = default;
  virtual bool IsFinished() const = 0;
  virtual void RegisterOnComplete(std::function<void()> onComplete) = 0;
  virtual void Execute() = 0;
  virtual QString ToString() const = 0;  // for the log
};
