#include "engine/OnlineCommand.h"

#include "engine/OnlineCommandInvoker.h"

void OnlineCommand::Finish() {
  executed = true;
  if (ServiceLocator::Exists<OnlineCommandInvoker>())  // none after a full reset
    ServiceLocator::Find<OnlineCommandInvoker>()->HandleCommands();
}

ILudoGameViewPort::Action OnlineCommand::DoneAction() {
  return [self = shared_from_this()] { self->Finish(); };
}
