#pragma once

#include "engine/MatchMessages.h"
#include "engine/OnlineCommand.h"

// What the match view does about each message of the referee on the realtime server.

template <class ReceivedMessage, class Base = OnlineCommand>
class OnlineCommandFor : public Base {
 public:
  using Message = ReceivedMessage;
  explicit OnlineCommandFor(Message message) : message(std::move(message)) {}

 protected:
  const Message message;
};

// A wait is finished as soon as the view is ready for the player, who may then roll or move, or buy a
// re-roll instead. Only the first answer is sent.
class WaitingOnlineCommand : public OnlineCommand {
 protected:
  bool IsFirstAnswer() { return !std::exchange(doneParallelAction, true); }
  ILudoGameViewPort::Action CommandFinish(ILudoGameViewPort& view, const WaitMessage& wait);
  void OfferReroll(ILudoGameViewPort& view, const WaitMessage& wait);

 private:
  bool doneParallelAction = false;
};

class SelectPlayerTurnOnlineCommand : public OnlineCommandFor<ChangePlayerTurnMessage> {
 public:
  using OnlineCommandFor::OnlineCommandFor;
  void Execute(ILudoGameViewPort& ludoGameView) override;
};

class WaitForRollDiceOnlineCommand
    : public OnlineCommandFor<WaitForRollDiceNormalMessage, WaitingOnlineCommand> {
 public:
  using OnlineCommandFor::OnlineCommandFor;
  void Execute(ILudoGameViewPort& ludoGameView) override;
};

class RollDiceOnlineCommand : public OnlineCommandFor<RollDiceMessage> {
 public:
  using OnlineCommandFor::OnlineCommandFor;
  void Execute(ILudoGameViewPort& ludoGameView) override;
};

class WaitForMovePieceOnlineCommand : public OnlineCommandFor<WaitForMovePieceMessage, WaitingOnlineCommand> {
 public:
  using OnlineCommandFor::OnlineCommandFor;
  void Execute(ILudoGameViewPort& ludoGameView) override;
};

class MovePieceOnlineCommand : public OnlineCommandFor<MovePieceMessage> {
 public:
  using OnlineCommandFor::OnlineCommandFor;
  void Execute(ILudoGameViewPort& ludoGameView) override;
};

class PieceCapturedOnlineCommand : public OnlineCommandFor<PieceCapturedMessage> {
 public:
  using OnlineCommandFor::OnlineCommandFor;
  void Execute(ILudoGameViewPort& ludoGameView) override;
};

class MatchFinishedOnlineCommand : public OnlineCommandFor<MatchFinishedMessage> {
 public:
  using OnlineCommandFor::OnlineCommandFor;
  void Execute(ILudoGameViewPort& ludoGameView) override;
};

class MatchCanceledOnlineCommand : public OnlineCommandFor<MatchCanceledMessage> {
 public:
  using OnlineCommandFor::OnlineCommandFor;
  void Execute(ILudoGameViewPort& ludoGameView) override;
};
