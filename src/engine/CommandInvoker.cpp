#include "engine/CommandInvoker.h"

#include "platform/GameClock.h"

void CommandInvoker::Setup(std::shared_ptr<CommandManager> manager) {
  commandManager = std::move(manager);
  commandManager->CommandAdded.Add(this, [this] { Start(); });
  Start();
}

void CommandInvoker::Start() {
  if (isRunning) return;
  isRunning = true;
  Clock().NextFrame(this, [this] { RunFrame(); });
}

void CommandInvoker::RunFrame() {
  isRunning = !commandManager->IsEmpty();
  if (!isRunning) return;
  Clock().NextFrame(this, [this] { RunFrame(); });  // before a command that may fail
  commandManager->HandleCommands();
}
