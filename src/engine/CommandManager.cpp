#include "engine/CommandManager.h"

#include "platform/GlobalLogger.h"

void CommandManager::AddCommand(std::shared_ptr<ICommand> command) {
  if (isClosed) return;
  commands.push_back(std::move(command));
  CommandAdded.Raise();
}

void CommandManager::HandleCommands() {
  if (commands.empty() || (lastCommand && !lastCommand->IsFinished())) return;
  lastCommand = std::move(commands.front());
  commands.pop_front();
  GlobalLogger::Log([this] { return lastCommand->ToString(); });
  lastCommand->Execute();
}

void CommandManager::Close() {
  isClosed = true;
  commands.clear();
}
