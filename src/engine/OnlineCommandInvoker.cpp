#include "engine/OnlineCommandInvoker.h"

#include "model/EventBroker.h"

OnlineCommandInvoker::OnlineCommandInvoker() {
  Events()->RegisterOnlineGameCommand.Set(
      this, [this](std::shared_ptr<OnlineCommand> command) { RegisterCommand(std::move(command)); });
}

void OnlineCommandInvoker::StartOnlineMatch(ILudoGameViewPort* view) {
  ludoGameView = view;
  panel = dynamic_cast<QObject*>(view);
  HandleCommands();
}

void OnlineCommandInvoker::RegisterCommand(std::shared_ptr<OnlineCommand> command) {
  commands.push_back(std::move(command));
  HandleCommands();
}

void OnlineCommandInvoker::HandleCommands() {
  if (!panel || commands.empty() || (lastExecutedCommand && !lastExecutedCommand->IsFinished())) return;
  const std::shared_ptr<OnlineCommand> command = lastExecutedCommand = std::move(commands.front());
  commands.pop_front();
  command->Execute(*ludoGameView);
}
