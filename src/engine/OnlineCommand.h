#pragma once

#include "engine/ILudoGameViewPort.h"

// A step of an online match, shown by the view. The next one starts when it has finished.
class OnlineCommand : public std::enable_shared_from_this<OnlineCommand> {
 public:
  virtual ~OnlineCommand() = default;
  virtual void Execute(ILudoGameViewPort& ludoGameView) = 0;
  bool IsFinished() const { return executed; }

 protected:
  void Finish();
  ILudoGameViewPort::Action DoneAction();

 private:
  bool executed = false;
};
