#pragma once

#include <QObject>
#include <memory>

#include "engine/CommandManager.h"

// Runs a game's commands, at most one a frame, and asks for no frames while none waits.
class CommandInvoker : public QObject {
 public:
  using QObject::QObject;
  void Setup(std::shared_ptr<CommandManager> manager);

 private:
  void Start();
  void RunFrame();

  std::shared_ptr<CommandManager> commandManager;
  bool isRunning = false;
};
