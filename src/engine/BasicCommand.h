#pragma once

#include <utility>

#include "engine/ICommand.h"

class BasicCommand : public ICommand {
 public:
  bool IsFinished() const override { return isFinished; }
  void RegisterOnComplete(std::function<void()> action) override { onComplete = std::move(action); }

 protected:
  void Finish() {
    if (std::exchange(isFinished, true)) return;
    if (onComplete) onComplete();
  }

 private:
  std::function<void()> onComplete;
  bool isFinished = false;
};
