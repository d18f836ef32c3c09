#pragma once

#include <QObject>
#include <QPointer>
#include <deque>

#include "engine/OnlineCommand.h"
#include "platform/ServiceLocator.h"

// Runs the commands of an online match one at a time, in the order in which they arrived. Each match has
// its own; the newest receives the commands. They wait until its panel is ready, and end with it.
class OnlineCommandInvoker : public QObject, public IService {
 public:
  OnlineCommandInvoker();

  void StartOnlineMatch(ILudoGameViewPort* view);  // the match panel
  void RegisterCommand(std::shared_ptr<OnlineCommand> command);
  void HandleCommands();

 private:
  std::deque<std::shared_ptr<OnlineCommand>> commands;
  std::shared_ptr<OnlineCommand> lastExecutedCommand;
  QPointer<QObject> panel;
  ILudoGameViewPort* ludoGameView = nullptr;
};
