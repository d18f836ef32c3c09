#pragma once

#include <deque>
#include <memory>

#include "engine/ICommand.h"
#include "platform/Event.h"

// The steps of one offline game that wait for their turn. One starts when the one before it has finished.
class CommandManager {
 public:
  Event<> CommandAdded;

  void AddCommand(std::shared_ptr<ICommand> command);
  int GetCommandNumber() { return commandNumber++; }
  void HandleCommands();  // once a frame: starts the next command, if it may
  bool IsEmpty() const { return commands.empty(); }
  void Close();  // drops what waits, and whatever a late callback still adds

 private:
  std::deque<std::shared_ptr<ICommand>> commands;
  std::shared_ptr<ICommand> lastCommand;
  int commandNumber = 0;
  bool isClosed = false;
};
